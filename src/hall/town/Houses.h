#pragma once

#include <span>

#include "engine/base/Geometry.h"
#include "session/Windows.h"

namespace game {

// Where a house stands on the map, by its lower left corner, and who may enter.
struct HousePlan {
    const char* name;  // in the names of its pictures
    Point at, titleAt;
    Rect touchOffset;
    // The server switch that holds the level which it needs; without one, `level` does.
    const char* levelSwitch = nullptr;
    const char* hint = "";
    int level = 0;
};

// By House.
std::span<const HousePlan> housePlans();

// Whether the own player has the level for the house; if not, he is told.
bool passesGate(House house);
// Whether the own player has the level; if not, he reads the hint of this key.
bool reachesLevel(int level, const char* hint);

}  // namespace game
