#pragma once

#include "items/model/PackageProp.h"
#include "ui/tiles/Grid.h"

namespace game {

// A cell for an item of the pet pack, or for one that a pet wears.
class PackPropGrid : public Grid {
  public:
    enum class Ground { none, lattice };

    // Empty without a slot.
    PackPropGrid(PackageProp* held, Ground ground);

    // Of a cell that an event names; null when it is empty.
    static PackageProp* heldBy(Grid& cell) { return static_cast<PackPropGrid&>(cell).mHeld.get(); }

    void refresh(Grid* selected) override;

  private:
    Ref<PackageProp> mHeld;
    Node* mHighlight = nullptr;
};

}  // namespace game
