#pragma once

#include <string_view>

#include "engine/draw/TextPicture.h"
#include "engine/scene/Node.h"

namespace game {

// A text in a font of SpriteText, broken into lines that are no wider than the box and aligned in it. When there are
// too many lines for the box, they stick out of it.
Ref<Node> generateWrapString(std::string_view font, std::string_view text, Size box, Align align = Align::left,
                             AlignVertical vertical = AlignVertical::top);

}  // namespace game
