#pragma once

#include <string_view>

#include "ui/buttons/CCButtonEx.h"

namespace game {

// A button above the map, which keeps its touches from the map and takes none while its layer is hidden.
class FightButton : public CCButtonEx {
  public:
    // The pictures are the fight's; without one of its own a pressed button is darkened.
    explicit FightButton(std::string_view normal, std::string_view pressed = {});
    // Only an area of the window.
    explicit FightButton(const Rect& area);

    bool touchBegan(const Touch& touch) override { return isShown() && CCButtonEx::touchBegan(touch); }
};

}  // namespace game
