#pragma once

#include "items/model/PackageProp.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

class EditBox;
class GoodsView;
class IconMover;
class Label;

// A grid of what the player has in his equipment and item packs, without gaps.
class AuctionPackView : public Node {
  public:
    explicit AuctionPackView(Callback<const Prop&> onShowItem, Rect grid = {0, 0, 340, 509});

    // A hidden grid doesn't follow the bag. It catches up when it is shown again.
    void setShown(bool shown);

  protected:
    static constexpr int kIconLayer = 1;

    virtual bool lists(const Prop&) const { return true; }
    virtual void reload();
    virtual void tappedTwice(int index, GoodsView& icon) { showItem(index, icon); }

    TiledContainer& tiles() const { return mGrid->tiles(); }

    Callback<const Prop&> mOnShowItem;

  private:
    void hearBag();
    void touchCell(int index, Gesture gesture);
    void showItem(int index, const GoodsView& icon);

    Rect mGridPlace;
    TiledScrollView* mGrid = nullptr;
    Node* mHighlight = nullptr;
    bool mIsStale = true;
};

// The grid with only what may be sold, and below it the panel in which one item is put up for sale.
class AuctionSaleView : public AuctionPackView {
  public:
    explicit AuctionSaleView(Callback<const Prop&> onShowItem);

  private:
    bool lists(const Prop& item) const override;
    void reload() override;
    void tappedTwice(int index, GoodsView& icon) override;

    EditBox& addPriceBox(Point at);
    GoodsView* saleIcon() const;
    void putIntoSlot(int index);
    void touchSlot(int index, Gesture gesture);
    void emptySlot();
    void sell();

    BaseContainer* mSlot;
    int mTakenFrom = 0;  // the grid's cell that the item in the slot comes from
    Label* mDeposit;
    EditBox *mBasePrice, *mFlatlyPrice;
    IconMover* mMover;
};

}  // namespace game
