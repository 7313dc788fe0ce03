#pragma once

#include <vector>

#include "core/network/ReceiveQueues.h"

namespace game {

class Fight;
class PackageUnit;

// Brings about in a fight what the server says. When it is time for a command is the scene's to decide, and so is the
// fight's end.
class FightCommands {
  public:
    static constexpr const char *kQueue = kFightQueue, *kReliveQueue = kRevivalQueue;

    // The server waits for the end of what it shows.
    static bool isPlayback(int command);

    explicit FightCommands(Fight& fight) : mFight(fight) {}

    // The fighters take their places, unseen, and the map is known. False when the packet cannot be read.
    bool applyRoster(PackageUnit& in);
    // Of the roster; -1 when it had none.
    int bossUid() const { return mBossUid; }

    // False when it has to wait. Unknown commands and cut packets change nothing, but the server is told that a cut
    // playback is over.
    bool apply(PackageUnit& in);
    // Those who left while something else than a shot was played back.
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
