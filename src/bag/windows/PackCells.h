#pragma once

#include "items/views/GoodsView.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

class IconMover;

// The icons of one of the player's containers, each in the cell of its position. A window may change them ahead of the
// server's answer; reload() then brings them in line with the list.
class PackCells {
  public:
    static constexpr int kIconLayer = 1;

    PackCells(BaseContainer& container, PackType pack, IconMover& mover)
        : mContainer(container), mPack(pack), mMover(mover) {}

    BaseContainer& container() const { return mContainer; }
    PackType pack() const { return mPack; }
    // Null for an empty cell and for -1. An icon always has its heldSlot().
    GoodsView* icon(int index) const { return static_cast<GoodsView*>(mContainer.getCell(kIconLayer, index)); }
    // The centre of the cell, as a point of the window.
    Point centreOf(int index) const { return mContainer.toWindow(mContainer.cellPositionByIndex(index)); }

    // Moves the icon from wherever it stands into this cell, in place of the icon there. Its slot then names this cell.
    void put(GoodsView& icon, int index);
    // Makes new icons only where the item has changed. An icon that is being moved from here comes back first.
    void reload();

  private:
    BaseContainer& mContainer;
    PackType mPack;
    IconMover& mMover;
};

}  // namespace game
