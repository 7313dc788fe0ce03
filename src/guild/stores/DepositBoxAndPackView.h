#pragma once

#include <vector>

#include "bag/windows/PackView.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The guild's warehouse. By a drag or a double tap the player moves items between the deposit box and the bag.
class DepositBoxAndPackView : public PopViewBase, private PackViewHost {
  public:
    // Shows the warehouse, and asks the server for what lies in the box.
    static Ref<DepositBoxAndPackView> open();

    DepositBoxAndPackView();

    PackGrid& box() const { return *mBox; }
    PackView& pack() const { return *mPack; }

  private:
    // A move between box and bag that the server has not answered yet. The icons already show it.
    struct Transfer {
        Ref<PackageProp> from;
        PackType toPack;
        int toPosition;
    };

    void onDragGoodsView(int index) override { drag(mPack->grid(), index); }
    void onDClickGoodsView(int index) override { flyAcross(mPack->grid(), index); }
    void onClickGoodsView(int) override { unselectInBox(); }
    void onPackDataUpdated() override;

    void touchBox(int index, Gesture gesture);
    void selectInBox(const PackageProp& held);
    void unselectInBox();

    PackGrid& gridOf(PackType pack) const;
    // The grid on the other side into which the icon in this cell belongs.
    PackGrid& gridAcross(PackGrid& from, int index) const;
    void drag(PackGrid& from, int index);
    void drop(PackGrid& from, int index, const Touch& touch);
    void flyAcross(PackGrid& from, int index);
    // Moves the icon and tells the server. False, and nothing happens, unless the target cell is free.
    bool transfer(PackGrid& from, int index, PackGrid& to, int cell);

    void hearBag();
    void reloadBox();
    void checkTransfers(PackType listed);
    void takeBackTransfers();

    IconMover* mMover;
    PropInfoView2* mPanel;
    PackGrid* mBox;
    PackView* mPack;
    bool mHasSelectionInBox = false;
    std::vector<Transfer> mTransfers;
};

}  // namespace game
