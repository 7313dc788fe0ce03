/*
 * Plays the monsters' attacks at close quarters, each as a small state machine that starts in its
 * constructor and advances by one update a tick until that returns false. Phases change when an
 * animation ends, a place is reached or a pause has passed. The hits come from the shared
 * MonsterAct, which hands them out one at a time or all at once, and the number left decides
 * whether an attack goes on or turns home. Attacks that return note their post before they move
 * the monster. The functions at the end choose the step for each kind of attack.
 */
#include <cmath>

#include "battle/playback/MonsterAttacks.h"
#include "battle/records/Stopwatch.h"

namespace game {

namespace {

// In points of the map, and points a tick.
constexpr float kBossReach = 150, kBossRunSpeed = 15;
constexpr int kPauseAfterStrike = 1000;  // milliseconds

// Where a monster stood when its attack began.
struct HomePost {
    explicit HomePost(const Monster& monster) : place(monster.position()), face(monster.face()) {}

    void putBack(Monster& monster) const {
        monster.setMonsterPos(place);
        monster.setMonsterFace(face);
    }
    // Where a boss comes down from its post, and jumps back from.
    float landingX() const { return place.x + (face == Face::left ? -315.0f : 315.0f); }

    Point place;
    Face face;
};

// Whether the monster must run to reach its target.
bool checkAttackArea(const MonsterAct& act) {
    // Only the horizontal distance counts, and exactly 150 is still within reach. Without a target
    // there is nowhere to run, so the answer is no.
    return act.target() && std::abs(act.target()->position().x - act.monster.position().x) > kBossReach;
}

void turnAndRun(MonsterAct& act, float x) {
    // The flip matters only when the monster already stands at x, where faceTowards leaves the
    // face alone. In all other cases faceTowards overrides it.
    act.monster.setMonsterFace(act.monster.face() == Face::left ? Face::right : Face::left);
    act.faceTowards(x);
    act.play(TurnAnim::kRun);
}

class StrikeInPlace : public MonsterStep {
  public:
    // The face is saved before the monster turns to its target, so that it can be restored after
    // the strike.
    explicit StrikeInPlace(MonsterAct& act) : MonsterStep(act), mSavedFace(mMonster.face()) {
        mAct.setMonsterFaceToPlayer();
        mAct.play(MonsterAnim::kStrike);
    }

    bool update() override {
        // Read before the hits are applied, because a hit may change the monster's animation and
        // this question is about the strike.
        const bool isOver = mAct.isAnimOver();
        // strikesNow is true at the latest when the animation is over, so the hits are dealt
        // before the step can end.
        if (mAct.strikesNow()) mAct.addAllPlayerHurt();
        if (!isOver) return true;
        mAct.keepCamera();
        mMonster.setMonsterFace(mSavedFace);
        mAct.stand();
        return false;
    }

  private:
    const Face mSavedFace;
};

// A boss's blow at its next target. The boss may have to run there first.
class BossBlow {
  public:
    explicit BossBlow(MonsterAct& act) : mAct(act) {}

    void runUp() {
        mAct.setMonsterFaceToPlayer();
        // The goal lies on the boss's own side of the target. A boss at 900 with its target at 400
        // faces left and runs to 550. If the target has left, the goal is where the boss stands,
        // and the run ends with the first step.
        const float side = mAct.monster.face() == Face::left ? kBossReach : -kBossReach;
        mGoalX = mAct.target() ? mAct.target()->position().x + side : mAct.monster.position().x;
        enter(Phase::run, TurnAnim::kRun);
    }
    void windUp() { enter(Phase::windUp, TurnAnim::kWindUp); }

    // False when the blow has been struck.
    bool update() {
        // Taken before the phase is handled, since entering a phase starts another animation. Only
        // the run ignores it, as that ends by place.
        const bool isOver = mAct.isAnimOver();
        switch (mPhase) {
            case Phase::run:
                if (mAct.stepAlongGround(mGoalX, kBossRunSpeed)) windUp();
                return true;
            case Phase::windUp:
                if (isOver) enter(Phase::strike, MonsterAnim::kStrike);
                return true;
            case Phase::strike:
                if (mAct.strikesNow()) mAct.addOnePlayerHurt();
        }
        // Reached only in the strike phase. The blow lasts until its animation ends, even when the
        // hit fell earlier.
        return !isOver;
    }

  private:
    enum class Phase { run, windUp, strike };

