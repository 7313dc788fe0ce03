#pragma once

#include "battle/field/TerrainMask.h"

namespace game::sample {

// The sids of monsters. The king has every animation, and looks angry once he is transformed.
inline constexpr int kSlime = 1, kGhost = 2, kMushroomKing = 3;

// The lowest free point above the ground at this place. y grows downwards.
inline Point groundAt(const TerrainMask& mask, float x) {
    Point at{x, 0};
    while (at.y < static_cast<float>(mask.height()) && mask.isFree(at + Point{0, 1})) ++at.y;
    return at;
}

}  // namespace game::sample
