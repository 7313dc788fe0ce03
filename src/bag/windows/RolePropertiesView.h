#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

struct HeroInfo;
class Label;

// The player's twelve values, and how another outfit would change them. Placed by its lower left corner.
class RolePropertiesView : public Node {
  public:
    RolePropertiesView();

    // Shows the player's values as they are now, and how `other` differs from them. Without `other` no differences.
    void compareWithPlayer(const HeroInfo* other = nullptr);

    // Called when a touch begins beside the visible panel, so that the window can hide it. The touch also reaches what
    // lies there.
    Callback<> onTouchBeside;

    bool touchBegan(const Touch& touch) override;

  private:
    struct Cell {
        Label *value, *difference;
    };

    std::array<Cell, 12> mCells;
};

}  // namespace game
