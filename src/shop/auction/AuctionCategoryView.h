#pragma once

#include "shop/auction/AuctionManage.h"
#include "ui/lists/TableViewAdapter.h"

namespace game {

class EditBox;

// The search box, and below it the tree of shelves, of which one is chosen.
class AuctionCategoryView : public Node {
  public:
    AuctionCategoryView(Callback<> onShelfChange, Callback<> onSearch);

    AuctionShelfType shelf() const;
    const std::string& searchText() const;

  private:
    void fillCell(TableCell& cell, IndexPath path);
    void choose(TableCell& cell, IndexPath path);

    Callback<> mOnShelfChange;
    IndexPath mChosen;
    EditBox* mSearch;
    TableViewAdapter* mTree;
};

}  // namespace game
