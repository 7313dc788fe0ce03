#pragma once

#include "bag/windows/PackGrid.h"

namespace game {

// The panel with the cells in which the player can keep items at the guild. It is placed by its lower left corner.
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
