#pragma once

#include "core/Keeper.h"

namespace game {

// Tells a button of the daily missions whether one of them waits for the player. It follows the race by itself, from
// its first use on.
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
