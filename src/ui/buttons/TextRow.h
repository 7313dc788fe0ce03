#pragma once

#include <string_view>

#include "engine/scene/Label.h"
#include "engine/scene/Look.h"

namespace game {

// A line of text in a row of this size, as the look of an item in a list; the image is stretched below the text.
Look textRow(Size size, std::string_view text, const TextStyle& style, std::string_view image = {});

}  // namespace game
