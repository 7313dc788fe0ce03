/*
 * Keeps the three skills chosen for a fight and turns skill ids into costs and icon file names.
 * The slots change only through put, which drops slot numbers outside 1 to 3, so its callers can
 * pass on the kNone of a failed search unchecked. The choice goes to the server only when
 * sendChooseFightSkill is called.
 */
#include "actors/players/SkillManage.h"

#include <algorithm>
#include <iterator>

#include "core/network/SendablePack.h"
#include "items/pets/PetTables.h"

namespace game {

namespace {

// The value with this number, counted from `first`; `otherwise` when there is none.
template <std::size_t Count>
int numberedValue(const std::array<int, Count>& values, int first, int number, int otherwise) {
    // The lower bound is tested first, so the index is never negative when it is cast to an
    // unsigned type.
    if (number < first || number - first >= std::ssize(values)) return otherwise;
    return values[static_cast<std::size_t>(number - first)];
}

std::string skillIconName(const char* beginning, int skill) {
    const auto* ofPet = PetTables::shared().findPetInitiativeSkillWithSkillSid(skill);
    return beginning + std::to_string(ofPet ? ofPet->fightIconIndex : skill) + ".png";
}

}  // namespace

int SkillManage::getFightSkillBtnEmpty() const {
    const auto empty = std::ranges::find(mSlots, kNone);
    return empty == mSlots.end() ? kNone : static_cast<int>(empty - mSlots.begin()) + 1;
}

int SkillManage::getSkillFromBtn(int slot) const {
    return numberedValue(mSlots, 1, slot, kNone);
}

void SkillManage::addFightSkill(int index) {
    // With all slots filled the slot is kNone and put ignores it. A wrong index writes kNone into
    // a slot that is empty anyway.
    put(numberedValue(kOfferedSkills, 0, index, kNone), getFightSkillBtnEmpty());
}

void SkillManage::addFightSkillByID(int skill, int slotIndex) {
    // Testing the index before adding 1 keeps the sum from overflowing. A negative index gives 0
    // or less, which put drops.
    if (slotIndex < std::ssize(mSlots)) put(skill, slotIndex + 1);
}

void SkillManage::put(int skill, int slot) {
    if (slot >= 1 && slot <= std::ssize(mSlots)) mSlots[static_cast<std::size_t>(slot - 1)] = skill;
}

void SkillManage::sendChooseFightSkill() const {
    SendablePack request(3006, 196);
    // Empty slots are sent as 0 instead of being left out, so a skill's position still tells its
    // slot.
    for (const int skill : mSlots) request.writeShort(skill == kNone ? 0 : skill);
    request.send();
}

int SkillManage::getSkillMana(int skill) {
    static constexpr std::array kCosts{100, 100, 85, 140, 140, 160, 90, 110, 50, 140, 140, 140, 100};
    const auto* ofPet = PetTables::shared().findPetInitiativeSkillWithSkillSid(skill);
    // For ids 1 to 13 this table wins over a pet's cost: id 9 takes the ninth value, 50.
    return numberedValue(kCosts, 1, skill, ofPet ? ofPet->costSP : 0);
}

std::string SkillManage::getSkillIconNorName(int skill) {
    return skillIconName("SkillIcon_", skill);
}

std::string SkillManage::getSkillIconDsbName(int skill) {
    return skillIconName("SkillIconUnUse_", skill);
}

std::string SkillManage::getSkillIconFromIndex(int index) {
    const int skill = numberedValue(kOfferedSkills, 0, index, kNone);
    return skill == kNone ? "" : getSkillIconNorName(skill);
}

}  // namespace game
