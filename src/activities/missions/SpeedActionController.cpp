/*
 * Holds the table of races and the server's word on which one is on and whether it is open.
 * readState() stores both and then posts, so observers that ask back get the new state.
 */
#include "activities/missions/SpeedActionController.h"

#include "core/Texts.h"
#include "core/network/PackageUnit.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

// The stage is found by its column's number and not by a name, so it depends on the order of the
// table's columns.
const Column<SpeedAction> kSpeedActionColumns[] = {
    {"sid", &SpeedAction::sid},
    {2, &SpeedAction::stage},
    {"name", &SpeedAction::name, text},
    {"count", &SpeedAction::count},
    {"startHour", &SpeedAction::startHour},
    {"startMinute", &SpeedAction::startMinute},
    {"endHour", &SpeedAction::endHour},
    {"endMinute", &SpeedAction::endMinute},
    {"Rankings", &SpeedAction::rankings},
};

}  // namespace

SpeedActionController::SpeedActionController()
    : mActions(loadTable("SpeedAction.bin", SameKey::earlierWins, kSpeedActionColumns)) {}

void SpeedActionController::readState(PackageUnit& in) {
    const int sid = in.readInt();
    const bool isOpen = in.readByte() != 0;
    if (in.isCut()) return;
    mActiveSid = sid;
    mIsOpen = isOpen;
    post(isOpen ? kOpened : kClosed);
}

// Does not ask whether the race is open: a closed race that the table knows still gives its stage.
int SpeedActionController::getActiveBattleFieldID() const {
    const SpeedAction* action = mActions.find(mActiveSid);
    return action ? action->stage : -1;
}

const SpeedAction* SpeedActionController::shownAction() const {
    if (const SpeedAction* action = mActions.find(mActiveSid)) return action;
    return mActions.size() == 0 ? nullptr : &*mActions.begin();
}

}  // namespace game
