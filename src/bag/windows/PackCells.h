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
    // In the window.
    Point centreOf(int index) const { return mContainer.toWindow(mContainer.cellPositionByIndex(index)); }

    // Takes the icon from wherever it stands, in place of the one in that cell. Its slot names this place from now on.
    void put(GoodsView& icon, int index);
    // Makes new icons only where the item has changed. One that is being moved from here comes back first.
    void reload();

  private:
    BaseContainer& mContainer;
    PackType mPack;
    IconMover& mMover;
};

}  // namespace game
