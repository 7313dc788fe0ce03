/*
 * Plays the monsters' attacks that reach their target from a distance, as step objects that the
 * RangedAttacks functions create. An update() advances its step by one tick and returns false once
 * the step has ended. Projectiles only change mPlace there, and paint() then puts the accessory at
 * that place. Hits are applied through addAllPlayerHurt() when the strike or the projectile
 * arrives, and the fight's process is switched for the attack by handOver() or directly. The load
 * functions at the end ask for sheets through the same getters that the attacks use.
 */
#include <algorithm>
#include <optional>

#include "battle/field/MapEffect.h"
#include "battle/playback/MonsterAttacks.h"
#include "battle/playback/MonsterTurns.h"
#include "battle/roles/Fighters.h"

namespace game {

namespace {

constexpr int kThrowsLighter = 1155;  // a skill

const Ref<Asprite>& lighterSheet(const MonsterAct& act) {
    return act.field().sheet("gfx/Effect", "Lighter");
}
const Ref<Asprite>& shockWaveSheet(const MonsterAct& act) {
    return act.field().sheet("gfx/Magic_Skill", "nvwangaihao");
}
const Ref<Asprite>& venomDropSheet(const MonsterAct& act) {
    return act.field().sheet("gfx/Effect", "duye");
}
const Ref<Asprite>& venomSplashSheet(const MonsterAct& act) {
    return act.field().sheet("gfx/Effect", "duyejizhong");
}

// Goes back to the monsters' turn, unless another monster or the next playback has taken over meanwhile.
void giveBackTurn(const MonsterAct& act, FightProcess from) {
    FightState& state = act.field().state();
    if (state.process() == from) state.setProcess(FightProcess::monsterTurn);
}

// An attack that sends something to its target.
class ProjectileAttack : public MonsterStep {
  public:
    void paint() override {
        // Nothing is seen before show(), nor during a flight that has no sheet.
        if (!mAccessory) return;
        mAccessory->moveTo(mPlace);
        mAccessory->paint();
    }

  protected:
    explicit ProjectileAttack(MonsterAct& act) : MonsterStep(act), mPlace(mMonster.position()) {}

    // Replaces the accessory that was there: Venom turns its drop into the splash by calling this
    // a second time.
    void show(Ref<Asprite> sheet, const EffectStyle& style) {
        mAccessory.emplace(mAct.field(), std::move(sheet), mPlace, style);
    }
    void followWithCamera() const { mAct.field().camera().moveCameraCenterToByTime(mPlace, kMonsterGlide); }

    Point mPlace;
    std::optional<MapEffect> mAccessory;
};

// The projectile falls straight down from the monster, and bursts a little above its target.
class FallingProjectile : public ProjectileAttack {
  public:
    // With a target at y 500 the goal is 420. Without a target the goal is the monster's own
    // height, so the first fall() already starts the burst.
    explicit FallingProjectile(MonsterAct& act)
        : ProjectileAttack(act), mGoalY(act.target() ? act.target()->position().y - 80 : mPlace.y) {
        show(mMonster.sheet(), {.animation = kFalling, .play = Play::looping, .order = kMonsterEffectOrder});
        mAct.handOver(FightProcess::fallingProjectile);
    }

    bool update() override {
        mAccessory->update();
        // The accessory's animation serves as the state: while it is kFalling the projectile
        // moves, afterwards it bursts on the spot, and the hits wait for the end of that.
        if (mAccessory->actor().animation() == kFalling) {
            fall();
        } else if (mAccessory->isOver()) {
            mAct.addAllPlayerHurt();
            return false;
        }
        return true;
    }

  private:
    static constexpr int kFalling = 2, kBursting = 3;  // in the monster's sheet

    void fall() {
        mPlace.y = stepTowards(mPlace.y, mGoalY, 15);
        followWithCamera();
        // This exact comparison of floats needs stepTowards() to end on the goal itself, not
        // beside it.
        if (mPlace.y != mGoalY) return;
        // The fall loops, but the burst has to come to an end, since update() waits for it.
        mAccessory->actor().setPlay(Play::once);
        mAccessory->actor().setAnimation(kBursting);
    }

