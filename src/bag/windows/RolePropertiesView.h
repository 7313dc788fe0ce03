#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

struct HeroInfo;
class Label;

// The own hero's twelve values, and what another outfit would change. Placed by its lower left corner.
class RolePropertiesView : public Node {
  public:
    RolePropertiesView();

    // Shows the own values as they are now, and their differences to these; none without.
    void compareWithPlayer(const HeroInfo* other = nullptr);

    // A touch has begun beside the shown panel, and goes on to what lies there. Hiding the panel is the window's job.
    Callback<> onTouchBeside;

    bool touchBegan(const Touch& touch) override;

  private:
    struct Cell {
        Label *value, *difference;
    };

    std::array<Cell, 12> mCells;
};

}  // namespace game
