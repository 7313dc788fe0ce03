#pragma once

#include "core/scenes/SceneController.h"
#include "shop/auction/AuctionCellView.h"

namespace game {

class AuctionCategoryView;
class AuctionPackView;
class ListView;
class TableCell;

// The auction house: the lots of one shelf, the player's bids or his sales. It asks for the list every few seconds.
class AuctionCtrl : public SceneController {
  public:
    AuctionCtrl();
    ~AuctionCtrl() override;

  private:
    void onEntered() override;

    void addTopBar();
    void choosePage(int page);
    void showPage();
    void startListing();
    void search();
    void onRefresh();
    void hearAuction();
    const AuctionProps& getCurrentAuctionList() const;
    void reloadList(bool toTop);
    void fillRow(TableCell& cell);
    void showItem(const Prop& item);
    void askForHall();

    AuctionPage mPage = AuctionPage::browse;
    bool mIsSearching = false;
    AuctionCategoryView* mCategories;
    AuctionPackView *mPack, *mSale;
    ListView* mList;
    Node* mListTitle = nullptr;
    Weak<PopViewBase> mDetail;
};

}  // namespace game
