#pragma once

#include "battle/playback/MonsterAct.h"

// The kinds of monsters' attacks. Each function starts one; the load functions read what an attack will show, as soon
// as the monster gets its orders.
namespace game {

// In these attacks the monster goes to its targets.
namespace MeleeAttacks {
MonsterStepPtr strikeInPlace(MonsterAct& act);
MonsterStepPtr charge(MonsterAct& act);
MonsterStepPtr jump(MonsterAct& act);
MonsterStepPtr swoop(MonsterAct& act);
MonsterStepPtr teleportAndReturn(MonsterAct& act);
MonsterStepPtr teleportAndStay(MonsterAct& act);
MonsterStepPtr stomp(MonsterAct& act);
MonsterStepPtr stompAndShake(MonsterAct& act);
}  // namespace MeleeAttacks

// In these the monster stays where it is. Each has a process of its own.
namespace RangedAttacks {
MonsterStepPtr farStrike(MonsterAct& act);
MonsterStepPtr areaStrike(MonsterAct& act);
MonsterStepPtr fallingProjectile(MonsterAct& act);
MonsterStepPtr thrownProjectile(MonsterAct& act);
MonsterStepPtr shockWave(MonsterAct& act);
MonsterStepPtr venom(MonsterAct& act);
void loadAccessoryActor(MonsterAct& act);
void loadShockWave(MonsterAct& act);
void loadAccessoryAtk(MonsterAct& act);
}  // namespace RangedAttacks

// The monster's magic, and what it does to itself.
namespace MonsterSkill {
MonsterStepPtr cast(MonsterAct& act);
MonsterStepPtr rebirth(MonsterAct& act);
MonsterStepPtr changeStance(MonsterAct& act);
MonsterStepPtr leave(MonsterAct& act);
void loadSkillEft(MonsterAct& act);
}  // namespace MonsterSkill

// An attack that is one animation, at whose end something happens.
class Gesture : public MonsterStep {
  public:
    using Ending = void (*)(MonsterAct&);

    Gesture(MonsterAct& act, int animation, Ending ending) : MonsterStep(act), mEnding(ending) { act.play(animation); }

    bool update() override {
        if (!mAct.isAnimOver()) return true;
        mEnding(mAct);
        return false;
    }

  private:
    const Ending mEnding;
};

// The drawing order of monsters' effects and projectiles in the fight's layer.
inline constexpr int kMonsterEffectOrder = 150;

// For an effect whose sheet looks to the right, unlike those of monsters.
inline ActorPose poseFacing(Face face) {
    return {.anchor = {face == Face::left ? 1.0f : 0.0f, 0}, .mirrored = face == Face::left};
}

}  // namespace game
