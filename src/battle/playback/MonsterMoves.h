#pragma once

#include "battle/playback/MonsterAct.h"

namespace game {

// The monster walks, drifts, teleports, follows its path or jumps to where it was ordered. At the end of a path the
// monster may have left the battle.
MonsterStepPtr startMonsterMove(MonsterAct& act);

}  // namespace game
