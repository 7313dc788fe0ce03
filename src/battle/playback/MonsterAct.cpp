/*
 * Carries out what the moves and attacks ask of one monster: it hands out the ordered hits, steers
 * animation and face, moves the body and tells the fight when the monster is done. One index into
 * the orders marks the next hit, and both the target and the number of hits left follow from it.
 * Each newly started animation allows one more strike.
 */
#include "battle/playback/MonsterAct.h"

#include <algorithm>
#include <cmath>

#include "battle/effects/FightEffects.h"
#include "battle/effects/Hits.h"
#include "battle/playback/MonsterTurns.h"
#include "battle/roles/Fighters.h"

namespace game {

int animationAtPost(int sid, float x, const std::array<int, 3>& byPost) {
    if ((sid != 1114 && sid != 1120) || x == 1610) return byPost[0];
    return byPost[x == 1611 ? 1 : 2];
}

float stepTowards(float from, float goal, float step) {
    // From 10 towards 100 by 15 gives 25, and from 90 it gives 100 itself. The step must not be
    // negative, or the bounds of clamp would be reversed.
    return std::clamp(goal, from - step, from + step);
}

StraightWay::StraightWay(Point from, Point to, float speed) : mGoal(to) {
    constexpr float kLeastClimb = 5;
    const float slope = std::atan2(std::abs(to.y - from.y), std::abs(to.x - from.x));
    // The speed is split along the slope: for 300 across and 400 down at speed 30 the parts are 18
    // and 24. The vertical part is at least 5, so that a nearly level way still closes its height.
    // abs is needed because rounding can bring the cosine of an upright way just below zero.
    mSpeed = {std::abs(speed * std::cos(slope)), std::max(speed * std::sin(slope), kLeastClimb)};
}

Point StraightWay::updateMoveByLine(Point from) const {
    const Point left = mGoal - from;
    // Each coordinate moves alone and takes the goal's exact value once it is near enough, which
    // endsAt relies on. One may arrive before the other.
    return {mSpeed.x >= std::trunc(std::abs(left.x)) ? mGoal.x : from.x + std::copysign(mSpeed.x, left.x),
            mSpeed.y > std::trunc(std::abs(left.y)) ? mGoal.y : from.y + std::copysign(mSpeed.y, left.y)};
}

MonsterAct::MonsterAct(MonsterTurns& all, Monster& actor, MonsterOrders given)
    : turns(all), monster(actor), orders(std::move(given)), mHeld(&actor) {}

Fighters& MonsterAct::fighters() const {
    return turns.effects.fighters();
}

void MonsterAct::lookAtOwnPlayer() const {
    if (const Role* own = fighters().self()) field().camera().moveCameraCenterToByTime(own->position(), kMonsterGlide);
}

const Role* MonsterAct::target() const {
    return hitsLeft() > 0 ? fighters().getRole(orders.hits[mNextHit].uid) : nullptr;
}

void MonsterAct::addOnePlayerHurt() {
    // The hit is used up even when its fighter has left, so loops over the hits always come to an
    // end.
    if (hitsLeft() > 0) applyMonsterHit(turns.effects, orders.hits[mNextHit++], monster.uid(), orders.skill);
}

void MonsterAct::addAllPlayerHurt() {
    FightState& state = field().state();
    const bool waitsForHits = state.process() == FightProcess::monsterSkill || state.process() == FightProcess::venom;
    // Checked before the hits are dealt, so only a call that finds none left ends the playback
    // here.
    if (hitsLeft() == 0 && waitsForHits) {
        monster.isActive = false;
        state.endPlayback();
    }
    while (hitsLeft() > 0) addOnePlayerHurt();
}

void MonsterAct::play(int animation) {
    monster.setMonsterAnim(animation);
    mHasStruck = false;
}

void MonsterAct::playUnlessPlaying(int animation) {
    if (monster.animation() != animation) play(animation);
}

void MonsterAct::stand() {
    if (!monster.isShownDead() && !monster.isChanging()) playUnlessPlaying(MonsterAnim::kStand);
}

bool MonsterAct::strikesNow(int animation) {
    if (mHasStruck) return false;
    // The result is stored as well as returned, which keeps later calls false until play clears
    // it.
    return mHasStruck = isAnimOver() || monster.isMonsAniSpecialFrame(animation);
}

void MonsterAct::setMonsterFaceToPlayer() {
    const Role* victim = target();
    if (victim) monster.setMonsterFace(victim->position().x < monster.position().x ? Face::left : Face::right);
}

void MonsterAct::faceTowards(float x) {
    if (x != monster.position().x) monster.setMonsterFace(x < monster.position().x ? Face::left : Face::right);
}

void MonsterAct::takeNewFace() {
    if (monster.newFace) monster.setMonsterFace(*monster.newFace);
    monster.newFace.reset();
}

bool MonsterAct::stepAlongGround(float x, float step) {
    const TerrainMask& mask = field().mask();
    Point place{stepTowards(monster.position().x, x, step), monster.position().y};
    const int lowest = static_cast<int>(place.y) + Role::kStepHeight;
    // Searches upwards from one step height below to one above, and takes the lowest free place,
    // so the monster follows slopes both ways. If none is free, it keeps its height but still
    // moves along x.
    for (int y = std::min(lowest, mask.height()); y >= lowest - 2 * Role::kStepHeight; --y) {
        if (!mask.isFree({place.x, static_cast<float>(y)})) continue;
        place.y = static_cast<float>(y);
        break;
    }
    monster.setMonsterPos(place);
    monster.autoRotate();
    return place.x == x;
}

void MonsterAct::handOver(FightProcess process) {
    // The monster is made inactive before the active one is chosen anew.
    monster.isActive = false;
    turns.active.updateActiveMonster();
    field().state().setProcess(process);
}

void MonsterAct::keepCamera() {
    // A hold that begins after the playback's end would end the next playback.
    if (field().state().process() == FightProcess::idle) return;
    mKeepsCamera = true;
    turns.effects.cameraKeep().addCameraKeepInfo(monster.uid());
}

void MonsterAct::leaveBattle() {
    // mHeld keeps the monster alive after its removal, so a step that is still running may go on
    // using it.
    fighters().monsters().removeMonster(monster.uid());
    turns.active.updateActiveMonster();
}

}  // namespace game
