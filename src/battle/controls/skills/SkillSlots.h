#pragma once

#include "battle/controls/skills/SkillRow.h"

namespace game {

// The ten slots of a fight without cards: three skills for the shot, the flight, three skills that the player carries,
// his deputy weapon, and two skills of his pet.
class SkillSlots : public SkillRow {
  public:
    explicit SkillSlots(FightControls& controls);

    void initSkillButton() override;
    void initFightSkillBtn() override;
    void setSysFlyUsable() override;
    void setAssitantUsable() override;
    void updateSkillButton() override;
    void sendRage() override;
    void handleSkillUsedButton(int slotCode, int skill) override;

  private:
    void enableForTurn(const RoleStates& states) override;
    void buttonCallback(int index) override;

    // Once used, flight and deputy weapon wait until the server says that they have cooled down.
    bool mIsFlyUsable = true, mIsAssistantUsable = true;
};

}  // namespace game
