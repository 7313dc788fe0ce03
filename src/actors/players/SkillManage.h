#pragma once

#include <array>
#include <string>

#include "core/Keeper.h"

namespace game {

// The three skills that the player takes into a fight, and what is known of every skill. Ids 1 to 13 are the game's
// own; any other is the sid of a pet's skill.
class SkillManage : public Keeper<SkillManage> {
  public:
    static constexpr int kNone = -1;
    static constexpr std::array kOfferedSkills{5, 6, 7, 8, 9, 10, 11, 12};

    // ---- the slots, numbered 1 to 3; a slot with another number is always empty

    // The number of the first empty slot; kNone when all are filled.
    int getFightSkillBtnEmpty() const;
    // The skill in the slot; kNone when the slot is empty.
    int getSkillFromBtn(int slot) const;
    // Puts the offered skill with this index into the first empty slot.
    void addFightSkill(int index);
    // Puts a skill into a slot. Here the slots are numbered from 0.
    void addFightSkillByID(int skill, int slotIndex);
    void removeFightSkill(int slot) { put(kNone, slot); }
    void sendChooseFightSkill() const;

    // ---- skills

    static bool isFightSkill(int skill) { return skill >= 5 && skill <= 13; }
    // The energy that the skill costs; 0 for an unknown skill.
    static int getSkillMana(int skill);
    static std::string getSkillIconNorName(int skill);
    static std::string getSkillIconDsbName(int skill);
    // The icon of the offered skill with this index; empty for any other index.
    static std::string getSkillIconFromIndex(int index);

    // ---- the effect flags of an attack

    static bool isBombEft(int flags) { return (flags & 1) != 0; }
    static bool isFlyingEft(int flags) { return (flags & 8) != 0; }

  private:
    void put(int skill, int slot);

    std::array<int, 3> mSlots{kNone, kNone, kNone};
};

}  // namespace game