    void enter(Phase phase, int animation) {
        mPhase = phase;
        mAct.play(animation);
    }

    MonsterAct& mAct;
    Phase mPhase = Phase::run;
    float mGoalX = 0;
};

// The boss runs from target to target and home again, which ends the playback.
class BossCharge : public MonsterStep {
  public:
    BossCharge(MonsterAct& act, HomePost home) : MonsterStep(act), mHome(home) { runOn(); }

    bool update() override {
        if (!mIsReturning) {
            // Each finished blow has used up one hit, so with three hits the boss makes three runs
            // before it turns home.
            if (!mBlow.update()) runOn();
            return true;
        }
        if (!mAct.stepAlongGround(mHome.place.x, kBossRunSpeed)) return true;
        // The run brings the boss back only to the right x. Its height follows the ground and its
        // face the run, so both are restored from the post.
        mHome.putBack(mMonster);
        mAct.stand();
        mMonster.isActive = false;
        mAct.field().state().endPlayback();
        return false;
    }

  private:
    void runOn() {
        // Without hits, as after a swoop, the boss heads home from the start.
        mIsReturning = mAct.hitsLeft() == 0;
        mIsReturning ? turnAndRun(mAct, mHome.place.x) : mBlow.runUp();
    }

    const HomePost mHome;
    BossBlow mBlow{mAct};
    bool mIsReturning = false;
};

// The boss jumps down from its post, strikes once, and jumps back. With no hit left, it is on its way home at once.
class BossJump : public MonsterStep {
  public:
    BossJump(MonsterAct& act, HomePost home) : MonsterStep(act), mHome(home), mIsReturning(act.hitsLeft() == 0) {
        mIsReturning ? runToLanding() : takeOff();
    }

    bool update() override {
        // The way out and the way home share the phases rise, fly and land. mIsReturning decides
        // where the flight goes and whether the landing leads to the attack or to the rest.
        switch (mPhase) {
            case Phase::rise:
                if (moveVertically()) fly();
                break;
            case Phase::fly:
                mMonster.setMonsterPos(mWay.updateMoveByLine(mMonster.position()));
                // An exact comparison works here because updateMoveByLine sets each coordinate to
                // the goal's own value on its last step.
                if (mWay.endsAt(mMonster.position())) comeDown();
                break;
            case Phase::land:
                if (moveVertically()) mIsReturning ? rest() : attack();
                break;
            case Phase::strike:
                // A boss that ran to its target runs back to the landing place first; one that
                // struck where it landed jumps home from there.
                if (!mBlow.update()) mHasRun ? runToLanding() : jumpHome();
                break;
            case Phase::runToLanding:
                if (mAct.stepAlongGround(mHome.landingX(), kBossRunSpeed)) jumpHome();
                break;
            case Phase::rest:
                return !mPause.hasPassed(kPauseAfterStrike);
        }
        return true;
    }

  private:
    enum class Phase { rise, fly, land, strike, runToLanding, rest };
    static constexpr float kJumpHeight = 60, kPostHeight = 175;

    // stepTowards ends exactly on the goal, so the comparison can be exact. A rise of 60 from y
    // 400 passes 385, 370 and 355 and is over at 340.
    bool moveVertically() {
        const Point from = mMonster.position();
        mMonster.setMonsterPos({from.x, stepTowards(from.y, mGoalY, 15)});
        return mMonster.position().y == mGoalY;
    }

    void takeOff() {
        mPhase = Phase::rise;
        // y grows downwards, so the smaller value is the higher place.
        mGoalY = mMonster.position().y - kJumpHeight;
        mAct.play(TurnAnim::kTakeOff);
    }

    void fly() {
        // The flight ends 60 above the landing, and the rest is left to the land phase. From a
        // post at (1600, 300) facing left, the goal is x 1285 and y 300 + 175 - 60 = 415.
        Point goal = mIsReturning ? mHome.place : Point{mHome.landingX(), mHome.place.y + kPostHeight};
        goal.y -= kJumpHeight;
        // From a low post the boss would land inside the ground.
        while (!mAct.field().mask().isFree(goal)) --goal.y;
        mPhase = Phase::fly;
        mWay = {mMonster.position(), goal, 30};
        mAct.play(TurnAnim::kFly);
    }

