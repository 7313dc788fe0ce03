/*
 * Keeps a list of monster uids sorted by their distance to the own player, and moves the camera to
 * the first one that can be seen. The place is chosen when a monster is added; later movement
 * doesn't sort the list again.
 */
#include "battle/playback/ActiveMonsters.h"

#include <algorithm>
#include <cmath>

#include "battle/roles/Fighters.h"

namespace game {

void ActiveMonsters::addActiveMonster(int uid) {
    // Vanished monsters must go first, because distance() uses each listed monster without a
    // check. The new uid goes too, so that it is never listed twice.
    std::erase_if(mUids, [&](int listed) {
        const bool isGone = !mFighters.getMonster(listed);
        if (isGone) gameLog.debug("mActiveMonsterArray ==> delete nonexist monster : id = {}", listed);
        return isGone || listed == uid;
    });
    if (!mFighters.getMonster(uid)) return;

    const PlayerFighter* own = mFighters.self();
    const auto distance = [&](int of) {
        return own ? std::trunc(std::abs(mFighters.getMonster(of)->position().x - own->position().x)) : 0.0f;
    };
    const auto notFarther = [&](int listed) { return distance(listed) <= distance(uid); };
    // The search runs from the back to the last monster that isn't farther, and base() is the
    // place behind it. With 100, 300 and 500 listed, a new 300 goes behind the old one; if none is
    // nearer or equal, it goes to the front. Without an own player all distances are 0, so it goes
    // to the end.
    mUids.insert(std::find_if(mUids.rbegin(), mUids.rend(), notFarther).base(), uid);
}

void ActiveMonsters::updateActiveMonster() {
    std::erase_if(mUids, [&](int uid) {
        const Monster* monster = mFighters.getMonster(uid);
        return !monster || !monster->isActive;
    });
}

void ActiveMonsters::updateCameraToNearst() const {
    for (const int uid : mUids) {
        const Monster* monster = mFighters.getMonster(uid);
        if (!monster || monster->isHidden()) continue;
        return mFighters.field().camera().moveCameraToPlayer(monster->position(), 600, false);
    }
}

}  // namespace game
