#pragma once

#include "sandbox/server/battle/Arena.h"

namespace game {

int monsterClassOf(const ServerFighter& monster);
// The number of monsters and their records, as packets have them when monsters come into a running fight.
Fields appearanceFields(const std::vector<ServerFighter*>& monsters);

// These carry out the monsters' turns, and give the reply that tells the game. Some player must still fight.

// All walk towards the nearest player at once, and strike when they get there. Now and then all shoot instead.
Reply smallMonstersAct(Arena& arena, const std::vector<ServerFighter*>& monsters);
// The monster only goes there.
Reply monsterWalks(Arena& arena, ServerFighter& monster, int x);
// The boss attacks by one of the game's attack kinds, or calls monsters by MatchPlan::kSummons.
Reply bossActs(Arena& arena, ServerFighter& boss, int attackKind);

}  // namespace game
