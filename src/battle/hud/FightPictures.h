#pragma once

#include <string_view>

#include "engine/scene/ProgressBar.h"
#include "engine/scene/Sprite.h"

namespace game {

// Loads the sheet of the fight's pictures, whose frames are then known by their names.
void loadUIFightElementPVR();

// A picture of the displays and controls: the sheet's frame of that name, else the file in "UI/Game".
Frame fightPicture(std::string_view name);

inline Ref<Sprite> fightSprite(std::string_view name) {
    return make<Sprite>(fightPicture(name));
}

// Shows `width` points of the bar at the maximum, after a `margin` that is always shown. Without a maximum it is empty.
void cutBar(ProgressBar& bar, int value, int maximum, float width, float margin = 0);

}  // namespace game
