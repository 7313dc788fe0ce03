/*
 * Runs the slots of a card fight: cards in the first kCards places, then two skills of the pet.
 * updateCardSkill() fills them, and buttonCallback() checks a touch, locks the slot and sends the
 * request. The server's answer comes back through one of the handle methods, or through
 * unlockUnanswered() when it refuses. An ambush card also ends the turn as soon as it is sent, so
 * its refusal has to open the turn again.
 */
#include "battle/controls/skills/CardSlots.h"

#include <fmt/core.h>

#include "battle/controls/FightControls.h"
#include "battle/hud/FightPictures.h"
#include "battle/roles/Fighters.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "items/cards/CardSkillControl.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// Rage has no slot here: sendRage() sends this number as if it were the sid of a card.
constexpr int kRageCard = 10000;
// Skill types: an attack out of hiding, which ends the turn, and a card that can't be played while a shot is charged.
constexpr int kAmbush = 23, kNotWhileCharging = 29;

}  // namespace

CardSlots::CardSlots(FightControls& controls) : SkillRow(controls, kCards + 2, {353, 113}) {
    // Nothing is shown until deal() puts a card or a skill into the slot.
    for (int index = 0; index < count(); ++index) at(index).item->setVisible(false);
    for (int index = 0; index < kCards; ++index) {
        const Point place{30, 4};
        at(index).item->add(fightSprite("cardSkill_consume_sp_bg.png"), {.at = place});
        costAt(index).label = &at(index).item->add(make<Label>("", TextStyle{.size = 14}), {.at = place});
    }
}

// Gives null for a slot of the pet and for an empty one. Callers use this to tell cards from the
// rest, so the result must be checked.
const CardSkill* CardSlots::cardAt(int index) {
    return index < kCards && at(index).sid > 0 ? CardSkillControl::shared().getCardSkillBySid(at(index).sid) : nullptr;
}

void CardSlots::updateCardSkill(std::span<const DealtCard> cards) {
    for (int index = 0; index < count(); ++index) {
        // Slots beyond the end of the list get a blank DealtCard, so they don't keep what an
        // earlier deal put there.
        deal(index, index < std::ssize(cards) ? cards[static_cast<std::size_t>(index)] : DealtCard{});
    }
}

void CardSlots::deal(int index, DealtCard dealt) {
    Slot& slot = at(index);
    slot.sid = dealt.sid;
    const CardSkill* card = cardAt(index);
    const bool isOfPet = index >= kCards && dealt.sid > 0;
    slot.item->setVisible(card || isOfPet);
    slot.setEnabled(card ? dealt.cost < ownSp() : isOfPet);
    if (isOfPet) slot.showSkill(dealt.sid);
    if (!card) return;
    slot.showIcons(card->battleIcon, card->usedIcon);
    costAt(index).sp = dealt.cost;
    costAt(index).label->setText(fmt::format("sp:{}", dealt.cost));
}

// A card that was disabled stays so until it is dealt anew.
void CardSlots::enableForTurn(const RoleStates&) {
    for (int index = 0; index < count(); ++index) at(index).setEnabled(at(index).item->isEnabled());
}

bool CardSlots::isAmbushUnanswered() {
    for (int index = 0; index < kCards; ++index) {
        const CardSkill* card = cardAt(index);
        if (card && card->skillType == kAmbush && at(index).isUnanswered) return true;
    }
    return false;
}

void CardSlots::unlockUnanswered() {
    // Must be asked before the base class unlocks the slots, because the answer depends on their
    // isUnanswered marks.
    const bool hasEndedTurn = isAmbushUnanswered();
    SkillRow::unlockUnanswered();
    if (hasEndedTurn) mControls.turn().resume();
}

void CardSlots::updateSkillButton() {
    const UsedSkills& used = mControls.usedSkills();
    // The reduction counts like extra SP: with 30 SP and a reduction of 10, a card for 40 stays
    // usable and one for 41 is disabled. The sum is made in 64 bits so that it can't overflow an
    // int.
    const std::int64_t means = std::int64_t{ownSp()} + mControls.state().skillCostReduction;
    for (int index = 0; index < count(); ++index) {
        const int sid = at(index).sid;
        const bool isUsable =
            index < kCards ? !used.isCardUsed(sid) && costAt(index).sp <= means : used.isPetSkillCanUse(sid);
        // Slots are only ever disabled here. One that is already off stays off, even if the SP
        // would now be enough.
        if (!isUsable) setSlotEnabled(index, false);
    }
}

void CardSlots::buttonCallback(int index) {
    Slot& slot = at(index);
    const CardSkill* card = cardAt(index);
    // A slot without a card is taken for one of the pet's, whose skills go out by the ordinary
    // skill request.
    if (!card) {
        slot.lock();
        return sendSkillUse(slot.sid, kPetKind, index);
    }
    // Both checks come before the lock, so a touch that is turned down leaves the slot free and
    // sends nothing.
    if (card->skillType == kNotWhileCharging && mControls.turn().isCharging()) {
        return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_BATTLE_TIP_1"));
    }
    const PlayerFighter* self = mControls.fighters().self();
    // A missing own fighter counts as not hidden.
    if (card->skillType == kAmbush && !(self && self->isHidden())) {
        return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_14"));
    }
    slot.lock();
    sendCardSkillUse(slot.sid);
    // The turn ends at once, so that no other finger can add a shot or a pass.
    if (card->skillType == kAmbush) mControls.turn().sendAttackThenUpdate();
}

void CardSlots::sendCardSkillUse(int sid) {
    SendablePack(3006, 106).writeInt(sid).send();
}

void CardSlots::sendRage() {
    sendCardSkillUse(kRageCard);
}

// The slot code is ignored: the slot is found by the skill itself.
void CardSlots::handleSkillUsedButton(int, int skill) {
    markAnswered(skill);
    mControls.usedSkills().countPetSkill(skill);
}

void CardSlots::handleCardSkillUseButton(int sid) {
    markAnswered(sid);
    const CardSkill* used = CardSkillControl::shared().getCardSkillBySid(sid);
    if (!used) return;
    // The refusal of an earlier card may have opened the turn again.
    if (used->skillType == kAmbush && mControls.turn().isOpen()) mControls.turn().sendAttackThenUpdate();
    // Playing a card can block other types. For each type listed, only the first slot that holds
    // it is disabled, and entries of zero or less are passed over.
    for (const int blocked : used->skillRejectType) {
        for (int index = 0; blocked > 0 && index < kCards; ++index) {
            if (!cardAt(index) || cardAt(index)->skillType != blocked) continue;
            setSlotEnabled(index, false);
            break;
        }
    }
}

}  // namespace game
