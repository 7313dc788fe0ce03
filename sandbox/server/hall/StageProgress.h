#pragma once

#include <array>
#include <map>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/hall/ServerStages.h"

namespace game {

// How far the player has climbed the tower, and the entries that he has for the stages.
class StageProgress {
  public:
    Replies towerRecord() const;
    Replies resetTower();
    Replies entries(int stage);
    Replies sellEntries(Request& in, ServerPlayer& buyer);

    // Takes the entry that the level costs, if any. False when none is left.
    bool takeEntry(const StageLevel& level);
    void countWin(const StageLevel& level);

  private:
    struct Entries {
        int left = 2, buyable = 5;
    };

    int mFloor = 4, mBestFloor = 6;
    std::map<int, std::array<Entries, 3>> mEntries;  // by stage and EntryMode
};

}  // namespace game
