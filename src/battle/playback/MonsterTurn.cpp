/*
 * Leads one monster through its orders: a wait, then either a spoken line alone or a move, a
 * transformation and an attack, as far as they are ordered. update() advances mStage and runs the
 * one step held in mStep, and gives false when the turn is over or the monster is gone. A table
 * maps the ordered number to the functions that load and start the attack. finish() settles the
 * hits that are left and clears the turn's marks on the monster.
 */
#include "battle/playback/MonsterTurn.h"

#include <algorithm>

#include "battle/effects/Hits.h"
#include "battle/playback/BulletManage.h"
#include "battle/playback/MonsterAttacks.h"
#include "battle/playback/MonsterMoves.h"
#include "battle/playback/PetActions.h"
#include "battle/roles/Fighters.h"
#include "social/chat/bubbles/ChatDialogManager.h"

namespace game {

namespace {

constexpr int kNoAssist = 0, kTransforms = 1, kTransformsBack = 2;

// needsHits keeps an attack from starting when no hits are left. movesItself leaves the way to the
// target to the attack, so no separate move goes before it.
struct AttackKind {
    int number = -1;
    MonsterStepPtr (*start)(MonsterAct&) = nullptr;
    void (*load)(MonsterAct&) = nullptr;
    bool needsHits = true;
    bool movesItself = false;
};

const AttackKind kAttackKinds[] = {
    {0, MeleeAttacks::strikeInPlace},
    {2, MeleeAttacks::charge},
    {3, MeleeAttacks::jump},
    {4, MeleeAttacks::teleportAndReturn},
    {5, MonsterSkill::cast, MonsterSkill::loadSkillEft},
    {.number = 6, .start = MeleeAttacks::teleportAndStay, .movesItself = true},
    {7, RangedAttacks::fallingProjectile},
    {8, MeleeAttacks::swoop},
    {.number = 9, .start = RangedAttacks::venom, .load = RangedAttacks::loadAccessoryAtk, .needsHits = false},
    {.number = 10, .start = RangedAttacks::farStrike, .needsHits = false},
    {11, MonsterSkill::rebirth},
    {12, MonsterSkill::changeStance},
    {13, RangedAttacks::areaStrike},
    {14, RangedAttacks::thrownProjectile, RangedAttacks::loadAccessoryActor},
    {15, RangedAttacks::shockWave, RangedAttacks::loadShockWave},
    {.number = 16, .start = MonsterSkill::leave, .needsHits = false},
    {17, MonsterSkill::cast, MonsterSkill::loadSkillEft},
    {.number = 18, .start = MeleeAttacks::stompAndShake, .movesItself = true},
    {.number = 19, .start = MeleeAttacks::stomp, .needsHits = false, .movesItself = true}};

// For an unknown number, such as 255 of a monster that only moves, this is a kind that does nothing.
AttackKind attackKindOf(const MonsterOrders& orders) {
    const auto found = std::ranges::find(kAttackKinds, orders.attackKind, &AttackKind::number);
    return found == std::end(kAttackKinds) ? AttackKind{} : *found;
}

}  // namespace

MonsterTurn::MonsterTurn(MonsterTurns& turns, Monster& monster, MonsterOrders orders, MonsterTurns::Command command)
    : mAct(turns, monster, std::move(orders)),
      mMonster(monster),
      mIsDialogOnly(command == MonsterTurns::Command::speak),
      mAssistKind(mAct.orders.assistKind) {
    mMonster.line = mAct.orders.line;
    // A stopwatch that was never started means no wait: update() then begins the orders in its
    // first call.
    if (!isCmdImmediatelyExt()) mWait.start();
    // A command that only speaks leaves the monster's target, face and active mark as they are.
    if (mIsDialogOnly) return;
    takeOrders();
    loadResources();
}

void MonsterTurn::takeOrders() {
    const MonsterOrders& orders = mAct.orders;
    mMonster.turn = {orders.movementKind, orders.attackKind};
    mMonster.setMonsterTarget(orders.target);
    mMonster.isActive = true;
    mMonster.newFace.reset();
    // On a path, each leg sets the face by its own direction.
    if (orders.movementKind != MonsterOrders::kByPath) mMonster.orderFace(orders.face);
}

void MonsterTurn::loadResources() {
    if (const auto load = attackKindOf(mAct.orders).load) load(mAct);
    for (const Hit& hit : mAct.orders.hits) loadHit(mAct.turns.effects, hit);
}

// The address is compared, too, so another monster that has since taken the same uid does not
// count as this one.
bool MonsterTurn::isInBattle() const {
    return mAct.fighters().getMonster(uid()) == &mMonster;
}

bool MonsterTurn::isCmdImmediatelyExt() const {
    return mMonster.isHidden() && (mMonster.sid() == 1179 || mMonster.sid() == 1180);
}

bool MonsterTurn::isFirstMove() const {
    return mMonster.position() != mAct.orders.target && !attackKindOf(mAct.orders).movesItself;
}

bool MonsterTurn::update() {
    if (!isInBattle()) return false;
    if (mStage == Stage::waiting && (!mWait.isRunning() || mWait.hasReached(2000))) startExecuteCmd();

    // Orders begun just above get their first update in the same tick. One stage is updated per
    // tick, so an attack that follows a move is first updated in the next.
    if (mStage == Stage::moving) {
        if (!mStep->update()) endMoving();
    } else if (mStage == Stage::assisting) {
        updateAssistAction();
    } else if (mStage == Stage::attacking) {
        if (!mStep->update()) mStage = Stage::over;
    }
    return mStage != Stage::over;
}

void MonsterTurn::paint() {
    if (mStep) mStep->paint();
}

void MonsterTurn::finish() {
    // A shot has hits of its own.
    const bool shoots = mAct.orders.attackKind == MonsterOrders::kShoots;
    if (shoots) mAct.turns.letShoot(uid());
    // Dropped hits leave the loop below nothing to do. Otherwise it deals those that the attack
    // has not, such as when the attack needed no step or was cut short.
    if (shoots || mIsDialogOnly) mAct.dropHits();
    while (mAct.hitsLeft() > 0) mAct.addOnePlayerHurt();
    mMonster.turn = {};
    // A monster that still holds the camera or is changing stays active;
    // MonsterPhases::endWhenNothingMoves can release it later.
    if (!mAct.keepsCamera() && !mMonster.isChanging()) mMonster.isActive = false;
}

void MonsterTurn::startExecuteCmd() {
    if (!mMonster.line.empty() && !mMonster.isHidden()) {
        mMonster.paintChatMessageDialog(mMonster.line, mIsDialogOnly ? ChatDialogType::typed : ChatDialogType::plain);
    }
    if (mIsDialogOnly) {
        mStage = Stage::speaking;
        // update() does nothing in the speaking stage, so the turn waits for this callback to end
        // it.
        ChatDialogManager::shared().setDisplayFinishCallback(uid(), slot(this, [this] { mStage = Stage::over; }));
    } else if (isFirstMove()) {
        startMoving();
    } else {
        startAttacking();
    }
}

void MonsterTurn::startMoving() {
    mStage = Stage::moving;
    mStep = startMonsterMove(mAct);
    // No step means that the monster is already in place, so the attack starts in the same call.
    if (!mStep) endMoving();
}

void MonsterTurn::endMoving() {
    // The last point of a path can take the monster out of the battle, and then there is no
    // attack.
    if (isInBattle()) {
        startAttacking();
    } else {
        mStage = Stage::over;
    }
    mMonster.turn.movementKind = -1;
}

void MonsterTurn::startAttacking() {
    mStep.reset();
    // With an assist this function runs twice: the first call goes to the transformation, and
    // updateAssistAction calls it again for the attack.
    if (mAssistKind != kNoAssist) return startAssistAction();
    const AttackKind kind = attackKindOf(mAct.orders);
    // An unknown kind has no start function, so mStep stays empty and the turn is over.
    if (kind.start && (mAct.hitsLeft() > 0 || !kind.needsHits)) mStep = kind.start(mAct);
    mStage = mStep ? Stage::attacking : Stage::over;
}

void MonsterTurn::startAssistAction() {
    mStage = Stage::assisting;
    if (mAssistKind == kTransforms) mAct.play(TurnAnim::kTransform);
    if (mAssistKind == kTransformsBack) mAct.play(TurnAnim::kTransformBack);
}

void MonsterTurn::updateAssistAction() {
    if (!mAct.isAnimOver()) return;
    // The exchange clears the assist before startAttacking is called, or the transformation would
    // start again. Kind 1 leaves isTransformed true, kind 2 leaves it false.
    mMonster.isTransformed = std::exchange(mAssistKind, kNoAssist) == kTransforms;
    mAct.play(MonsterAnim::kStand);
    startAttacking();
}

}  // namespace game