    const float mGoalY;
};

// The projectile leaves the monster at the end of the monster's animation, and hits when it has got to its goal.
class FlyingProjectile : public ProjectileAttack {
  public:
    struct Flight {
        Point goal;
        float speed;
        Ref<Asprite> sheet;  // none: the projectile isn't seen
        int animation;
        ActorPose pose = {};
    };

    // mWay is built from mFlight, into which the parameter has been moved, so mFlight must stay
    // declared before mWay.
    FlyingProjectile(MonsterAct& act, int animation, FightProcess process, Flight flight)
        : ProjectileAttack(act), mFlight(std::move(flight)), mWay(mPlace, mFlight.goal, mFlight.speed) {
        mAct.play(animation);
        mAct.handOver(process);
    }

    bool update() override {
        if (!mIsFlying) {
            // The tick of the launch only shows the projectile. It moves from the next tick on.
            if (mAct.isAnimOver()) launch();
            return true;
        }
        mPlace = mWay.updateMoveByLine(mPlace);
        followWithCamera();
        if (mAccessory) mAccessory->update();
        if (!mWay.endsAt(mPlace)) return true;
        mAct.addAllPlayerHurt();
        return false;
    }

  private:
    void launch() {
        mIsFlying = true;
        mAct.stand();
        // Without a sheet mAccessory stays empty, yet mPlace still moves, the camera follows it,
        // and the hits come at the goal.
        if (mFlight.sheet) show(mFlight.sheet, {mFlight.animation, Play::looping, kMonsterEffectOrder, mFlight.pose});
    }

    const Flight mFlight;
    const StraightWay mWay;
    bool mIsFlying = false;
};

// A monster that hangs above the field lets a drop fall.
class Venom : public ProjectileAttack {
  public:
    explicit Venom(MonsterAct& act) : ProjectileAttack(act) { mAct.play(TurnAnim::kSpit); }

    bool update() override {
        // mAccessory is empty until drip() has run, so this phase must return before the lines
        // below use it.
        if (mPhase == Phase::spit) {
            if (mAct.isAnimOver()) drip();
            return true;
        }
        mAccessory->update();
        if (mPhase == Phase::splash && mAccessory->isOver()) {
            end();
            return false;
        }
        if (mPhase == Phase::fall) fall();
        // Several such monsters may act at once. The camera follows only the drop of the first
        // active one, so the drops don't pull it to and fro.
        const std::vector<int>& active = mAct.turns.active.uids();
        if (!active.empty() && active.front() == mMonster.uid()) followWithCamera();
        return true;
    }

  private:
    enum class Phase { spit, fall, splash };
    static constexpr int kOrder = 200;

    void drip() {
        mPhase = Phase::fall;
        mAct.stand();
        // The drop starts within the map. From inside the ground it rises to the surface.
        const int below = static_cast<int>(mPlace.y) + mMonster.look().monsterH + 130;
        // With a mask 1000 high, a monster at y 700 and a monsterH of 200, below is 1030 and the
        // drop starts at 998.
        mPlace.y = static_cast<float>(std::min(below, mAct.field().mask().height() - 2));
        show(venomDropSheet(mAct), {.play = Play::looping, .order = kOrder});
        mAct.field().state().setProcess(FightProcess::venom);
    }

    void fall() {
        const TerrainMask& mask = mAct.field().mask();
        const auto bottom = static_cast<float>(mask.height());
        const auto isInTheAir = [&] { return mask.isFree(mPlace + Point{0, 1}); };
        // A step of 15 can end inside the ground. With ground from row 500 down, a drop at 490
        // goes to 505, and the next tick lifts it to 498, where the point beneath it is free.
        // Where no ground is met, the mask's height stops the fall.
        if (isInTheAir() && mPlace.y < bottom) {
            mPlace.y = std::min(mPlace.y + 15, bottom);
            return;
        }
        while (!isInTheAir()) --mPlace.y;
        mPhase = Phase::splash;
        // The hits come with the landing, while the step itself lasts until the splash is over.
        mAct.addAllPlayerHurt();
        show(venomSplashSheet(mAct), {.order = kOrder});
    }

