#pragma once

#include "bag/windows/PackGrid.h"

namespace game {

// The panel with the cells that the guild lets the player keep items in. Placed by its lower left corner.
class DepositBoxView : public Node {
  public:
    static constexpr Size kSize{475, 640};

    explicit DepositBoxView(IconMover& mover);

    PackGrid& grid() const { return *mGrid; }

  private:
    void addTitle();

    PackGrid* mGrid;
};

}  // namespace game
