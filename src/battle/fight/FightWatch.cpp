/*
 * Notices when a fight makes no progress and logs why. Handled commands start the stopwatches, and
 * update compares them with the longest time a turn may take. The fight itself is only read, never
 * changed.
 */
#include "battle/fight/FightWatch.h"

#include "battle/fight/Fight.h"
#include "battle/fight/FightCommands.h"
#include "core/network/NetWork.h"

namespace game {

namespace {

// In milliseconds: a turn of 20 seconds, and a charge of 8 that begins at its end.
constexpr int kLongestTurn = 30000;
constexpr int kTicksBetweenLooks = 25;

std::optional<PackageUnit> headOfQueue() {
    NetWork* client = NetWork::existing();
    return client ? client->getUnitForBuf(FightCommands::kQueue) : std::nullopt;
}

}  // namespace

void FightWatch::commandHandled(int command) {
    gameLog.debug("fight: {} handled", command);
    mWaiting.start();
    if (FightCommands::isPlayback(command)) mPlayback.start();
}

void FightWatch::update() {
    if (++mTicks % kTicksBetweenLooks != 0) return;
    const auto next = headOfQueue();
    // An empty queue is no stall, so its time starts over; only a command left waiting lets it run
    // up.
    if (!next) mWaiting.start();
    // A playback that began long ago is late only if its completion is still owed.
    const bool isPlaybackLate = mPlayback.hasPassed(kLongestTurn) && mFight.state.owesCompletion();
    if (!isPlaybackLate && !mWaiting.hasPassed(kLongestTurn)) return;
    // With both stopped, the same stall isn't logged at every look.
    mPlayback.stop();
    mWaiting.stop();
    gameLog.error("fight: stands still: phase {}, process {}, next command {}, held by {}",
                  static_cast<int>(mFight.state.phase), static_cast<int>(mFight.state.process()),
                  next ? next->command : 0, whatHoldsIt());
}

// Asks from the particular to the general: the first reason that holds is the one logged.
const char* FightWatch::whatHoldsIt() const {
    if (const char* played = mFight.whatIsPlayed()) return played;
    if (mFight.state.phase == FightPhase::ownTurn) return "the own turn";
    const PlayerFighter* player = mFight.fighters.getPlayer(mFight.state.turnUid);
    return player && !player->walk().hasSettled() ? "the way of the player whose turn it is" : "nothing";
}

}  // namespace game
