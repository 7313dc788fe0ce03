#pragma once

#include "activities/treasury/TreasureManager.h"
#include "sandbox/server/GameServers.h"

namespace game {

// The reply that tells a phase of the treasury.
Reply treasuryStateReply(TreasuryState phase, int seconds, int treasure = 1, bool isCatapultAway = false);

// Begins the event anew in this phase; at first it is in that of the repair. Each lasts two hours, unless the player
// ends it: the first by a repair, the second by a victory.
void openTreasury(GameServer& server, TreasuryState phase);

}  // namespace game
