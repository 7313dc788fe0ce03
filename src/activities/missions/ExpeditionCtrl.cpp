/*
 * Keeps the team's expedition as the server last told it and counts down to its end. The requests
 * change nothing here; readState() takes in the new state, posts it and starts or ends the tick.
 */
#include "activities/missions/ExpeditionCtrl.h"

#include <algorithm>

#include "core/Table.h"
#include "core/Times.h"
#include "core/network/PackageUnit.h"
#include "engine/base/Clock.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

const Column<Expedition> kExpeditionColumns[] = {{"sid", &Expedition::sid},
                                                 {"expeditiontime", &Expedition::minutes},
                                                 {"icon", &Expedition::icon},
                                                 {"gold", &Expedition::gold},
                                                 {"medal", &Expedition::medal}};

}  // namespace

ExpeditionCtrl::ExpeditionCtrl() : expeditions(loadRows("Expedition.bin", kExpeditionColumns)) {}

void ExpeditionCtrl::readState(PackageUnit& in) {
    const int sid = in.readInt();
    const std::int64_t seconds = in.readInt();
    // Both values are read before either is stored, so a cut packet leaves the old state whole.
    if (in.isCut()) return;
    mSid = sid;
    // The server tells the seconds that are left. Kept as an end time, they need no counting down
    // and late ticks add no error.
    mEnd = Clock::milliseconds() + 1000 * seconds;
    getIsInExpedition() ? schedule<&ExpeditionCtrl::tick>(1) : unschedule<&ExpeditionCtrl::tick>();
    post(kChanged);
}

bool ExpeditionCtrl::start(int sid) {
    return mRequest->send(SendablePack(5000, 5207).writeInt(sid));
}

bool ExpeditionCtrl::giveUp() {
    return mRequest->send(SendablePack(5000, 5219));
}

bool ExpeditionCtrl::claim() {
    return mRequest->send(SendablePack(5000, 5210));
}

// With 2600 ms left this gives 3, with 400 ms it gives 0; past the end it stays 0.
int ExpeditionCtrl::secondsLeft() const {
    // Rounded, since a tick comes a little early or late.
    return static_cast<int>(std::max<std::int64_t>(0, (mEnd - Clock::milliseconds() + 500) / 1000));
}

void ExpeditionCtrl::tick() {
    if (secondsLeft() > 0) return post(kTimeUpdate, box(Utils::formatTimeWithSecToHMS(secondsLeft())));
    // Ends the tick so that kTimeUp is posted once. The sid stays, which makes getCanGetReward()
    // true.
    unschedule<&ExpeditionCtrl::tick>();
    post(kTimeUp);
}

}  // namespace game
