/*
 * Plays appearances, summons and events before a turn from lists that update() works off by
 * stopwatches and animations. Starting a playback fills its list and sets the fight's process;
 * emptying the list lets hasMoreToShow become false, after which endWhenNothingMoves can end the
 * process once turns and effects are at rest. A summons hands its monsters to parseMonsterAppear,
 * so they take the same path as those that appear by themselves.
 */
#include "battle/playback/MonsterPhases.h"

#include <algorithm>
#include <cmath>

#include "battle/effects/FightEffects.h"
#include "battle/effects/Hits.h"
#include "battle/playback/MonsterAct.h"
#include "battle/playback/MonsterTurns.h"
#include "battle/roles/Fighters.h"
#include "social/chat/bubbles/ChatDialog.h"

namespace game {

namespace {

int birthAnimation(const MonsterAppearance& last) {
    return animationAtPost(last.sid, last.place.x, {MonsterAnim::kBorn, 46, 47});
}

int animationAfterBirth(int sid) {
    return sid == 1130 || sid == 1131 ? TurnAnim::kAfterBirth : MonsterAnim::kStand;
}

}  // namespace

MonsterPhases::MonsterPhases(MonsterTurns& turns)
    : mTurns(turns), mEffects(turns.effects), mFighters(mEffects.fighters()), mState(mFighters.field().state()) {}

bool MonsterPhases::isBusy() const {
    return mTurns.isBusy() || hasMoreToShow();
}

bool MonsterPhases::hasMoreToShow() const {
    return mTurns.isActing() || !mAppeared.empty() || !mSummons.empty() || !mPreEvents.empty();
}

// A playback that has begun goes on even when a death has reset the process: the server counts on its outcome.
void MonsterPhases::update() {
    // The appearance is updated before the summons, so monsters that a summons brings in this tick
    // get their first update in the next. The check for the end comes last, when the lists have
    // their new state.
    if (!mAppeared.empty()) updateMonsterAppear();
    if (!mSummons.empty()) updateBossCallUp();
    if (mPreEventTime.hasPassed(1000)) updateRolePreEvent();
    updateMonsterTurn();
    endWhenNothingMoves();
}

// ---- appearance

void MonsterPhases::parseMonsterAppear(const std::vector<MonsterAppearance>& appearances) {
    for (const MonsterAppearance& appearance : appearances) {
        mAppeared.push_back(appearance.uid);
        const Monster* monster = mFighters.monsters().addMonster(appearance);
        if (monster && monster->monsterClass == Monster::kBossClass) mState.listener.bossAppeared(appearance.uid);
    }
    mState.beginPlayback(FightProcess::appearance);
    setFocusAppear();
    // Monsters that could not be added are dropped, so the loop below can use each uid without a
    // check. If none is left, the playback ends in the same call that began it.
    std::erase_if(mAppeared, [&](int uid) { return !mFighters.getMonster(uid); });
    if (mAppeared.empty()) return mState.endPlayback();

    const Monster* focus = mFighters.getMonster(mFocus);
    // One choice holds for the whole group: the focused monster's kind decides whether there is a
    // birth, and the last appearance decides which animation is played.
    mIsBirth = focus && !appearances.empty() && MonsterConfig::shared().bornEffects[focus->sid()].eftExecute == 1;
    const int animation = mIsBirth ? birthAnimation(appearances.back()) : MonsterAnim::kStand;
    for (const int uid : mAppeared) mFighters.getMonster(uid)->setMonsterAnimType(animation);
}

// Picks the monster nearest to the own fighter by x alone. The focus stays -1 when the own fighter
// or the first monster isn't there.
void MonsterPhases::setFocusAppear() {
    mFocus = -1;
    if (mAppeared.empty()) return gameLog.debug("no monster appear");
    const PlayerFighter* own = mFighters.self();
    const Monster* nearest = mFighters.getMonster(mAppeared.front());
    if (!own || !nearest) return;
    const auto distance = [&](const Monster& to) { return std::abs(to.position().x - own->position().x); };
    for (const int uid : mAppeared) {
        const Monster* monster = mFighters.getMonster(uid);
        // With <= the later of two equally near monsters wins: for an own x of 100 and monsters at
        // 80 and 120, the one at 120 is taken.
        if (monster && distance(*monster) <= distance(*nearest)) nearest = monster;
    }
    mFocus = nearest->uid();
}

void MonsterPhases::updateMonsterAppear() {
    const Monster* focus = mFighters.getMonster(mFocus);
    if (!mAppearanceTime.isRunning()) {
        if (focus) mFighters.field().camera().moveCameraToPlayer(focus->position());
        mAppearanceTime.start();
    }
    // A birth lasts as long as the focused monster's animation and also ends if that monster is
    // gone. Without a birth, the time since the first update counts.
    if (mIsBirth ? !focus || focus->isAnimOver() : mAppearanceTime.hasReached(1600)) endAppearance();
}

void MonsterPhases::endAppearance() {
    mAppearanceTime.stop();
    const std::vector<int> appeared = std::exchange(mAppeared, {});
    if (!mIsBirth) return mState.endPlayback();
    // After a birth the process is not ended here. The list is already empty, so
    // endWhenNothingMoves ends it when nothing is busy any more.
    mEffects.cameraKeep().addCameraKeepInfo(mFocus);
    for (const int uid : appeared) {
        if (Monster* born = mFighters.getMonster(uid)) born->setMonsterAnimType(animationAfterBirth(born->sid()));
    }
}

// ---- summons and the monsters' turn

void MonsterPhases::addBossCallUp(Summons summons) {
    if (Monster* boss = mFighters.getMonster(summons.boss)) {
        if (!summons.line.empty()) boss->paintChatMessageDialog(summons.line, ChatDialogType::plain);
        // The boss is active while it summons, so updateMonsterTurn and the others that go by the
        // active monsters count it as part of the turn.
        boss->isActive = true;
        mTurns.active.addActiveMonster(summons.boss);
    }
    mSummons.push_back(std::move(summons));
    mSummonsTime.start();
    mState.beginPlayback(FightProcess::monsterTurn);
}

// The stopwatch tells two stages apart. While it runs, the boss has 2000 ms for its line, and then
// the summoning animation starts; once it is stopped, the end of that animation is awaited. If the
// boss is gone, both are skipped and its monsters appear at once.
void MonsterPhases::updateBossCallUp() {
    const Ref<Monster> boss = mFighters.getMonster(mSummons.front().boss);
    if (boss && mSummonsTime.isRunning()) {
        if (!mSummonsTime.hasReached(2000)) return;
        mSummonsTime.stop();
        return boss->setMonsterAnimType(TurnAnim::kSummon);
    }
    if (boss && !boss->isAnimOver()) return;

    const Summons summons = std::move(mSummons.front());
    mSummons.pop_front();
    parseMonsterAppear(summons.monsters);
    if (boss) {
        boss->setMonsterAnimType(MonsterAnim::kStand);
        boss->isActive = false;
    }
    mTurns.active.updateActiveMonster();
}

void MonsterPhases::updateMonsterTurn() {
    if (mState.process() != FightProcess::monsterTurn) return;
    mTurns.active.updateActiveMonster();
    // A summons still in the queue keeps the turn open even when no monster is active.
    if (mTurns.active.uids().empty() && mSummons.empty()) mState.endPlayback();
    mTurns.active.updateCameraToNearst();
}

// Monsters that act side by side share one process, so the end of one's attack can take away the camera's hold that
// another waits for. None may stay active because of that, since the next turn would wait for it, too.
void MonsterPhases::endWhenNothingMoves() {
    // This relies on the order of FightProcess: the processes from appearance onwards are ended
    // here. In an earlier one, monsters left active are still released, but the process is left
    // alone.
    const bool isOurs = mState.process() >= FightProcess::appearance;
    if (!isOurs && mTurns.active.uids().empty()) return;
    if (isBusy() || mState.isTransforming || (isOurs && mEffects.isBusy())) return;
    for (const int uid : mTurns.active.uids()) {
        if (Monster* monster = mFighters.getMonster(uid)) monster->isActive = false;
    }
    // The list is brought up to date after the loop, not while the loop walks over it.
    mTurns.active.updateActiveMonster();
    if (isOurs) mState.endPlayback();
}

// ---- before a turn

void MonsterPhases::startRolePreEvent(const std::vector<PreEvent>& events) {
    std::vector<PreEvent> toShow;
    for (const PreEvent& event : events) {
        if (!freesOwnButton(event)) toShow.push_back(event);
    }
    // none_of is also true for an empty list, so beyond this line both lists have a last element,
    // which the camera calls here and in updateRolePreEvent need.
    if (std::ranges::none_of(toShow, &PreEvent::isKnown)) return;

    const Role* last = mFighters.getRole(events.back().uid);
    if (last && !last->isOpponentHide()) mFighters.field().camera().moveCameraToPlayer(last->position());
    mPreEvents = std::move(toShow);
    mPreEventTime.start();
    mState.beginPlayback(FightProcess::preEvents);
}

// This is a test with an effect: when the own fighter's state 10 or 17 ends, the listener is told
// at once and the event is left out of the playback, even if nothing else remains to be shown.
bool MonsterPhases::freesOwnButton(const PreEvent& event) const {
    constexpr int kFlightCoolsDown = 10, kAssistantCoolsDown = 17;
    const PlayerFighter* own = mFighters.self();
    if (event.kind != PreEvent::kStateEnds || !own || event.uid != own->uid()) return false;
    if (event.value == kFlightCoolsDown) mState.listener.ownFlightCooledDown();
    if (event.value == kAssistantCoolsDown) mState.listener.ownAssistantCooledDown();
    return event.value == kFlightCoolsDown || event.value == kAssistantCoolsDown;
}

void MonsterPhases::updateRolePreEvent() {
    mPreEventTime.stop();
    const std::vector<PreEvent> events = std::exchange(mPreEvents, {});
    // The serial is the place in the list, and skipped events count: if the second of three is not
    // a harm, the third still gets serial 2.
    for (int serial = 0; serial < std::ssize(events); ++serial) {
        const auto& [uid, kind, value, hurtState] = events[serial];
        if (!mFighters.getRole(uid)) continue;
        if (kind == PreEvent::kStateEnds) mEffects.states().addAtkedRoleEft(uid, 0, 0, 0, {value});
        if (kind != PreEvent::kHarm) continue;
        if (value >= 0) {
            gameLog.debug("setRoleHurtState ===> sID = {}, isDead = {}, hurtValue = {}", uid, hurtState, value);
        }
        showHarm(mEffects, {.uid = uid, .hurtState = hurtState, .value = value}, serial);
    }
    mEffects.cameraKeep().addCameraKeepInfo(events.back().uid);
}

}  // namespace game