    // Looks for the ground point by point below the boss, and stops above the first solid point or
    // at the mask's lower edge. The goal is fixed before the descent begins.
    void comeDown() {
        const TerrainMask& mask = mAct.field().mask();
        Point goal = mMonster.position();
        while (goal.y < static_cast<float>(mask.height()) && mask.isFree(goal + Point{0, 1})) ++goal.y;
        mPhase = Phase::land;
        mGoalY = goal.y;
        mAct.play(TurnAnim::kLand);
    }

    void attack() {
        mPhase = Phase::strike;
        // Remembered for the end of the blow, when the distance to the target no longer tells
        // whether the boss had to run.
        mHasRun = checkAttackArea(mAct);
        mAct.setMonsterFaceToPlayer();
        mHasRun ? mBlow.runUp() : mBlow.windUp();
    }

    void runToLanding() {
        mPhase = Phase::runToLanding;
        turnAndRun(mAct, mHome.landingX());
    }

    void jumpHome() {
        // Must be set before the take-off, since fly and the landing read it.
        mIsReturning = true;
        mMonster.setMonsterFace(mMonster.position().x > mHome.place.x ? Face::left : Face::right);
        takeOff();
    }

    void rest() {
        mPhase = Phase::rest;
        // The landing follows the ground and may differ from the post, so place and face are set
        // exactly.
        mHome.putBack(mMonster);
        mAct.stand();
        mPause.start();
    }

    const HomePost mHome;
    BossBlow mBlow{mAct};
    Phase mPhase = Phase::rise;
    bool mIsReturning, mHasRun = false;
    float mGoalY = 0;
    StraightWay mWay;
    Stopwatch mPause;
};

// The boss flies out of sight and comes down on its target.
class BossSwoop : public MonsterStep {
  public:
    // The post is noted before the body turns the boss, so it keeps the original face.
    explicit BossSwoop(MonsterAct& act) : MonsterStep(act), mHome(mMonster) {
        mAct.play(TurnAnim::kSoar);
        mAct.setMonsterFaceToPlayer();
    }

    bool update() override {
        // Once the blow is struck, the swoop only passes its ticks on, and it ends when the way
        // home does.
        if (mWayHome) return mWayHome->update();
        // exchange returns the old value: the end of the first animation starts the dive, the end
        // of the second deals the blow.
        if (mAct.isAnimOver()) std::exchange(mIsDiving, true) ? strike() : dive();
        return true;
    }

  private:
    void dive() {
        mAct.play(TurnAnim::kDive);
        if (mAct.target()) mMonster.setMonsterPos(mAct.target()->position());
    }

    void strike() {
        constexpr int kRunsHome = 1176;
        // Has to come before the way home is built. Both of its kinds look at the hits left in
        // their constructors, and would attack again if there were some.
        mAct.addAllPlayerHurt();
        if (mMonster.sid() == kRunsHome) {
            mWayHome = std::make_unique<BossCharge>(mAct, mHome);
        } else {
            mWayHome = std::make_unique<BossJump>(mAct, mHome);
        }
    }

    const HomePost mHome;
    bool mIsDiving = false;
    MonsterStepPtr mWayHome;
};

// The monster shows up beside each of its targets in turn.
class TeleportStrikes : public MonsterStep {
  public:
    // A monster that stays deals its last blow from the place to which it was ordered.
    enum class Afterwards { returns, stays };

    TeleportStrikes(MonsterAct& act, Afterwards afterwards)
        : MonsterStep(act), mHome(mMonster), mAfterwards(afterwards) {
        enter(Phase::vanish, TurnAnim::kVanish);
    }

    bool update() override {
        const bool isOver = mAct.isAnimOver();
        switch (mPhase) {
            case Phase::vanish:
                if (isOver) appear();
                break;
            case Phase::appear:
                if (isOver) enter(Phase::strike, MonsterAnim::kStrike);
                break;
            case Phase::strike:
                if (mAct.strikesNow(MonsterAnim::kStrike)) mAct.addOnePlayerHurt();
                if (isOver) rest();
                break;
            case Phase::rest:
                // The step goes on while the pause lasts; after that goOn decides.
                return !mPause.hasPassed(kPauseAfterStrike) || goOn();
        }
        return true;
    }

  private:
    enum class Phase { vanish, appear, strike, rest };

    void enter(Phase phase, int animation) {
        mPhase = phase;
        mAct.play(animation);
    }

