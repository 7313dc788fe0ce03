/*
 * Plays a monster's skills and what it does to itself. A cast runs two strands side by side: the
 * monster's own animation, and phases that go from cast through prepare, process and result, as
 * far as the skill has them, to done. A skill without these effects goes through bare instead. The
 * process is handed over at the release, before effects and hits, and the hits are dealt on
 * reaching done. Rebirth, stances and leaving are each a single animation with a function called
 * at its end.
 */
#include <algorithm>
#include <functional>

#include "actors/tables/BulletBombConfig.h"
#include "actors/tables/MagicSkillConfig.h"
#include "battle/effects/FightSounds.h"
#include "battle/field/MapEffect.h"
#include "battle/playback/MonsterAttacks.h"
#include "battle/records/Stopwatch.h"
#include "battle/roles/Fighters.h"
#include "core/SearchPaths.h"

namespace game {

namespace {

const MagicSkill& magicSkillOf(const MonsterAct& act) {
    return MagicSkillConfig::shared().skills[act.orders.skill];
}

const Ref<Asprite>& magicSheet(const MonsterAct& act, const std::string& name) {
    const ResPath alsoThere("gfx/StateEffect");
    return act.field().sheet("gfx/Magic_Skill", name);
}

// The crater that the skill leaves; empty when it leaves none.
std::string_view craterOfSkill(const MonsterAct& act) {
    if (act.orders.hole.type == -1) return {};
    return BulletBombConfig::shared().getBombDataNameByHole(act.orders.hole.type);
}

void playSkillSound(bool hasOne, const std::string& name) {
    if (hasOne) playFightSound(name);
}

// A monster casts a skill. From the step at which its animation strikes, the effects of the skill are shown, as far as
// it has them: one on the monster, one on the way, and one on each target. Then come the hits.
class SkillCast : public MonsterStep {
  public:
    explicit SkillCast(MonsterAct& act) : MonsterStep(act), mSkill(magicSkillOf(act)), mSavedFace(mMonster.face()) {
        mAct.play(mSkill.selfAnimID);
        mTimer.start();
    }

    // The step lasts until both strands are over: the effects may outlive the animation, and the
    // animation may outlive the effects.
    bool update() override {
        if (mPhase == Phase::cast) {
            if (hasCast()) release();
        } else if (mPhase != Phase::done) {
            updateSkillEft();
        }
        // Before the release, the end of the animation must not count as the end of the gesture,
        // since hasCast may still be waiting for its time to pass.
        if (mPhase == Phase::cast) return true;
        // An animation that loops is a stance, in which the monster stays.
        if (mIsGesturing && mAct.isAnimOver()) {
            mIsGesturing = false;
            if (mMonster.isMonsterAnimEnd()) standAsBefore();
        }
        return mPhase != Phase::done || mIsGesturing;
    }

    void paint() override {
        for (MapEffect& effect : mShown) {
            effect.paint();
            // The position is worked out anew at each paint, which ties the effect to a point of
            // the view and not to mProcessPlace.
            if (mPhase == Phase::process && mSkill.proEftPos != 0) effect.actor().setPosition(viewToWindow({512, 384}));
        }
    }

  private:
    enum class Phase { cast, prepare, process, result, bare, done };

    // The end of the animation counts as well as its special frame, so an animation without such a
    // frame still releases the skill.
    bool hasCast() const {
        if (mMonster.isMonsterAnimEnd() || mMonster.isMonsAniSpecialFrame(mMonster.animation())) return true;
        // An animation that never ends is given the time to get to the step at which it strikes.
        return mAct.isAnimOver() && mTimer.hasPassed(5000);
    }

    void release() {
        // The same stopwatch later times the hold of the camera, and updateSkillEft takes a
        // running one for such a hold. Left running, it would freeze the prepare effect, and
        // endHold would deal the hits before that effect was over.
        mTimer.stop();
        const int skill = mAct.orders.skill;
        if (skill == 1255 || skill == 1401 || skill == 1411) mAct.field().camera().shakeCamera(4, 8, ShakeAxes::both);
        mAct.handOver(FightProcess::monsterSkill);
        if (mSkill.isPreEft) return addSkillPrepareEft();
        if (mSkill.isProEft || mSkill.isEndEft) return afterPreparing();
        mPhase = Phase::bare;
        moveCameraSkillAtk();
    }

