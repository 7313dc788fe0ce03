/*
 * Joins the parts that show the effects of a fight, and passes each update and paint on to them in
 * a fixed order.
 */
#include "battle/effects/FightEffects.h"

namespace game {

// mStates receives a reference to mCameraKeep, so mCameraKeep has to stay declared before it.
FightEffects::FightEffects(Fighters& fighters)
    : mFighters(fighters),
      mNumbers(fighters),
      mHurt(fighters),
      mCameraKeep(fighters),
      mStates(fighters, mCameraKeep),
      mOnMap(fighters.field()) {}

void FightEffects::removePlayer(int uid) {
    if (!mFighters.getPlayer(uid)) return;
    mFighters.removePlayer(uid);
    PlayerManage::shared().removePlayerInRoom(uid);
}

void FightEffects::update() {
    mCameraKeep.update();
    mHurt.updateRoleHurt();
    mNumbers.update();
    mHurt.updateRoleDead();
    mStates.update();
    mOnMap.update();
}

void FightEffects::paint() {
    mNumbers.paint();
    mStates.paint();
    mOnMap.paint();
}

}  // namespace game
