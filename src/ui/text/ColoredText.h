#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace game {

struct ColoredSegment {
    std::string_view text;
    int code = 0;  // 0 in the text's own colour
};

// Splits a text at its colour marks: "Win <6100> gold" holds "100" in colour 6. A mark ends at ">" or with the text.
// The segments refer to the text. A Sentence shows such a text.
std::vector<ColoredSegment> splitColors(std::string_view text);

Color colorOfCode(int code, Color otherwise);

// The colour of the first mark.
Color firstColor(std::string_view text, Color otherwise);

}  // namespace game