    void afterPreparing() {
        // A skill with nothing but a prepare effect hits as soon as that is over, without a move
        // of the camera.
        if (!mSkill.isProEft && !mSkill.isEndEft) return hit();
        moveCameraSkillAtk();
        if (mSkill.isProEft) {
            mPhase = Phase::process;
            // The place is fixed before the hold, so the effect appears there even if the target
            // moves or goes away in the meantime. Without a target it is the monster's own place.
            mProcessPlace = (mAct.target() ? *mAct.target() : mMonster).position();
        } else {
            addAllSkillResultEft();
        }
    }

    // The next effect waits a second for the camera to get there.
    void moveCameraSkillAtk() {
        const Role* target = mAct.target();
        if (target && !target->isHidden()) {
            mAct.field().camera().moveCameraCenterToByTime(target->position(), kMonsterGlide);
        }
        mTimer.start();
    }

    // While the stopwatch runs, the effects are not updated, so result effects added at the start
    // of a hold stay at their first step until it ends. After that, a phase is over when its last
    // effect is gone.
    void updateSkillEft() {
        if (mTimer.isRunning()) {
            if (mTimer.hasReached(1000)) endHold();
            return;
        }
        for (MapEffect& effect : mShown) effect.update();
        std::erase_if(mShown, std::mem_fn(&MapEffect::isOver));
        if (!mShown.empty()) return;
        if (mPhase == Phase::prepare) return afterPreparing();
        if (mPhase == Phase::process) return mSkill.isEndEft ? addAllSkillResultEft() : hit();
        // Just the result phase gets here, as bare ends in endHold. If no target was found,
        // nothing was shown, and this is reached at the next update without a running hold.
        mAct.field().cutCrater(craterOfSkill(mAct), mAct.orders.hole.place);
        hit();
        if (mSkill.isSelfDisappear) mAct.leaveBattle();
    }

    void endHold() {
        mTimer.stop();
        if (mPhase == Phase::process) return addSkillProcessEft();
        if (mPhase == Phase::result) return playSkillSound(mSkill.isEndSound, mSkill.endSoundRes);
        // The phase left over is bare: with no effects to wait for, the hits come right after the
        // hold.
        hit();
        standAsBefore();
        if (mAct.orders.skill == 1222) mAct.lookAtOwnPlayer();
    }

    void addSkillPrepareEft() {
        mPhase = Phase::prepare;
        MapEffect& effect = show(mSkill.preEftResName, mSkill.preEftAnimID, mMonster.position());
        effect.actor().setPose(poseFacing(mMonster.face()));
        effect.actor().setVisible(!mMonster.isHidden());
        playSkillSound(mSkill.isPreSound, mSkill.preSoundRes);
    }

    void addSkillProcessEft() {
        show(mSkill.proEftResName, mSkill.proEftAnimID, mProcessPlace).actor().setVisible(!mMonster.isHidden());
        playSkillSound(mSkill.isProSound, mSkill.proSoundRes);
    }

    void addAllSkillResultEft() {
        mPhase = Phase::result;
        for (const Hit& hit : mAct.orders.hits) {
            const Role* target = mAct.fighters().getRole(hit.uid);
            if (!target) continue;
            // The target is looked up by uid each time, since it may have left the battle while
            // the effect runs. The effect is held in mShown, so the captured step outlives it.
            show(mSkill.endEftResName, mSkill.endEftAnimID, target->position()).follow([this, uid = hit.uid] {
                const Role* still = mAct.fighters().getRole(uid);
                return still ? std::optional(still->position()) : std::nullopt;
            });
        }
    }

