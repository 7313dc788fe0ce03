#pragma once

#include "battle/records/Stopwatch.h"

namespace game {

class Fight;

// Logs which commands a fight has taken. When the fight stands still, it logs what holds it, once for each stall.
class FightWatch {
  public:
    explicit FightWatch(const Fight& fight) : mFight(fight) {}

    void commandHandled(int command);
    // Once a tick.
    void update();

  private:
    const char* whatHoldsIt() const;

    const Fight& mFight;
    Stopwatch mPlayback, mWaiting;  // since the latest playback began; since the queue last moved or was empty
    int mTicks = 0;
};

}  // namespace game
