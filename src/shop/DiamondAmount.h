#pragma once

#include <string_view>

#include "engine/scene/Label.h"

namespace game {

// Adds a number of diamonds that begins at `at`, with the picture of a diamond to its left.
Label& addDiamondAmount(Node& parent, std::string_view amount, Point at, float fontSize);

}  // namespace game
