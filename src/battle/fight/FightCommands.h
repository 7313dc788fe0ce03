#pragma once

#include <vector>

#include "core/network/ReceiveQueues.h"

namespace game {

class Fight;
class PackageUnit;

// Carries out the server's commands in a fight. The scene decides when a command may be taken, and ends the fight.
class FightCommands {
  public:
    static constexpr const char *kQueue = kFightQueue, *kReliveQueue = kRevivalQueue;

    // Whether the command is a playback: then the server waits for a 56.
    static bool isPlayback(int command);

    explicit FightCommands(Fight& fight) : mFight(fight) {}

    // Puts the fighters on their places, where they are not seen yet, and sets the map. False when the packet can't be
    // read.
    bool applyRoster(PackageUnit& in);
    // The uid of the boss in the roster; -1 without one.
    int bossUid() const { return mBossUid; }

    // False when the command has to wait. Unknown commands and cut packets change nothing, but the server is told that
    // a cut playback is over.
    bool apply(PackageUnit& in);
    // Removes the players who have left during the opening or a playback that was no shot. Until then they stay.
    void removePendingPlayers();

  private:
    bool take(PackageUnit& in);
    bool playAttackResult(PackageUnit& in);
    void removePlayer(PackageUnit& in);

    Fight& mFight;
    int mBossUid = -1;
    std::vector<int> mPendingRemovals;
};

}  // namespace game
