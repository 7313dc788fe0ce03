#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace game {

struct ColoredSegment {
    std::string_view text;
    int code = 0;  // 0: the text's own colour
};

// Splits a text at its colour marks: "Win <6100> gold" holds "100" in colour 6. A mark ends at ">" or with the text.
// The segments point into `text`, which has to outlive them. To show such a text, use a Sentence.
std::vector<ColoredSegment> splitColors(std::string_view text);

Color colorOfCode(int code, Color otherwise);

// The colour of the first mark in the text.
Color firstColor(std::string_view text, Color otherwise);

}  // namespace game
