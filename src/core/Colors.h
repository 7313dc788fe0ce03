#pragma once

#include "engine/base/Geometry.h"

namespace game {

// The colour of plain texts on the dark ground of windows.
inline constexpr Color kPopupTextColor{193, 160, 158};

}  // namespace game

namespace game::Utils {

// The colour in which goods of a quality level are named.
constexpr Color goodsLevelToColor(int level) {
    switch (level) {
        case 2:
            return {255, 255, 255};
        case 3:
            return {0, 255, 0};
        case 4:
            return {95, 151, 237};
        case 5:
            return {255, 0, 255};
        case 6:
            return {255, 128, 0};
        default:
            return {166, 166, 166};
    }
}

}  // namespace game::Utils
