#pragma once

#include <string_view>

#include "ui/buttons/CCButtonEx.h"

namespace game {

// A button above the map, which keeps its touches from the map and takes none while its layer is hidden.
class FightButton : public CCButtonEx {
  public:
    // The pictures are found by fightPicture(). Without a picture for `pressed`, a pressed button is darkened.
    explicit FightButton(std::string_view normal, std::string_view pressed = {});
    // A button without a picture: only an area of the window.
    explicit FightButton(const Rect& area);

    bool touchBegan(const Touch& touch) override { return isShown() && CCButtonEx::touchBegan(touch); }
};

}  // namespace game
