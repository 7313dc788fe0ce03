#pragma once

#include <array>
#include <optional>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class TableCell;
class TableView;

// The cart, which the shop's keeper holds: its entries can be changed, and all of them bought or given away.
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
    std::optional<int> mDeletedRow;  // still in the cart while it slides out
};

}  // namespace game
