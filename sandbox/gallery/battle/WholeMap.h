#pragma once

#include "battle/field/Battlefield.h"
#include "sandbox/WorkClock.h"

namespace game {

// A map's pictures are never kept: a fight loads them behind its loading page, a step in each tick.
inline void loadWholeMap(Battlefield& field) {
    const Preparation loading;
    for (int step = 0; step < Battlefield::kLoadingSteps; ++step) field.loadMap(step);
}

}  // namespace game
