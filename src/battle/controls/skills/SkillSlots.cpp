/*
 * Fills ten fixed slots from the skill buttons, the deputy weapon and the fighting pet, and turns
 * taps on them into requests. A slot's index decides the request's kind and its code, and the
 * server's answer is led back to the slot by the same code. Flight and deputy weapon keep a flag
 * across turns that enableForTurn reads, while the pet's skills are counted in UsedSkills, which
 * updateSkillButton asks.
 */
#include "battle/controls/skills/SkillSlots.h"

#include <algorithm>

#include "actors/players/SkillManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "battle/controls/FightControls.h"
#include "battle/roles/Fighters.h"
#include "engine/input/Menu.h"
#include "items/pets/Pet.h"
#include "session/GameRoom.h"

namespace game {

namespace {

// The slots, from the left. Requests count them from the first carried one, so those before it are negative.
constexpr int kOnceATurnSlot = 1, kFlySlot = 3, kFirstCarriedSlot = 4, kAssistantSlot = 7, kFirstPetSlot = 8,
              kSkillSlotCount = 10;
// Not a slot's code: the codes of the ten slots run from -4 to 5.
constexpr int kRageCode = 96;
constexpr int kBuiltInKind = 1, kCarriedKind = 3;  // of a request
constexpr int kAssistantSkill = 13;

bool isCarriedSlot(int index) {
    return index >= kFirstCarriedSlot && index < kAssistantSlot;
}

}  // namespace

SkillSlots::SkillSlots(FightControls& controls) : SkillRow(controls, kSkillSlotCount, {333, 118}) {}

void SkillSlots::initSkillButton() {
    // Slots 0 to 3 hold the skills 1 to 4.
    for (int index = 0; index <= kFlySlot; ++index) at(index).showSkill(index + 1);
    initFightSkillBtn();
    const auto* deputy = ownPlayer().getEquipment<DeputyWeapon>(WearType::deputyWeapon);
    if (deputy && !deputy->isExpired()) at(kAssistantSlot).showSkill(kAssistantSkill);

    const auto* pet = ownPlayer().getEquipment<Pet>(WearType::pet);
    if (!pet || !pet->isFighting) return;
    int index = kFirstPetSlot;
    for (const PetSkillInitiative& skill : pet->activeSkills) {
        // Skills that find no slot left are skipped, so the pet shows at most two.
        if (index < count()) at(index++).showSkill(skill.sid);
    }
}

void SkillSlots::initFightSkillBtn() {
    for (int index = kFirstCarriedSlot; isCarriedSlot(index); ++index) {
        // Skill buttons are counted from 1: slot 4 asks for button 1, slot 6 for button 3. A
        // negative answer becomes 0, which empties the slot.
        at(index).showSkill(std::max(0, SkillManage::shared().getSkillFromBtn(index - kFirstCarriedSlot + 1)));
    }
}

void SkillSlots::setSysFlyUsable() {
    mIsFlyUsable = true;
    setSlotEnabled(kFlySlot, true);
}

void SkillSlots::setAssitantUsable() {
    mIsAssistantUsable = true;
    setSlotEnabled(kAssistantSlot, true);
}

void SkillSlots::enableForTurn(const RoleStates& states) {
    for (int index = 0; index < count(); ++index) setSlotEnabled(index, true);
    // These two calls must follow the loop, which has just enabled every slot.
    setSlotEnabled(kFlySlot, mIsFlyUsable && states.canAct(StateEffect::kFly));
    setSlotEnabled(kAssistantSlot, mIsAssistantUsable && states.canAct(StateEffect::kUseAssistant));
}

void SkillSlots::updateSkillButton() {
    const bool hasNoSkills = GameRoom::shared().roomType == RoomType::heaven;
    const bool hasFewSkills = PVPConfigManage::shared().maps[mControls.state().mapSid].isMapDisable;
    for (int index = 0; index < count(); ++index) {
        Slot& slot = at(index);
        // Emptying comes before the tests below, so the slot counts as barred in the same pass.
        if (hasNoSkills && slot.sid != 0) slot.showSkill(0);
        const bool isUsedUp = index >= kFirstPetSlot && !mControls.usedSkills().isPetSkillCanUse(slot.sid);
        // In a map with few skills only the slots 0 to 2 are left.
        const bool isBarred = slot.sid == 0 || (hasFewSkills && index >= kFlySlot);
        if (isUsedUp || isBarred || SkillManage::getSkillMana(slot.sid) > ownSp()) slot.setEnabled(false);
    }
}

void SkillSlots::buttonCallback(int index) {
    const int kind = index >= kFirstPetSlot ? kPetKind : isCarriedSlot(index) ? kCarriedKind : kBuiltInKind;
    // The code is the distance from the first carried slot: -1 for the flight in slot 3, 0 for
    // slot 4, 4 for the first pet slot.
    sendSkillUse(at(index).sid, kind, index - kFirstCarriedSlot);
    // The slots 0, 2 and the carried ones are not locked and take further taps while an answer is
    // pending.
    if (index == kOnceATurnSlot || index == kFlySlot || index >= kAssistantSlot) at(index).lock();
    Sound::shared().playEffect("sfx_useskill.ogg");
}

void SkillSlots::sendRage() {
    sendSkillUse(kRageSkill, kBuiltInKind, kRageCode);
}

void SkillSlots::handleSkillUsedButton(int slotCode, int skill) {
    // Must happen for pet slots too, which are not disabled below: otherwise unlockUnanswered
    // would open a slot whose use was granted.
    markAnswered(skill);
    const int index = slotCode + kFirstCarriedSlot;
    if (slotCode == kRageCode) {
        mControls.buttons().hidePowerFull();
        // Using rage also takes the once-a-turn slot away.
        setSlotEnabled(kOnceATurnSlot, false);
    } else if (isCarriedSlot(index)) {
        // Turns the code back into the button's number, as in initFightSkillBtn: code 0 is button
        // 1.
        SkillManage::shared().removeFightSkill(slotCode + 1);
        at(index).showSkill(0);
    } else if (index >= kFirstPetSlot && index < count()) {
        // Only counts the use. Whether the skill may be used again is decided by the next
        // updateSkillButton.
        mControls.usedSkills().countPetSkill(skill);
    } else if (index == kOnceATurnSlot || index == kFlySlot || index == kAssistantSlot) {
        setSlotEnabled(index, false);
        if (index == kFlySlot) mIsFlyUsable = false;
        if (index == kAssistantSlot) mIsAssistantUsable = false;
    }
}

}  // namespace game
