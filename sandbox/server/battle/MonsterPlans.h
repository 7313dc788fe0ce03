#pragma once

#include "sandbox/server/battle/Arena.h"

namespace game {

int monsterClassOf(const ServerFighter& monster);
// Their number and their records, as when they come into a running fight.
Fields appearanceFields(const std::vector<ServerFighter*>& monsters);

// The monsters' turns, done and told. Some player has to be fighting.

// All at once: they walk towards the nearest player, and strike when they get there. Now and then all shoot instead.
Reply smallMonstersAct(Arena& arena, const std::vector<ServerFighter*>& monsters);
// It only goes there.
Reply monsterWalks(Arena& arena, ServerFighter& monster, int x);
// With one of the game's attack kinds, or MatchPlan::kSummons.
Reply bossActs(Arena& arena, ServerFighter& boss, int attackKind);

}  // namespace game
