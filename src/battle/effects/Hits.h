#pragma once

#include "battle/records/Hit.h"

namespace game {

class FightEffects;

// Reads what its states and a death will show and sound.
void loadHit(FightEffects& effects, const Hit& hit);

// A whole hit: the target's place, health, rage or speech, and states. The order tells the bullets of a shot apart.
void applyBulletHit(FightEffects& effects, const Hit& hit, int order);
void applyMonsterHit(FightEffects& effects, const Hit& hit, int monsterUid, int skill);

// A pet first sets all its targets on their way; then it shows the harm that it does, and later its heals.
void placeTarget(FightEffects& effects, const Hit& hit);
void applyPetHit(FightEffects& effects, const Hit& hit, bool skillAttacks);

// Only the health, with a flinch or death and a number; a value below 0 heals. For skill cards, and what happens
// before a turn.
void showHarm(FightEffects& effects, const Hit& hit, int serial);

}  // namespace game
