#pragma once

#include "battle/effects/BloodNumbers.h"
#include "battle/effects/CameraKeep.h"
#include "battle/effects/HurtAndDeath.h"
#include "battle/effects/MapEffects.h"
#include "battle/effects/StateEffects.h"
#include "battle/roles/Fighters.h"

namespace game {

// All that is seen when fighters are hit, healed, killed or put into a state, and what lies on the map. Everywhere in
// here, the uid of a fighter who isn't there is passed over. "Hits.h" applies the hits of an attack.
class FightEffects {
  public:
    explicit FightEffects(Fighters& fighters);
    FightEffects(const FightEffects&) = delete;
    FightEffects& operator=(const FightEffects&) = delete;

    Fighters& fighters() const { return mFighters; }
    BloodNumbers& numbers() { return mNumbers; }
    HurtAndDeath& hurt() { return mHurt; }
    StateEffects& states() { return mStates; }
    MapEffects& onMap() { return mOnMap; }
    CameraKeep& cameraKeep() { return mCameraKeep; }

    // The player leaves the map and the room. The caller has removed his portrait, panel and turn indicator before.
    void removePlayer(int uid);
    // Whether an effect runs that may still end a playback.
    bool isBusy() const { return mCameraKeep.isHolding() || mStates.isBusy(); }

    void update();
    void paint();

  private:
    Fighters& mFighters;
    BloodNumbers mNumbers;
    HurtAndDeath mHurt;
    CameraKeep mCameraKeep;
    StateEffects mStates;
    MapEffects mOnMap;
};

}  // namespace game
