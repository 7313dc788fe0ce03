#pragma once

#include "battle/records/Hit.h"

namespace game {

class FightEffects;

// Loads the sheets and sounds of the states and of the death that the hit brings.
void loadHit(FightEffects& effects, const Hit& hit);

// Both apply a whole hit: the target's place, health, rage or speech, and states. The order tells bullets apart.
void applyBulletHit(FightEffects& effects, const Hit& hit, int order);
void applyMonsterHit(FightEffects& effects, const Hit& hit, int monsterUid, int skill);

// For a pet's attack. First placeTarget() sets all targets on their way; then applyPetHit() shows the harm that the pet
// does, and later its heals.
void placeTarget(FightEffects& effects, const Hit& hit);
void applyPetHit(FightEffects& effects, const Hit& hit, bool skillAttacks);

// Changes only the target's health, with a flinch or death and a number; a value below 0 heals. For skill cards, and
// for what happens before a turn.
void showHarm(FightEffects& effects, const Hit& hit, int serial);

}  // namespace game
