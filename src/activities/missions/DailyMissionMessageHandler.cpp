/*
 * Joins the open race and the waiting reward into one state and posts it at each report, so a race
 * that closes while a reward waits posts kActive again.
 */
#include "activities/missions/DailyMissionMessageHandler.h"

#include "activities/missions/SpeedActionController.h"
#include "engine/base/Notifications.h"

namespace game {

DailyMissionMessageHandler::DailyMissionMessageHandler() {
    observe<&DailyMissionMessageHandler::raceOpened>(SpeedActionController::kOpened);
    observe<&DailyMissionMessageHandler::raceClosed>(SpeedActionController::kClosed);
}

void DailyMissionMessageHandler::change(bool& flag, bool value) {
    flag = value;
    post(isActive() ? kActive : kInactive);
}

}  // namespace game