    void appear() {
        // With three hits, a monster that stays strikes twice beside its targets and deals the
        // third from its ordered place. The hit is still counted here, as it falls only in the
        // strike phase.
        if (mAfterwards == Afterwards::stays && mAct.hitsLeft() == 1) {
            mAct.takeNewFace();
            mMonster.setMonsterPos(mAct.orders.target);
        } else if (const Role* target = mAct.target()) {
            // The monster keeps to the side from which it came: for a target at 500 it appears at
            // 455 facing right, or at 545 facing left. If the target has left, it reappears where
            // it was.
            const bool isToTheLeft = mMonster.position().x < target->position().x;
            mMonster.setMonsterFace(isToTheLeft ? Face::right : Face::left);
            mMonster.setMonsterPos(target->position() + Point{isToTheLeft ? -45.0f : 45.0f, 0});
        }
        enter(Phase::appear, TurnAnim::kAppear);
    }

    void rest() {
        mPhase = Phase::rest;
        mAct.stand();
        mPause.start();
    }

    bool goOn() {
        if (mAct.hitsLeft() > 0) {
            enter(Phase::vanish, TurnAnim::kVanish);
            return true;
        }
        if (mAfterwards == Afterwards::returns) {
            // Put back before the camera is asked to rest on the monster.
            mHome.putBack(mMonster);
            mAct.keepCamera();
        }
        return false;
    }

    const HomePost mHome;
    const Afterwards mAfterwards;
    Phase mPhase = Phase::vanish;
    Stopwatch mPause;
};

// The snowman hits all his targets by showing up at the place to which he was ordered.
class Stomp : public MonsterStep {
  public:
    enum class Ground { still, shakes };

    Stomp(MonsterAct& act, Ground ground) : MonsterStep(act), mGround(ground) { mAct.play(TurnAnim::kVanish); }

    bool update() override {
        if (mPhase == Phase::rest) return !mPause.hasPassed(kPauseAfterStrike);
        mPhase == Phase::vanish ? vanish() : appear();
        return true;
    }

  private:
    enum class Phase { vanish, appear, rest };

    void vanish() {
        if (!mAct.isAnimOver()) return;
        mPhase = Phase::appear;
        mAct.takeNewFace();
        mMonster.setMonsterPos(mAct.orders.target);
        mAct.play(TurnAnim::kAppear);
    }

    void appear() {
        const bool isOver = mAct.isAnimOver();
        // Asked for in each tick of this phase, so the ground shakes as long as the snowman is
        // appearing.
        if (mGround == Ground::shakes) mAct.field().camera().shakeCamera(10, 4, ShakeAxes::both);
        // No strike animation is played. The hits fall while he appears, at the latest when that
        // animation is over.
        if (mAct.strikesNow(MonsterAnim::kStrike)) mAct.addAllPlayerHurt();
        if (!isOver) return;
        mPhase = Phase::rest;
        mAct.stand();
        mPause.start();
    }

    const Ground mGround;
    Phase mPhase = Phase::vanish;
    Stopwatch mPause;
};

}  // namespace

MonsterStepPtr MeleeAttacks::strikeInPlace(MonsterAct& act) {
    return std::make_unique<StrikeInPlace>(act);
}

MonsterStepPtr MeleeAttacks::charge(MonsterAct& act) {
    // A target within reach, or none at all, needs no run. The two ways also end differently: the
    // charge ends the playback itself, while the strike in place asks the camera to rest on the
    // monster.
    if (!checkAttackArea(act)) return strikeInPlace(act);
    return std::make_unique<BossCharge>(act, HomePost(act.monster));
}

MonsterStepPtr MeleeAttacks::jump(MonsterAct& act) {
    return std::make_unique<BossJump>(act, HomePost(act.monster));
}

MonsterStepPtr MeleeAttacks::swoop(MonsterAct& act) {
    return std::make_unique<BossSwoop>(act);
}

MonsterStepPtr MeleeAttacks::teleportAndReturn(MonsterAct& act) {
    return std::make_unique<TeleportStrikes>(act, TeleportStrikes::Afterwards::returns);
}

MonsterStepPtr MeleeAttacks::teleportAndStay(MonsterAct& act) {
    return std::make_unique<TeleportStrikes>(act, TeleportStrikes::Afterwards::stays);
}

MonsterStepPtr MeleeAttacks::stomp(MonsterAct& act) {
    return std::make_unique<Stomp>(act, Stomp::Ground::still);
}

MonsterStepPtr MeleeAttacks::stompAndShake(MonsterAct& act) {
    return std::make_unique<Stomp>(act, Stomp::Ground::shakes);
}

}  // namespace game