    void end() {
        // Cleared before updateActiveMonster(), so that the list is refreshed with this monster
        // already done. The process goes back only when no active monster is left, since others
        // may still have drops on their way.
        mMonster.isActive = mMonster.isTransformed = false;
        mAct.turns.active.updateActiveMonster();
        if (mAct.turns.active.uids().empty()) giveBackTurn(mAct, FightProcess::venom);
        mAct.stand();
    }

    Phase mPhase = Phase::spit;
};

// The monster strikes from afar, while the camera shows the own player.
class FarStrike : public MonsterStep {
  public:
    explicit FarStrike(MonsterAct& act) : MonsterStep(act) {
        mAct.play(MonsterAnim::kStrike);
        mAct.lookAtOwnPlayer();
        mAct.handOver(FightProcess::farStrike);
    }

    bool update() override {
        const bool isOver = mAct.isAnimOver();
        // Asked on the last tick too, so that a strike due just then is applied before the step
        // ends.
        if (mAct.strikesNow()) mAct.addAllPlayerHurt();
        if (!isOver) return true;
        mAct.stand();
        giveBackTurn(mAct, FightProcess::farStrike);
        return false;
    }
};

}  // namespace

MonsterStepPtr RangedAttacks::farStrike(MonsterAct& act) {
    return std::make_unique<FarStrike>(act);
}

MonsterStepPtr RangedAttacks::areaStrike(MonsterAct& act) {
    // The handover comes in the callback, right before the hits, whereas FarStrike hands over as
    // soon as it is created.
    return std::make_unique<Gesture>(act, TurnAnim::kAreaStrike, [](MonsterAct& ended) {
        ended.handOver(FightProcess::areaStrike);
        ended.addAllPlayerHurt();
    });
}

MonsterStepPtr RangedAttacks::fallingProjectile(MonsterAct& act) {
    return std::make_unique<FallingProjectile>(act);
}

MonsterStepPtr RangedAttacks::thrownProjectile(MonsterAct& act) {
    const int skill = act.orders.skill;
    // Without a target the projectile's goal is the monster's own position.
    const Role& goal = act.target() ? *act.target() : act.monster;
    FlyingProjectile::Flight flight{goal.position(), 30, nullptr, 0};
    if (skill == kThrowsLighter) flight.sheet = lighterSheet(act);
    // These skills show an animation from the monster's own sheet. A skill named neither here nor
    // above keeps the null sheet, and its projectile flies unseen.
    if (skill == 1145 || skill == 1188 || skill == 1236) {
        flight.sheet = act.monster.sheet();
        flight.animation = 3;
    }
    return std::make_unique<FlyingProjectile>(act, TurnAnim::kThrow, FightProcess::thrownProjectile, flight);
}

MonsterStepPtr RangedAttacks::shockWave(MonsterAct& act) {
    const Face face = act.monster.face();
    // The wave ignores the target and runs level to the edge of the map that the monster faces: to
    // x 0 on the left, otherwise to the mask's width. Its hits are applied when it gets there, not
    // as it passes the players.
    const float edge = face == Face::left ? 0 : static_cast<float>(act.field().mask().width());
    const FlyingProjectile::Flight wave{{edge, act.monster.position().y}, 20, shockWaveSheet(act), 1, poseFacing(face)};
    return std::make_unique<FlyingProjectile>(act, TurnAnim::kHowl, FightProcess::shockWave, wave);
}

MonsterStepPtr RangedAttacks::venom(MonsterAct& act) {
    return std::make_unique<Venom>(act);
}

void RangedAttacks::loadAccessoryActor(MonsterAct& act) {
    // Other thrown projectiles use the monster's own sheet or none, so they need nothing here. The
    // result is dropped, since thrownProjectile() asks for the sheet again.
    if (act.orders.skill == kThrowsLighter) lighterSheet(act);
}

void RangedAttacks::loadShockWave(MonsterAct& act) {
    shockWaveSheet(act);
}

void RangedAttacks::loadAccessoryAtk(MonsterAct& act) {
    venomDropSheet(act);
    venomSplashSheet(act);
}

}  // namespace game
