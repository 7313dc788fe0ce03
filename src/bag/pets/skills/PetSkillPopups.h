#pragma once

#include "bag/pets/PetPopup.h"

namespace game {

// Raises a passive skill by a level, for skill point items.
class PetSkillUpgradePopup : public PetPopup {
  public:
    PetSkillUpgradePopup(const PetSkillPassive& skill, const Pet& pet);

  private:
    void upgrade();

    PetSkillPassive mSkill;
};

// Shows the active skill that was drawn. The player takes it in place of the chosen skill, or draws again.
class PetSkillRefreshPopup : public PetPopup {
  public:
    PetSkillRefreshPopup(const PetSkillInitiative& offered, const Pet& pet, const PetSkillInitiative& chosen);

  private:
    void take();
    void retry();

    PetSkillInitiative mChosen;
};

}  // namespace game
