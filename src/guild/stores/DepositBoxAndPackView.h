#pragma once

#include <vector>

#include "bag/windows/PackView.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// The guild's warehouse: items move between the deposit box and the bag by a drag or a double tap.
class DepositBoxAndPackView : public PopViewBase, private PackViewHost {
  public:
    // Shows it, and asks for what lies in the box.
    static Ref<DepositBoxAndPackView> open();

    DepositBoxAndPackView();

    PackGrid& box() const { return *mBox; }
    PackView& pack() const { return *mPack; }

  private:
    // A move between box and bag that the icons show ahead of the server's answer.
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
    // Where the icon in this cell belongs on the other side.
    PackGrid& gridAcross(PackGrid& from, int index) const;
    void drag(PackGrid& from, int index);
    void drop(PackGrid& from, int index, const Touch& touch);
    void flyAcross(PackGrid& from, int index);
    // False, and nothing happens, unless that cell is free.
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
