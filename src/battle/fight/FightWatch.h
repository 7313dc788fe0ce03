#pragma once

#include "battle/records/Stopwatch.h"

namespace game {

class Fight;

// Writes into the log which commands a fight has taken, and once for each stall why it stands still.
class FightWatch {
  public:
    explicit FightWatch(const Fight& fight) : mFight(fight) {}

    void commandHandled(int command);
    // Each tick.
    void update();

  private:
    const char* whatHoldsIt() const;

    const Fight& mFight;
    Stopwatch mPlayback, mWaiting;  // since the latest one began, and since the queue has last moved
    int mTicks = 0;
};

}  // namespace game
