#pragma once

#include "items/pets/Pet.h"
#include "ui/tiles/Grid.h"

namespace game {

// A cell of the skill page's list.
class PetSkillIcon : public Grid {
  public:
    static constexpr Size kSize{80, 80};

    explicit PetSkillIcon(const PetSkillConfig& skill);
};

// With the points that the skill still lacks, or the button that upgrades it.
class PetSkillIconPassive : public PetSkillIcon {
  public:
    PetSkillIconPassive(const PetSkillPassive& skill, const Pet& pet);
};

}  // namespace game
