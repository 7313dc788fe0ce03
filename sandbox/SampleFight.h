#pragma once

#include "sandbox/server/battle/Match.h"

namespace game {

// What a room does when its fight begins: the player has chosen his skills, the server starts the match, and the
// fight's scene runs.
const Match& startSampleFight(GameServer& server, const MatchPlan& plan);

}  // namespace game
