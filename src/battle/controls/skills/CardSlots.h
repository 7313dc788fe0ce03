#pragma once

#include <array>

#include "battle/controls/skills/SkillRow.h"

namespace game {

class Label;
struct CardSkill;

// The six slots of a fight with cards: four cards with their costs, and two skills of the pet. The server deals them.
class CardSlots : public SkillRow {
  public:
    explicit CardSlots(FightControls& controls);

    void updateCardSkill(std::span<const DealtCard> cards) override;
    void handleCardSkillUseButton(int sid) override;
    void unlockUnanswered() override;
    void updateSkillButton() override;
    void sendRage() override;
    void handleSkillUsedButton(int slotCode, int skill) override;

  private:
    static constexpr int kCards = 4;

    struct Cost {
        Label* label = nullptr;
        int sp = 0;
    };

    static void sendCardSkillUse(int sid);
    // The card of a slot; null for an empty slot and for the pet's.
    const CardSkill* cardAt(int index);
    bool isAmbushUnanswered();
    Cost& costAt(int index) { return mCosts[static_cast<std::size_t>(index)]; }
    void deal(int index, DealtCard dealt);
    void enableForTurn(const RoleStates& states) override;
    void buttonCallback(int index) override;

    std::array<Cost, kCards> mCosts;
};

}  // namespace game
