/*
 * Turns accepted uses of skills and cards into changes of fighters, effects and controls. For a
 * skill the targets come first, then the user. For a card it is the user, then those who become
 * visible, then the hits. The controls are told last in both cases, even if the user has no
 * fighter here.
 */
#include "battle/fight/UsesOfSkills.h"

#include "actors/players/SkillManage.h"
#include "battle/effects/Hits.h"
#include "battle/fight/Fight.h"
#include "battle/records/SkillUse.h"

namespace game {

namespace {

void spendRage(PlayerFighter& player) {
    player.removePlayerAngryEft();
    player.setPowerValue(0);
}

// A player of the own side only turns pale: his name, bar and states stay.
void hideBySkill(PlayerFighter& player) {
    const bool isOfOwnSide = player.isSelf() || player.type() == PlayerType::teammate;
    if (!isOfOwnSide) player.setIsCorbet(true);
    // Others vanish wholly at 0, while the own side can still see its player at 60.
    player.setFightOpacity(isOfOwnSide ? 60 : 0);
}

void showAgain(PlayerFighter& player) {
    player.removeFightRoleEftState(StateEffects::kHidden);
    player.setIsCorbet(false);
}

void showOwnUse(PlayerFighter& user) {
    if (user.isSelf() && !user.isDead()) user.setFightAnim(FightAnim::useCard);
}

void applyToTarget(Fight& fight, const SkillUse& use, PlayerFighter& target) {
    if (use.skill == SkillUse::kCure || use.skill == SkillUse::kCureTeam) {
        fight.effects.numbers().addBloodAdd(target.uid(), use.amount);
    } else if (use.skill == SkillUse::kAnger) {
        target.setPowerValue(use.amount);
    } else {
        // Any skill that is neither a cure nor anger hides the targets it names.
        hideBySkill(target);
    }
}

void applyToUser(Fight& fight, const CardUse& use, PlayerFighter& user) {
    user.updateRoleSp(use.sp);
    user.setPowerValue(use.power);
    if (use.type == CardUse::kTeleport) {
        fight.field.camera().moveCameraCenterToByTime(use.place, 600);
        fight.bullets.teleport(use.uid, use.place);
    }
    if (use.type == CardUse::kRage) spendRage(user);
    // A value of 0 leaves the user visible.
    if (use.type == CardUse::kHide && use.value != 0) user.setIsCorbet(true);
    if (use.type == CardUse::kFly && user.isSelf()) fight.controls.setFlyAngleVisible(true, use.value);
}

// A card moves and heals only players, and only they take critical hits from it.
void applyCardHit(Fight& fight, int type, Hit hit) {
    constexpr int kLyingLow = 11;  // a state
    PlayerFighter* player = fight.fighters.getPlayer(hit.uid);
    if (player) {
        player->setTargetPos(hit.place);
        // A negative value heals, and healing doesn't expose anybody.
        if (type == CardUse::kExposingAttack && hit.value >= 0) {
            if (player->isHidden()) showAgain(*player);
            player->removeFightRoleEftState(kLyingLow);
        }
    } else {
        hit.critical = 0;
    }
    // A hit of 120 is shown on players and monsters alike, one of -50 only on a player.
    if (player || hit.value >= 0) showHarm(fight.effects, hit, 0);
}

}  // namespace

void applySkillUse(Fight& fight, const SkillUse& use) {
    for (const int uid : use.targets) {
        if (PlayerFighter* target = fight.fighters.getPlayer(uid)) applyToTarget(fight, use, *target);
    }
    if (PlayerFighter* user = fight.fighters.getPlayer(use.uid)) {
        const bool flies = use.skill == SkillUse::kFly || use.skill == SkillUse::kCarriedFly;
        if (flies && user->isSelf()) fight.controls.setFlyAngleVisible(true);
        if (use.skill == SkillUse::kRage) spendRage(*user);
        // The rest is worked out here, for the own player only: with 100 sp and a cost of 30 he
        // keeps 70. A card's use brings the new sp with it instead.
        if (user->isSelf()) user->updateRoleSp(user->sp() - SkillManage::getSkillMana(use.skill));
        showOwnUse(*user);
    }
    fight.controls.skillUsed(use.uid, use.skill, use.slotCode);
}

void applyCardUse(Fight& fight, const CardUse& use) {
    if (!use.isAccepted) return fight.controls.cardSkillRefused();
    // Any accepted card other than kCheaperCards sets the reduction back to 0, so a reduction of
    // 20 lasts until the next card. The movement allowance, by contrast, is left alone by other
    // cards.
    fight.state.skillCostReduction = use.type == CardUse::kCheaperCards ? use.value : 0;
    if (use.type == CardUse::kFreeSteps) fight.state.movementAllowance = use.value;

    PlayerFighter* user = fight.fighters.getPlayer(use.uid);
    if (user) applyToUser(fight, use, *user);
    for (const int uid : use.shown) {
        if (PlayerFighter* player = fight.fighters.getPlayer(uid)) showAgain(*player);
    }
    for (const Hit& hit : use.hits) applyCardHit(fight, use.type, hit);
    // Comes after the hits and asks again whether the user is dead, so that a dead player isn't
    // put into the pose.
    if (user) showOwnUse(*user);
    fight.controls.cardSkillUsed(use.uid, use.sid, use.type);
}

}  // namespace game
