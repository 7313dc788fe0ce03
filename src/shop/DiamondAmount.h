#pragma once

#include <string_view>

#include "engine/scene/Label.h"

namespace game {

// A number of diamonds that begins at this point, with the diamond to its left.
Label& addDiamondAmount(Node& parent, std::string_view amount, Point at, float fontSize);

}  // namespace game
