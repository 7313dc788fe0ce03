#pragma once

#include "items/model/PackageProp.h"
#include "ui/tiles/Grid.h"

namespace game {

// A cell for an item of the pet pack, or for one that a pet wears.
class PackPropGrid : public Grid {
  public:
    enum class Ground { none, lattice };

    // The cell stays empty when `held` is null.
    PackPropGrid(PackageProp* held, Ground ground);

    // The item in a cell for which an event was called; null when the cell is empty.
    static PackageProp* heldBy(Grid& cell) { return static_cast<PackPropGrid&>(cell).mHeld.get(); }

    void refresh(Grid* selected) override;

  private:
    Ref<PackageProp> mHeld;
    Node* mHighlight = nullptr;
};

}  // namespace game
