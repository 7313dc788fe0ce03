#pragma once

#include "core/Keeper.h"

namespace game {

// Tells whether a daily mission waits for the player: posts kActive or kInactive at each change. It observes the race
// itself. The button that it is meant for is not in this edition's hall.
class DailyMissionMessageHandler : public Keeper<DailyMissionMessageHandler> {
  public:
    static constexpr const char* kActive = "NOTIFY_ACTIVE_DAILYMission_BTN";
    static constexpr const char* kInactive = "NOTIFY_DISACTIVE_DAILYMission_BTN";

    DailyMissionMessageHandler();

    void setCanGetExpeditionReward(bool canGet) { change(mCanGetReward, canGet); }
    bool isActive() const { return mIsRaceOpen || mCanGetReward; }

  private:
    void raceOpened() { change(mIsRaceOpen, true); }
    void raceClosed() { change(mIsRaceOpen, false); }
    void change(bool& flag, bool value);

    bool mIsRaceOpen = false, mCanGetReward = false;
};

}  // namespace game
