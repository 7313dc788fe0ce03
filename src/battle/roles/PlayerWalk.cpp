/*
 * Moves a player over the terrain mask, step by step in his own turn and by gliding towards a
 * target otherwise. updateSelfLocation() turns the held direction into moves of one or two steps,
 * which are reported to the server and paid for together; while position and target differ it
 * hands over to updateOtherLocation(). mPendingSteps, mHasMoved and mIsFallReported carry a move
 * or a fall from one tick to the next. A death ordered by the server is carried out here, once the
 * player has come to rest or the wait for that has run out.
 */
#include "battle/roles/PlayerWalk.h"

#include <algorithm>

#include "battle/roles/PlayerFighter.h"
#include "engine/system/Sound.h"
#include "session/GameRoom.h"

namespace game {

namespace {

constexpr int kStepWidth = 3, kUsualStepCost = 6;
constexpr float kEdgeMargin = 30;

int moveReduceSPForEquipment(const Player& player) {
    int cost = kUsualStepCost;
    for (const auto& worn : player.wears) {
        const auto* equipment = worn->prop->as<Equipment>();
        if (!equipment || equipment->isExpired()) continue;
        const float reduction = equipment->row().moveReduceSp;
        // Reductions don't add up: the best single item counts. The result is cut to a whole
        // number, so 0.5 gives 3, 0.2 gives 4 (from 4.8), and 1 or more gives 0.
        if (reduction > 0) cost = std::min(cost, static_cast<int>((1 - std::min(reduction, 1.0f)) * kUsualStepCost));
    }
    return cost;
}

float approach(float from, float to, float most) {
    // Lands exactly on the target when it is within reach, so that later comparisons for equality
    // hold. With a limit of 3, 10 goes to 13 on the way to 20, but straight to 12 if that is the
    // target.
    return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}

}  // namespace

PlayerWalk::PlayerWalk(PlayerFighter& fighter)
    : mFighter(fighter), mEquipmentStepCost(moveReduceSPForEquipment(fighter.player())) {}

int PlayerWalk::moveOneStepSp() const {
    int cost = kUsualStepCost;
    if (GameRoom::shared().isMonsterFight()) {
        const Player& player = mFighter.player();
        // Equipment and VIP level count in monster fights alone. Both this limit and the buff's
        // below are upper bounds: a cost of 3 stays 3 with the buff, and 6 becomes 4.
        cost = player.vipLevel > 4 && player.getIsVip() ? std::min(mEquipmentStepCost, 3) : mEquipmentStepCost;
    }
    return mFighter.isHaveResuceSpBufState() ? std::min(cost, 4) : cost;
}

bool PlayerWalk::findNextPoint(Point from) const {
    constexpr int kHighestStep = 14;
    const float x = from.x + (mFighter.face() == Face::left ? -kStepWidth : kStepWidth);
    // Looks one step ahead, from 14 below the feet to 14 above, and is content with a single free
    // point. Nothing is moved.
    for (int down = kHighestStep; down >= -kHighestStep; --down) {
        if (mFighter.field().mask().isFree({x, from.y + static_cast<float>(down)})) return true;
    }
    return false;
}

bool PlayerWalk::hasSpForStep() const {
    return mFighter.sp() >= moveOneStepSp() || mFighter.sp() == kUnlimitedSp;
}

bool PlayerWalk::isSelfPlayerCanMove(Face direction) const {
    // Turning round costs nothing, so it is allowed without energy.
    return (hasSpForStep() || direction != mFighter.face()) && !mFighter.isFalling();
}

void PlayerWalk::startWalking(Face direction) {
    // Resets the timer of the held key and the step count, so each press begins with single steps.
    // A half-finished move isn't dropped by this: mPendingSteps stays.
    stopWalking();
    mDirection = direction;
    mHeld.start();
}

void PlayerWalk::stopWalking() {
    mDirection.reset();
    mHeld.stop();
    mStepsPerMove = 1;
}

bool PlayerWalk::hasSettled() const {
    return mFighter.checkArriveTarget() || mFighter.hp() <= 0 || mFighter.isOffMap();
}

// ---- the own turn

void PlayerWalk::updateSelfLocation() {
    if (mFighter.hp() <= 0) return;
    if (walksOffEdge()) {
        mDirection.reset();
        if (mFighter.fightAnim() != FightAnim::stand) mFighter.setFightAnim(FightAnim::stand);
        return;
    }
    // While he is being moved to a target he takes no steps of his own.
    if (!mFighter.checkArriveTarget()) return updateOtherLocation();

    if (mFighter.isFalling()) {
        fall();
    } else if (!mFighter.isOffMap() && (!mTurned.isRunning() || mTurned.hasPassed(100))) {
        mTurned.stop();
        move();
        // Checked in the same tick, since the turn may end before the next one.
        if (mHasMoved) mFighter.checkAutoFallDown();
        if (mFighter.isFalling()) calculateFallDownPos();
    }
    updateDeath();
}

bool PlayerWalk::walksOffEdge() const {
    // Without a held direction the comparison is false. It is also false while he is about to turn
    // away, so he can leave the edge again. On a map 1500 wide he stops at 1470 on the right.
    if (mDirection != mFighter.face()) return false;
    const float x = mFighter.position().x;
    const auto width = static_cast<float>(mFighter.field().mask().width());
    return mDirection == Face::left ? x <= kEdgeMargin : x >= width - kEdgeMargin;
}

void PlayerWalk::move() {
    if (!mDirection && mPendingSteps == 0) return;
    // After a long press two steps go into one request.
    if (mHeld.hasPassed(200)) mStepsPerMove = 2;

    const bool begins = mPendingSteps == 0;
    // When no step is pending the first test has made sure of a direction, so it can be
    // dereferenced here.
    if (begins && mDirection != mFighter.face()) {
        mFighter.setFace(*mDirection);
        mFighter.setFightAnim(FightAnim::stand);
        mFighter.autoOptimizeCoor(Lean::rough);
        return mTurned.start();
    }

    if (begins) mPendingSteps = mStepsPerMove;
    // Must be read before calculateNextPoint() overwrites mHasMoved: here it still tells how the
    // previous step went.
    const bool isHalfway = !begins && mHasMoved;
    if (begins) mMoveStart = mFighter.position();
    mHasMoved = calculateNextPoint();
    --mPendingSteps;
    if (!mHasMoved) {
        // A wall has stopped the second step of a move: the server must still hear of the first.
        if (isHalfway) reportMove(1);
        return standIfWalking();
    }
    if (begins && mFighter.fightAnim() != FightAnim::walk) mFighter.setFightAnim(FightAnim::walk);
    if (mPendingSteps > 0) {
        // The server isn't told of a first half. The place is remembered so that breakOffMove()
        // can see whether he has been moved since.
        mHalfway = mFighter.position();
        return;
    }

    reportMove(mStepsPerMove);
    // A key released in the middle of a move takes effect here, after its last step.
    if (!mDirection) standIfWalking();
}

bool PlayerWalk::calculateNextPoint() {
    if (!hasSpForStep() && !mIsNewPlayer) return false;
    const Point from = mFighter.position();
    const float x = std::trunc(from.x) + (mFighter.face() == Face::left ? -kStepWidth : kStepWidth);
    const auto y = groundNear({x, from.y});
    if (!y) return false;
    mFighter.setFightPos({x, *y});
    // Leaning depends on the place, so it follows the move.
    mFighter.autoOptimizeCoor(Lean::fine);
    return true;
}

std::optional<float> PlayerWalk::groundNear(Point place) const {
    const TerrainMask& mask = mFighter.field().mask();
    place.y = std::trunc(place.y);
    // From a free point it sinks towards the ground, by kStepHeight at most; over a deeper drop
    // the result is still in the air, and a fall can begin there. From inside the ground it climbs
    // by the same height at most, and no value means a wall.
    if (mask.isFree(place)) {
        for (int i = 0; i < Role::kStepHeight && mask.isFree(place + Point{0, 1}); ++i) ++place.y;
        return place.y;
    }
    for (int i = 0; i < Role::kStepHeight; ++i) {
        --place.y;
        if (mask.isFree(place)) return place.y;
    }
    return std::nullopt;
}

void PlayerWalk::reportMove(int steps) {
    FightState& state = mFighter.field().state();
    state.sendFightMove(mFighter.position());
    const RoomType room = GameRoom::shared().roomType;
    if (!mIsNewPlayer && room != RoomType::heaven && mFighter.sp() != kUnlimitedSp) {
        // The price is that of two steps, so one step costs half: 3 instead of 6.
        int cost = steps == 1 ? moveOneStepSp() / 2 : moveOneStepSp();
        if (room == RoomType::skillCards) {
            // The allowance is used up before energy. With 5 left and a cost of 6, the allowance
            // drops to 0 and 1 is paid in energy; with 10 left, 4 remain and the step is free.
            const int left = state.movementAllowance - cost;
            state.movementAllowance = std::max(left, 0);
            cost = std::max(-left, 0);
        }
        mFighter.updateRoleSp(mFighter.sp() - cost);
    }
    state.listener.ownStepPaid();
    Sound::shared().playEffect("sfx_move.ogg");
}

void PlayerWalk::fall() {
    // The flag holds for the whole fall, so the landing is worked out once and not at every tick.
    if (!mIsFallReported) calculateFallDownPos();
    if (mFighter.autoFallDown()) return;
    mFighter.autoOptimizeCoor(Lean::fine);
    mIsFallReported = mHasMoved = false;
}

// The server hears of the landing as soon as the fall begins.
void PlayerWalk::calculateFallDownPos() {
    const Battlefield& field = mFighter.field();
    mIsFallReported = true;
    // The fall has cut off a two-step move whose first half is still unreported, so his place is
    // sent before the landing.
    if (std::exchange(mPendingSteps, 0) != 0) field.state().sendFightMove(mFighter.position());

    Point landing{mFighter.position().x, std::trunc(mFighter.position().y)};
    if (!field.mask().isFree(landing)) return;
    mFighter.setFightPos(landing);
    // Over a hole the search ends at the lower edge of the mask, and that is what the server gets
    // as the landing.
    const auto bottom = static_cast<float>(field.mask().height());
    while (landing.y < bottom && field.mask().isFree(landing + Point{0, 1})) ++landing.y;
    field.state().sendFightMove(landing);
}

void PlayerWalk::standIfWalking() {
    if (mFighter.fightAnim() == FightAnim::walk) mFighter.setFightAnim(FightAnim::stand);
}

// ---- gliding

// Takes back the first half of a move whose second half the end of the turn has cut off. The server has heard of
// neither, and the rest would be walked, and paid for, in the next turn. A player who has been moved since stays there.
void PlayerWalk::breakOffMove() {
    // The exchange stands first on purpose: the pending step is forgotten even when one of the
    // other tests ends the function.
    if (std::exchange(mPendingSteps, 0) == 0 || mFighter.position() != mHalfway || !mFighter.checkArriveTarget())
        return;
    mFighter.setFightPos(mMoveStart);
    mFighter.autoOptimizeCoor(Lean::fine);
}

void PlayerWalk::updateOtherLocation() {
    // The own turn also comes through here while he glides, and must keep its pending step.
    if (mFighter.field().state().phase != FightPhase::ownTurn) breakOffMove();
    if (mFighter.hp() <= 0) return;
    if (mFighter.isOffMap()) {
        comeToRest();
    } else if (!mFighter.checkArriveTarget()) {
        glide();
    } else if (mFighter.isFalling()) {
        fall();  // his turn has ended in the air; the server has him on the ground already
    }
    // The timer runs from his arrival, and glide() stops it when a new target comes. Between two
    // moves in quick succession he therefore keeps walking.
    if (mStopped.hasPassed(300)) {
        mStopped.stop();
        if (!mFighter.isAttacking() && mFighter.fightAnim() != FightAnim::dead) mFighter.setFightAnim(FightAnim::stand);
    }
    updateDeath();
}

void PlayerWalk::glide() {
    Point place = mFighter.position();
    const Point target = mFighter.target();
    const FightAnim anim = mFighter.fightAnim();
    if (place.x != target.x) {
        if (anim != FightAnim::walk) mFighter.setFightAnim(FightAnim::walk);
    } else if (anim == FightAnim::walk || anim == FightAnim::useCard) {
        mFighter.setFightAnim(FightAnim::stand);
    }

    place.x = approach(place.x, target.x, kStepWidth);
    const bool isOnHisWay = place.x != target.x;
    // On the way the height follows the ground and the target's height is ignored; at a wall he
    // keeps his height and goes on. Once x fits, y closes in on the target.
    place.y = isOnHisWay ? groundNear(place).value_or(place.y) : approach(place.y, target.y, Role::kStepHeight);
    // Written directly, because setFightPos() would move the target along with him.
    mFighter.mPosition = place;
    if (isOnHisWay || place == target) mFighter.autoOptimizeCoor(Lean::rough);

    if (place != target) return mStopped.stop();
    mHasMoved = false;
    comeToRest();
}

void PlayerWalk::comeToRest() {
    // Called at every tick for a player off the map, so a running timer must not be started again.
    if (!mStopped.isRunning()) mStopped.start();
    die();
}

void PlayerWalk::updateDeath() {
    // A player who doesn't arrive dies all the same, when mDeadFall has passed 500.
    if (mFighter.checkArriveTarget() || mDeadFall.hasPassed(500)) die();
}

// Only a player whom the server has killed dies, and only once.
void PlayerWalk::die() {
    if (!mFighter.isDead() || mFighter.hp() <= 0) return;
    mDeadFall.stop();
    // The listener is told before the health is set: leastHp() is 1 until the figure plays its
    // dead animation, and 0 from then on.
    mFighter.field().state().listener.roleFellDead(mFighter.uid());
    mFighter.updateRoleBlood(0);
}

}  // namespace game
