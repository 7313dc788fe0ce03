#include "battle/playback/PetActions.h"

#include <utility>

#include "battle/effects/FightEffects.h"
#include "battle/effects/Hits.h"
#include "battle/playback/BulletManage.h"
#include "battle/roles/PetAction.h"
#include "items/pets/PetTables.h"

namespace game {

// The hits of one attack of a pet. Each is applied once, also when the pet isn't there to show it: the server has
// counted them.
class PetResults {
  public:
    PetResults(FightEffects& effects, PetAttack attack) : mEffects(effects), mUnplaced(std::move(attack.hits)) {
        const auto* skill = PetTables::shared().findPetInitiativeSkillWithSkillSid(attack.skill);
        mSkillAttacks = skill && skill->skillType == 1;
        for (const Hit& hit : mUnplaced) loadHit(effects, hit);
    }

    bool skillAttacks() const { return mSkillAttacks; }

    // Both give the first target, or null when they had nothing to show.
    const Role* showHurts() {
        for (Hit& hit : std::exchange(mUnplaced, {})) {
            if (!mEffects.fighters().getRole(hit.uid)) {
                gameLog.debug("the pet's target {} has left", hit.uid);
                continue;
            }
            placeTarget(mEffects, hit);
            (hit.value < 0 ? mHeals : mHurts).push_back(std::move(hit));
        }
        return show(std::exchange(mHurts, {}));
    }
    const Role* showHeals() { return show(std::exchange(mHeals, {})); }
    void showRest() {
        showHurts();
        showHeals();
    }

  private:
    const Role* show(const std::vector<Hit>& hits) {
        const Role* first = nullptr;
        for (const Hit& hit : hits) {
            applyPetHit(mEffects, hit, mSkillAttacks);
            if (!first) first = mEffects.fighters().getRole(hit.uid);
        }
        return first;
    }

    FightEffects& mEffects;
    std::vector<Hit> mUnplaced, mHurts, mHeals;
    bool mSkillAttacks = false;
};

namespace {

void endTurn(FightState& state) {
    state.endPlayback();
    // Monsters that act beside the one that has shot go on.
    if (state.process() == FightProcess::shot) state.setProcess(FightProcess::monsterTurn);
    state.listener.shotEnded();
}

void lookAt(const Role& role) {
    role.field().camera().moveCameraToPlayer(role.position());
}

// Ends the turn after a shot that no pet follows.
class PetActionNull : public RoleAction {
    void onActionEndCallback(Role& role) override { endTurn(role.field().state()); }
};

// Ends the turn after a monster's shot, a tick later than PetActionNull.
class MonsterActionEndBullet : public PetActionNull {
    void startAction(Role&) override {}
};

// Servers count a 56 for each miss, also when other attacks of the pet follow.
class PetActionMissAtk : public PetAction {
  public:
    PetActionMissAtk(FightState& state, bool endsTurn) : mEndsTurn(endsTurn) {
        if (!endsTurn) state.oweCompletion();
    }

  private:
    void startPetAction() override {
        playPetAnimation(PetAniIdentity::missAttack, slot(this, [this] { end(); }));
        lookAt(master());
    }
    void onActionEndCallback(Role& role) override {
        FightState& state = role.field().state();
        mEndsTurn ? endTurn(state) : state.sendAttackOnceComplete();
    }

    const bool mEndsTurn;
};

class PetActionAttack : public PetAction {
  public:
    PetActionAttack(std::shared_ptr<PetResults> results, bool endsTurn)
        : mResults(std::move(results)), mEndsTurn(endsTurn) {}

  private:
    static constexpr int kGlideMilliseconds = 600, kLookMilliseconds = 1600;

    void startPetAction() override {
        loopPetAnimation(PetAniIdentity::standby);
        lookAt(master());
        appendPauseEvent(kGlideMilliseconds, slot<&PetActionAttack::useSkill>(this));
    }
    void useSkill() {
        playPetAnimation(mResults->skillAttacks() ? PetAniIdentity::preAttack : PetAniIdentity::addBuff,
                         slot<&PetActionAttack::hurt>(this));
    }
    void hurt() { watch(mResults->showHurts(), slot<&PetActionAttack::heal>(this)); }
    void heal() {
        watch(mResults->showHeals(), slot(this, [this] { end(); }));
    }
    void watch(const Role* target, Callback<> then) {
        if (!target) return then();
        lookAt(*target);
        appendPauseEvent(kLookMilliseconds, std::move(then));
    }

    void onActionEndCallback(Role& role) override {
        mResults->showRest();
        if (mEndsTurn) endTurn(role.field().state());
    }

    const std::shared_ptr<PetResults> mResults;
    const bool mEndsTurn;
};

}  // namespace

void PetActions::appendAfterShot(int uid, std::vector<PetAttack> attacks) {
    if (attacks.empty()) append(uid, make<PetActionNull>());
    FightEffects& effects = mBullets.effects();
    for (PetAttack& attack : attacks) {
        const bool endsTurn = &attack == &attacks.front();
        if (attack.hits.empty()) {
            append(uid, make<PetActionMissAtk>(effects.fighters().field().state(), endsTurn));
        } else {
            const auto results = std::make_shared<PetResults>(effects, std::move(attack));
            append(uid, make<PetActionAttack>(results, endsTurn), results);
        }
    }
}

void PetActions::appendEndBullet(int uid) {
    append(uid, make<MonsterActionEndBullet>());
}

void PetActions::append(int uid, Ref<RoleAction> action, std::shared_ptr<PetResults> results) {
    action->waitForBulletEnd();
    mQueued.push_back({action.get(), std::move(results)});
    if (Role* role = mBullets.effects().fighters().getRole(uid)) role->actions().appendAction(std::move(action));
}

void PetActions::update() {
    if (mQueued.empty() || mBullets.isPlaying()) return;
    std::erase_if(mQueued, [](const Queued& queued) {
        if (queued.action) return false;
        if (queued.results) queued.results->showRest();
        return true;
    });
    // An action that has run to its end has told the server by itself, and nothing is owed any more.
    FightState& state = mBullets.effects().fighters().field().state();
    const bool isShotOwed = state.process() == FightProcess::shot || state.process() == FightProcess::idle;
    if (mQueued.empty() && isShotOwed && state.owesCompletion()) endTurn(state);
}

}  // namespace game