    // The reference is good until the next call, since adding to mShown can move its elements.
    // Callers set up an effect before they show another.
    MapEffect& show(const std::string& sheet, int animation, Point place) {
        const EffectStyle style{.animation = animation, .order = kMonsterEffectOrder};
        return mShown.emplace_back(mAct.field(), magicSheet(mAct, sheet), place, style);
    }

    void hit() {
        mPhase = Phase::done;
        mAct.addAllPlayerHurt();
    }

    void standAsBefore() {
        mMonster.setMonsterFace(mSavedFace);
        mAct.stand();
    }

    const MagicSkill mSkill;
    const Face mSavedFace;
    Phase mPhase = Phase::cast;
    bool mIsGesturing = true;
    Stopwatch mTimer;
    Point mProcessPlace;
    std::vector<MapEffect> mShown;
};

// The animation is a template argument because an Ending is a plain function pointer and can't
// carry a value of its own.
template <int Animation>
void holdStance(MonsterAct& act) {
    act.play(Animation);
}

}  // namespace

void MonsterSkill::loadSkillEft(MonsterAct& act) {
    // Asking for the sheet is what loads it; the count of steps only decides whether a missing one
    // is logged.
    const auto load = [&](bool hasEffect, const std::string& name, std::string_view which) {
        if (hasEffect && magicSheet(act, name)->stepCount(0) == 0) {
            gameLog.debug("has no {}-skill resource:{}", which, act.orders.skill);
        }
    };
    const MagicSkill& skill = magicSkillOf(act);
    load(skill.isPreEft, skill.preEftResName, "pre");
    load(skill.isProEft, skill.proEftResName, "process");
    load(skill.isEndEft, skill.endEftResName, "result");
    load(skill.isSkillAppEft == 1, skill.skillAppEftName, "appear");
    if (skill.isPreSound) loadFightSound(skill.preSoundRes);
    if (skill.isProSound) loadFightSound(skill.proSoundRes);
    if (skill.isEndSound) loadFightSound(skill.endSoundRes);
    act.field().loadCrater(craterOfSkill(act));
}

MonsterStepPtr MonsterSkill::cast(MonsterAct& act) {
    constexpr int kNoAnimation = 100;
    // With selfAnimID 100 there is no step: neither effects nor sounds are played, the hits are
    // dealt at once, and the null result ends the attack.
    if (magicSkillOf(act).selfAnimID != kNoAnimation) return std::make_unique<SkillCast>(act);
    act.handOver(FightProcess::monsterSkill);
    act.addAllPlayerHurt();
    return nullptr;
}

MonsterStepPtr MonsterSkill::rebirth(MonsterAct& act) {
    act.monster.isTransformed = false;
    return std::make_unique<Gesture>(act, MonsterAnim::kBorn, [](MonsterAct& ended) {
        ended.stand();
        ended.keepCamera();
        ended.addAllPlayerHurt();
    });
}

// The monster's first hit only names the stance that it takes.
MonsterStepPtr MonsterSkill::changeStance(MonsterAct& act) {
    act.dropHits();
    // front() needs at least one hit in the orders, which holds because MonsterTurn starts this
    // kind only while hits are left. A state other than these three gives no step, so the attack
    // is over at once.
    switch (act.orders.hits.front().passiveState) {
        case 110:
            return std::make_unique<Gesture>(act, TurnAnim::kTakeFirstStance, holdStance<TurnAnim::kFirstStance>);
        case 111:
            return std::make_unique<Gesture>(act, TurnAnim::kTakeSecondStance, holdStance<TurnAnim::kSecondStance>);
        case 114:
            return std::make_unique<Gesture>(act, TurnAnim::kDropStance, holdStance<MonsterAnim::kStand>);
        default:
            return nullptr;
    }
}

MonsterStepPtr MonsterSkill::leave(MonsterAct& act) {
    return std::make_unique<Gesture>(act, TurnAnim::kLeave, [](MonsterAct& ended) {
        // The hits are dealt while the monster is still in the battle.
        ended.addAllPlayerHurt();
        ended.leaveBattle();
    });
}

}  // namespace game
