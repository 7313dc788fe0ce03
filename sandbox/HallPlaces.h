#pragma once

#include "hall/town/Houses.h"
#include "session/Windows.h"

// Where to tap things of the hall that can't be found by their pictures: these flicker, or are frames of one sheet.
namespace game {

// An item of the menu bar, in the window.
inline Point placeOf(EMenuType item) {
    return {730 + 84 * static_cast<float>(item), 48};
}

// A house, on the town's map.
inline Point placeOf(House house) {
    const HousePlan& plan = housePlans()[static_cast<std::size_t>(house)];
    return plan.at + Point{plan.touchOffset.x + 60, plan.touchOffset.y + 80};
}

}  // namespace game
