#pragma once

#include <array>
#include <optional>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class TableCell;
class TableView;

// The window of the cart (GoodsManage::cart): its entries can be changed, and all of them bought or given away.
class ShoppingCarView : public FramedPopup {
  public:
    ShoppingCarView();

    void dismiss() override;

  private:
    void addTotals();
    void addButtons();
    void fillRow(TableCell& cell);
    void reload();
    void updatePrice();

    void slideOut(int row);
    void finishDeletion();

    void buy();
    void give();
    void empty();
    void hearSale();

    TableView* mTable;
    std::array<Label*, 3> mTotals{};
    std::optional<int> mDeletedRow;  // the row is still in the cart while it slides out
};

}  // namespace game
