#pragma once

#include <span>

#include "engine/base/Geometry.h"
#include "session/Windows.h"

namespace game {

// Where a house stands on the map, by its lower left corner, and who may enter.
struct HousePlan {
    const char* name;  // as it stands in the names of the house's pictures
    Point at, titleAt;
    Rect touchOffset;
    // The server switch that holds the player's level which the house needs; without a switch, `level` holds it.
    const char* levelSwitch = nullptr;
    const char* hint = "";
    int level = 0;
};

// The plans of all houses, in the order of House.
std::span<const HousePlan> housePlans();

// Whether the own player has the level that the house needs. If not, he gets a hint.
bool passesGate(House house);
// Whether the own player has this level. If not, he gets the hint with this text key.
bool reachesLevel(int level, const char* hint);

}  // namespace game
