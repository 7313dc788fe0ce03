#pragma once

#include "activities/treasury/TreasureManager.h"
#include "sandbox/server/GameServers.h"

namespace game {

// The reply that tells a phase of the treasury.
Reply treasuryStateReply(TreasuryState phase, int seconds, int treasure = 1, bool isCatapultAway = false);

// Begins the event anew in this phase. Without a call it begins with the repair. A phase lasts two hours, unless the
// player ends it: the repair by his own repair, the attack by a victory.
void openTreasury(GameServer& server, TreasuryState phase);

}  // namespace game
