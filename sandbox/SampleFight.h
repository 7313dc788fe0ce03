#pragma once

#include "sandbox/server/battle/Match.h"

namespace game {

// Begins a fight as a room does: the player gets three skills, the fight's scene runs, and the server starts the match.
const Match& startSampleFight(GameServer& server, const MatchPlan& plan);

}  // namespace game
