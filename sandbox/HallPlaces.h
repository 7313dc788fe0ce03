#pragma once

#include "hall/town/Houses.h"
#include "session/Windows.h"

// Where a finger finds things that can't be told by their pictures: those flicker, or are frames of one sheet.
namespace game {

// In the window.
inline Point placeOf(EMenuType item) {
    return {730 + 84 * static_cast<float>(item), 48};
}

// On the town's map.
inline Point placeOf(House house) {
    const HousePlan& plan = housePlans()[static_cast<std::size_t>(house)];
    return plan.at + Point{plan.touchOffset.x + 60, plan.touchOffset.y + 80};
}

}  // namespace game
