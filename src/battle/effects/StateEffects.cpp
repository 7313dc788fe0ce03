/*
 * Carries the state changes of hits from a queue through their animations to the fighters.
 * addAtkedRoleEft() only queues; update() hands the entries to take(), which applies a state at
 * once or puts an effect into mAppearing or mDisappearing. When such an effect ends, step() calls
 * handleAppendEft() or removeRoleState() with its id. Effects in mPassive are mere decoration and
 * change nothing at their end. Last in the tick, keepCameraWhenDone() passes the fighter touched
 * last to CameraKeep, once no appearing effect or transformation is left to wait for.
 */
#include "battle/effects/StateEffects.h"

#include <algorithm>
#include <utility>

#include "actors/tables/MagicSkillConfig.h"
#include "battle/effects/CameraKeep.h"
#include "battle/effects/FightSounds.h"
#include "battle/roles/Fighters.h"

namespace game {

namespace {

constexpr int kOnFighterOrder = 110, kShootEffectOrder = 10000;

// What a state does to a monster, besides its icon or effect. `show`: a transformation, for which the fight may wait.
struct MonsterChange {
    enum Show { none, aside, wholeFight };

    int state, animation;
    std::optional<bool> isTransformed = {};
    Show show = none;
};

constexpr int kSplitting = 113, kStatesAfterSplitting[] = {116, 117, 118};
// An empty isTransformed leaves the monster's flag as it is, as for 108. With the show `aside` the
// monster has its change show, but the fight's isTransforming isn't set.
constexpr MonsterChange kMonsterChanges[] = {
    {101, 17, false, MonsterChange::wholeFight},
    {102, 17, false, MonsterChange::wholeFight},
    {108, 43},
    {109, 17, false, MonsterChange::wholeFight},
    {110, 37},
    {111, 38},
    {kSplitting, 17, {}, MonsterChange::aside},
    {114, 1},
    {119, 1, false},
    {120, 17, false, MonsterChange::wholeFight},
    {121, 59, true, MonsterChange::wholeFight},
    {129, 38, true},
    {133, 17, false, MonsterChange::wholeFight},
    {137, 1, false},
};

const StateEffect& stateRow(int state) {
    return StateEffectConfig::shared().states[state];
}

}  // namespace

StateEffects::~StateEffects() {
    // These actors hang directly in the field's layer, which outlives this object and would go on
    // holding them.
    for (const auto& effect : mShootEffects) effect->remove();
}

FightState& StateEffects::fight() const {
    return mFighters.field().state();
}

const Ref<Asprite>& StateEffects::stateSheet(const std::string& name) const {
    return mFighters.field().sheet("gfx/StateEffect", name);
}

void StateEffects::load(int state) {
    // A hit uses 0 for no state, so there is no row to read for it.
    if (state == 0) return;
    const StateEffect& row = stateRow(state);
    if (row.isAppear) stateSheet(row.appearResName);
    if (row.isAppearSound) loadFightSound(row.appearSoundRes);
    if (row.isDisappear) stateSheet(row.disappearResName);
    if (row.isDisappearSound) loadFightSound(row.disappearSoundRes);
    if (row.isPassiveEft) stateSheet(row.passiveEftRes);
    if (row.isHaveShootEft) stateSheet(row.shootEft);
    if (!row.spriteResName.empty()) stateSheet(row.spriteResName);
}

// ---- what a hit brings

void StateEffects::addAtkedRoleEft(int uid, int activeState, int passiveState, int skill,
                                   std::vector<int> removedStates) {
    mAttacked.push_back({uid, activeState, passiveState, skill, std::move(removedStates)});
}

void StateEffects::noteAbsentTarget(int uid) {
    // An entry without states is enough: take() notes the uid before it finds that the fighter is
    // missing. If hits are already queued, they do the same, and none is needed.
    if (mAttacked.empty()) addAtkedRoleEft(uid, 0, 0, 0, {});
}

void StateEffects::take(const Attacked& attacked) {
    const int uid = attacked.uid;
    // This must come before the check for the role, or an absent target would never start the hold
    // of the camera.
    noteLastTouched(uid);
    if (!mFighters.getRole(uid)) return;

    // Removals come before arrivals. A state without a disappear effect that is both removed and
    // brought by one hit is thus there afterwards.
    for (const int state : attacked.removedStates) takeAway(state, uid);
    if (fight().process() == FightProcess::monsterSkill) {
        bringBySkill(attacked);
    } else if (attacked.activeState != 0) {
        bringState(attacked.activeState, uid);
    }
    if (const int state = attacked.passiveState; state != 0) {
        const StateEffect& row = stateRow(state);
        if (row.isPassiveEft) show(mPassive, uid, state, stateSheet(row.passiveEftRes), row.passiveEftAnim);
        bringState(state, uid);
    }
}

void StateEffects::takeAway(int state, int uid) {
    const StateEffect& row = stateRow(state);
    // Without an effect the state ends now; otherwise update() ends it when the effect in
    // mDisappearing is over.
    if (!row.isDisappear) return removeRoleState(uid, state);
    show(mDisappearing, uid, state, stateSheet(row.disappearResName), row.disappearResAnimID);
    if (row.isDisappearSound) playFightSound(row.disappearSoundRes);
}

void StateEffects::bringBySkill(const Attacked& attacked) {
    // Skills up to 100 bring no active state here, even if the hit names one; the passive state is
    // still handled by take().
    if (attacked.skill <= 100) return;
    const MagicSkill& skill = MagicSkillConfig::shared().skills[attacked.skill];
    if (skill.isSkillAppEft == 0) {
        handleAppendEft(attacked.activeState, attacked.uid);
    } else if (skill.isSkillAppEft == 1) {
        // At the end of this effect comes the state that has the skill's own number.
        const Ref<Asprite>& sheet = mFighters.field().sheet("gfx/Magic_Skill", skill.skillAppEftName);
        // The skill number is stored where a state number usually stands. Skill 121 with such an
        // effect therefore ends in handleAppendEft(121), which gives a monster animation 59 and
        // sets isTransformed. The hit's activeState plays no part in this case.
        show(mAppearing, attacked.uid, attacked.skill, sheet, skill.skillAppAnimID);
    }
}

void StateEffects::bringState(int state, int uid) {
    const StateEffect& row = stateRow(state);
    if (!row.isAppear) return handleAppendEft(state, uid);
    addAppearProEft(state, uid);
    if (row.isAppearSound) playFightSound(row.appearSoundRes);
}

// ---- states

void StateEffects::handleAppendEft(int state, int uid) {
    Role* role = mFighters.getRole(uid);
    if (!role || state == 0) return;
    // Only states with a keepType above 0 are entered on the role. The changes below happen for
    // the others too.
    if (stateRow(state).keepType > 0) role->addFightRoleEftState(state);
    if (state == kAngleLocked && role == mFighters.self()) fight().listener.ownAngleLocked(true);
    if (state == kHidden) role->setIsCorbet(true);
    if (Monster* monster = mFighters.getMonster(uid)) change(*monster, state);
}

void StateEffects::change(Monster& monster, int state) {
    const auto change = std::ranges::find(kMonsterChanges, state, &MonsterChange::state);
    if (change == std::end(kMonsterChanges)) return;

    // A transformation begins with an animation of the old shape. Its end turns isTransformed over.
    const bool hasShow = change->show != MonsterChange::none;
    // The order matters around the flag. For state 121, animation 59 is set before isTransformed
    // becomes true. For state 119, which has no show, the flag becomes false first and animation 1
    // is set after it, for the new shape.
    if (hasShow) monster.setMonsterAnimType(change->animation);
    monster.isTransformed = change->isTransformed.value_or(monster.isTransformed);
    hasShow ? monster.startChangeShow() : monster.setMonsterAnimType(change->animation);

    if (change->show == MonsterChange::wholeFight) {
        monster.isActive = true;
        // While this is set, keepCameraWhenDone() holds back, so the process doesn't end in the
        // middle of the show.
        fight().isTransforming = true;
    }
    if (state != kSplitting) return;
    // The parts are entered directly and not by handleAppendEft(), so they start no further
    // monster change.
    for (const int part : kStatesAfterSplitting) {
        monster.addFightRoleEftState(part);
        monster.states().setStateEftAnim(part, stateRow(part).spriteAnimID);
    }
}

void StateEffects::removeRoleState(int uid, int state) {
    Role* role = mFighters.getRole(uid);
    if (!role) return;
    if (state == kHidden) return role->setIsCorbet(false);
    role->removeFightRoleEftState(state);
    if (state == kAngleLocked && role == mFighters.self()) fight().listener.ownAngleLocked(false);
}

// ---- animations

void StateEffects::addAppearProEft(int state, int uid) {
    const StateEffect& row = stateRow(state);
    show(mAppearing, uid, state, stateSheet(row.appearResName), row.appearResAnimID);
}

void StateEffects::show(Showings& list, int uid, int id, const Ref<Asprite>& sheet, int animation) {
    const Role* role = mFighters.getRole(uid);
    if (!role) return;
    // The same effect on the same fighter starts over instead of running twice. The dropped one
    // never reaches its end, so its state comes only once, with the new one.
    std::erase_if(list, [&](const Showing& running) { return running.uid == uid && running.id == id; });
    MapEffect effect(mFighters.field(), sheet, role->position(), {.animation = animation, .order = kOnFighterOrder});
    // Decided once, at the start. A hidden fighter gets an entry all the same, because the end of
    // the effect brings or removes the state.
    effect.actor().setVisible(!role->isHidden());
    list.push_back({uid, id, std::move(effect)});
}

void StateEffects::addPlayerShootEft(int state) {
    const StateEffect& row = stateRow(state);
    if (row.shootEft.empty()) return;
    const auto effect = make<Actor>(stateSheet(row.shootEft), row.shootEftAnim);
    effect->setPoseScale(row.shootEftAnimScale);
    mFighters.field().layer().add(effect, {.at = viewToWindow({512, 384}), .order = kShootEffectOrder});
    mShootEffects.push_back(effect);
}

template <class Then>
void StateEffects::step(Showings& list, Then then) {
    // `then` runs while the list is being erased from, so it must neither add to this list nor
    // remove from it.
    std::erase_if(list, [&](Showing& showing) {
        showing.effect.update();
        if (!showing.effect.isOver()) return false;
        then(showing.uid, showing.id);
        return true;
    });
}

void StateEffects::update() {
    std::erase_if(mShootEffects, [](const Ref<Actor>& effect) {
        effect->updateAnimation();
        if (!effect->isAnimOver()) return false;
        effect->remove();
        return true;
    });
    // The queue is emptied before the entries are worked through. Effects that begin here get
    // their first update in the same tick, in the steps below.
    for (const Attacked& attacked : std::exchange(mAttacked, {})) take(attacked);
    step(mAppearing, [this](int uid, int state) {
        handleAppendEft(state, uid);
        // An appearing effect may end long after its hit; the camera is to rest on the fighter
        // whose state came last.
        noteLastTouched(uid);
    });
    step(mDisappearing, [this](int uid, int state) { removeRoleState(uid, state); });
    step(mPassive, [](int, int) {});
    keepCameraWhenDone();
}

void StateEffects::noteLastTouched(int uid) {
    if (endsWithItsHits(fight().process())) mToKeepCameraOn = uid;
}

void StateEffects::keepCameraWhenDone() {
    // A uid noted in an earlier process is dropped here, so that it can't start a hold in a later
    // one.
    if (!endsWithItsHits(fight().process())) mToKeepCameraOn.reset();
    // Disappearing and passive effects aren't waited for.
    if (!mToKeepCameraOn || !mAppearing.empty() || fight().isTransforming) return;
    // The exchange clears the note, so one series of hits starts one hold.
    mCameraKeep.addCameraKeepInfo(*std::exchange(mToKeepCameraOn, std::nullopt));
}

void StateEffects::paint() {
    for (Showings* list : {&mAppearing, &mDisappearing, &mPassive}) {
        for (Showing& showing : *list) {
            // Effects follow a moving fighter. If he has left, the effect plays on at its last
            // place.
            if (const Role* role = mFighters.getRole(showing.uid)) showing.effect.moveTo(role->position());
            showing.effect.paint();
        }
    }
}

}  // namespace game
