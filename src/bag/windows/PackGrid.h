#pragma once

#include "bag/windows/PackCells.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

// A scrolling grid of five columns for a container of the player: its cells, locks and icons, and the highlight of the
// chosen one. It has no icons before its first cells().reload().
class PackGrid : public TiledScrollView {
  public:
    PackGrid(Size size, int cellCount, PackType pack, IconMover& mover);

    PackCells& cells() { return mCells; }

    // The cells from this index on show a lock.
    void setOpenCells(int count);
    // Whether the cell exists, is open and has no icon.
    bool isFree(int index) const;
    // -1 when there is none.
    int firstFreeCell() const;
    // Marks this cell; -1 marks none.
    void highlight(int index);

    // To be called when an icon of this grid has been dropped on another cell, or on none (-1). It moves to a free
    // cell, or onto a stack of the same item as far as that has room, and the server is told. The player is asked
    // before bound and unbound items are joined.
    void moveWithin(int from, int to);
    // After this call the player is also asked when the stack has no room. The server then decides.
    void askAtFullStacks() { mAsksAtFullStacks = true; }

  private:
    void stack(PackageProp& moved, PackageProp& met);
    void showCount(const PackageProp& held, int count);

    PackCells mCells;
    int mOpenCells = 0;
    bool mAsksAtFullStacks = false;
    Node* mHighlight;
};

}  // namespace game
