#pragma once

#include "activities/missions/SpeedActionController.h"
#include "actors/tables/PVEConfigManage.h"

namespace game {

// The level of the race against the clock, be it open now or not; null when there is none.
inline const PVEConfig* racedLevel() {
    return PVEConfigManage::shared().getPveConfig(SpeedActionController::shared().getActiveBattleFieldID());
}

// The same level while the race is open, which the map and the tabs mark with a stamp; else null.
inline const PVEConfig* openRacedLevel() {
    return SpeedActionController::shared().isOpen() ? racedLevel() : nullptr;
}

}  // namespace game
