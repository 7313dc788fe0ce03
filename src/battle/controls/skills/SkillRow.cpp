/*
 * Runs a row of slots, each a menu with one item, and carries taps on them to the server. At the
 * start of a turn setSkillBtnUsable lets the derived row enable its slots, then takes away what
 * the player's states forbid, and last has the derived row disable what can't be paid for or is
 * used up. A tap passes through tap to the derived buttonCallback, which may lock the slot until
 * the server's answer clears its flag or a refusal unlocks it.
 */
#include "battle/controls/skills/SkillRow.h"

#include "actors/players/SkillManage.h"
#include "battle/controls/FightControls.h"
#include "battle/roles/Fighters.h"
#include "core/SearchPaths.h"
#include "core/network/SendablePack.h"
#include "engine/input/Menu.h"

namespace game {

namespace {

constexpr const char* kEmptySlot = "skillFrameNor.png";

}  // namespace

// Clearing the flag keeps a later unlockUnanswered from enabling a slot that has been disabled in
// the meantime.
void SkillRow::Slot::setEnabled(bool enabled) {
    menu->setEnabled(enabled);
    item->setEnabled(enabled);
    isUnanswered = false;
}

// The item stays enabled, so a slot that waits for its answer keeps its normal look.
void SkillRow::Slot::lock() {
    menu->setEnabled(false);
    isUnanswered = true;
}

void SkillRow::Slot::showIcons(std::string_view normal, std::string_view disabled) const {
    // Nothing reads this object; it has a name so that it lives until the looks are set.
    const ResPath images("UI/Skill", "UI/SkillCard");
    item->setLooks({normal, {}, disabled});
}

void SkillRow::Slot::showSkill(int skill) {
    sid = skill;
    if (skill == 0) return showIcons(kEmptySlot, kEmptySlot);
    showIcons(SkillManage::getSkillIconNorName(skill), SkillManage::getSkillIconDsbName(skill));
}

SkillRow::SkillRow(FightControls& controls, int count, Point first) : mControls(controls) {
    for (int index = 0; index < count; ++index) {
        auto& menu = add(make<Menu>());
        // Slots stand 75 apart, so index 2 is 150 to the right of the first.
        auto& item = menu.addItem({}, {.at = first + Point{75 * static_cast<float>(index), 0}},
                                  slot(this, [this, index] { tap(index); }));
        mSlots.push_back({&menu, &item});
        mSlots.back().showSkill(0);
    }
    setVisible(false);
}

void SkillRow::setSkillBtnUsable(const RoleStates& states) {
    // The order matters: enableForTurn may enable slots, so the two bans and updateSkillButton,
    // which only disable, must come after it.
    enableForTurn(states);
    if (!states.canAct(StateEffect::kUseCarrySkill)) {
        for (const int carried : {4, 5, 6}) setSlotEnabled(carried, false);
    }
    if (!states.canAct(StateEffect::kUseAllSkills)) setSkillBtnDisEnable();
    updateSkillButton();
    setVisible(true);
    mControls.buttons().setChatVisible(false);
}

void SkillRow::setSkillBtnUnUsable() {
    for (const Slot& slot : mSlots) slot.menu->dropPress();
    setVisible(false);
    mControls.buttons().setChatVisible(true);
}

void SkillRow::setSlotEnabled(int index, bool enabled) {
    if (index >= 0 && index < count()) at(index).setEnabled(enabled);
}

void SkillRow::setSkillBtnDisEnable() {
    for (Slot& slot : mSlots) slot.setEnabled(false);
}

void SkillRow::unlockUnanswered() {
    for (Slot& slot : mSlots) {
        // Only slots that still wait are opened; those disabled for another reason stay so.
        if (std::exchange(slot.isUnanswered, false)) slot.menu->setEnabled(true);
    }
}

// The menu stays disabled: without the flag, unlockUnanswered no longer opens the slot.
void SkillRow::markAnswered(int sid) {
    for (Slot& slot : mSlots) {
        if (slot.sid == sid) slot.isUnanswered = false;
    }
}

void SkillRow::tap(int index) {
    if (mControls.turn().isOpen() && at(index).sid > 0) buttonCallback(index);
}

void SkillRow::sendSkillUse(int sid, int kind, int slotCode) {
    SendablePack(3006, 69).writeByte(kind).writeByte(slotCode).writeInt(sid).send();
}

int SkillRow::ownSp() const {
    const PlayerFighter* self = mControls.fighters().self();
    // Without an own player the points are 0, so no skill with a cost can be paid for.
    return self ? self->sp() : 0;
}

}  // namespace game
