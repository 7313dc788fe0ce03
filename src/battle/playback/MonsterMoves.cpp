/*
 * Carries out a monster's movement order as a step that is updated once per tick until it returns
 * false. The order's movementKind picks the step. Its constructor turns the monster and starts the
 * first animation, and its updates bring the monster to the target and then let it stand. Where
 * there is no step, the monster is placed at its target at once, and the null result means that
 * the move is already finished.
 */
#include "battle/playback/MonsterMoves.h"

namespace game {

namespace {

// The walk ends at its goal's x, at whatever height the ground is there.
class GroundWalk : public MonsterStep {
  public:
    // The face is saved before faceTowards can turn the monster for the walk, and is put back when
    // the walk ends.
    explicit GroundWalk(MonsterAct& act) : MonsterStep(act), mOrderedFace(mMonster.face()) {
        mAct.faceTowards(mAct.orders.target.x);
        mAct.play(MonsterAnim::kWalk);
    }

    bool update() override {
        if (mMonster.position() != mAct.orders.target && updatePosMoving()) return true;
        mMonster.setMonsterFace(mOrderedFace);
        mAct.stand();
        return false;
    }

  private:
    // Gives false when the monster is on the ground at the goal's x. Falling is checked first, so
    // a monster over an edge drops before it walks on, and one that is already at the goal's x
    // still lands.
    bool updatePosMoving() {
        mMonster.checkAutoFallDown();
        if (mMonster.isFalling()) {
            mMonster.autoFallDown();
            return true;
        }
        if (mMonster.position().x == mAct.orders.target.x) return false;
        mAct.stepAlongGround(mAct.orders.target.x, 4);
        return true;
    }

    const Face mOrderedFace;
};

class Drift : public MonsterStep {
  public:
    explicit Drift(MonsterAct& act) : MonsterStep(act), mWay(mMonster.position(), act.orders.target, 10) {
        mAct.faceTowards(mAct.orders.target.x);
        mAct.play(MonsterAnim::kWalk);
    }

    bool update() override {
        mMonster.moveTo(mWay.updateMoveByLine(mMonster.position()));
        if (!mWay.endsAt(mMonster.position())) return true;
        mAct.takeNewFace();
        mAct.stand();
        return false;
    }

  private:
    const StraightWay mWay;
};

class Teleport : public MonsterStep {
  public:
    explicit Teleport(MonsterAct& act) : MonsterStep(act) { playAtPost({TurnAnim::kVanish, 48, 49}); }

    bool update() override {
        if (!mAct.isAnimOver()) return true;
        // The exchange gives the old value. The first animation to end is the vanishing, which
        // finds false and goes on to the move; the second is the appearing, which finds true and
        // ends the step.
        if (std::exchange(mHasVanished, true)) {
            mAct.stand();
            return false;
        }
        // The move comes before playAtPost, which reads the monster's x to choose the animation.
        mMonster.setMonsterPos(mAct.orders.target);
        playAtPost({TurnAnim::kAppear, 52, 53});
        mAct.takeNewFace();
        return true;
    }

  private:
    void playAtPost(const std::array<int, 3>& byPost) {
        mAct.play(animationAtPost(mMonster.sid(), mMonster.position().x, byPost));
    }

    bool mHasVanished = false;
};

class PathClimb : public MonsterStep {
  public:
    explicit PathClimb(MonsterAct& act) : MonsterStep(act) { startClimb(); }

    bool update() override {
        updateMoveByPoint();
        if (!mWay.endsAt(mMonster.position())) return true;
        if (mNext + 1 < mAct.orders.path.size()) {
            ++mNext;
            startClimb();
            return true;
        }
        mAct.stand();
        // Here mNext is at the last point, so a leave flag on an earlier point has no effect.
        if (point().flags & kLeaves) mAct.leaveBattle();
        return false;
    }

  private:
    static constexpr int kLeaps = 2, kLeaves = 4, kWalks = 8;

    const MonsterOrders::PathPoint& point() const { return mAct.orders.path[mNext]; }

    void startClimb() {
        const Point from = mMonster.position();
        const auto [to, flags] = point();
        mMonster.setMonsterTarget(to);
        mMonster.setMonsterFace(from.x > to.x ? Face::left : Face::right);
        mWay = {from, to, 5};
        // A leap is tested first and wins over a walk: flags 10 (2 + 8) leap, 8 walks, and 0
        // climbs.
        if (flags & kLeaps) return mAct.play(TurnAnim::kLeap);
        const int climb = from.x == to.x ? TurnAnim::kClimbStraight : TurnAnim::kClimbAside;
        mAct.playUnlessPlaying(flags & kWalks ? MonsterAnim::kWalk : climb);
    }

    // A leap has no places in between: the monster stays at the old point until the animation is
    // over and is then put on the new one.
    void updateMoveByPoint() {
        if (!(point().flags & kLeaps)) return mMonster.moveTo(mWay.updateMoveByLine(mMonster.position()));
        if (mAct.isAnimOver()) mMonster.moveTo(point().place);
    }

    std::size_t mNext = 0;
    StraightWay mWay;
};

}  // namespace

MonsterStepPtr startMonsterMove(MonsterAct& act) {
    constexpr int kOnFoot = 0, kDrifting = 1, kTeleporting = 2;
    const int kind = act.orders.movementKind;
    if (kind == kOnFoot) return std::make_unique<GroundWalk>(act);
    if (kind == kDrifting) return std::make_unique<Drift>(act);
    if (kind == kTeleporting) return std::make_unique<Teleport>(act);
    // PathClimb reads the first point in its constructor, so an empty path has to go to the direct
    // placement below.
    if (kind == MonsterOrders::kByPath && !act.orders.path.empty()) return std::make_unique<PathClimb>(act);
    // For a jump, and when the way isn't known: the monster must get to where the server has it.
    act.monster.setMonsterPos(act.orders.target);
    return nullptr;
}

}  // namespace game
