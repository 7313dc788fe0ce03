/*
 * Keeps a list of timed holds and, when the oldest has lasted a second, ends the playback or the
 * monster's action that waited for it. All holds are dropped once the fight's state owes no
 * completion.
 */
#include "battle/effects/CameraKeep.h"

#include "battle/roles/Fighters.h"

namespace game {

void CameraKeep::addCameraKeepInfo(int uid) {
    if (!mFighters.getRole(uid)) return finish(uid);
    mHolds.push_back({uid});
    mHolds.back().time.start();
}

void CameraKeep::update() {
    forgetAfterEnd();
    // Each hold's time runs from its adding, not from its turn in the list, but one update
    // finishes at most one.
    if (mHolds.empty() || !mHolds.front().time.hasPassed(1000)) return;
    const int uid = mHolds.front().uid;
    mHolds.erase(mHolds.begin());
    finish(uid);
}

void CameraKeep::finish(int uid) {
    FightState& state = mFighters.field().state();
    const FightProcess process = state.process();
    if (process == FightProcess::appearance || process == FightProcess::preEvents || endsWithItsHits(process)) {
        state.endPlayback();
        forgetAfterEnd();
    } else if (Monster* monster = mFighters.getMonster(uid); monster && process == FightProcess::monsterTurn) {
        monster->isActive = false;
    }
}

// A hold that is left of one playback would end the next.
void CameraKeep::forgetAfterEnd() {
    if (!mFighters.field().state().owesCompletion()) mHolds.clear();
}

}  // namespace game
