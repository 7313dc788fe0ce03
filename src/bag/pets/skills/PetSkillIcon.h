#pragma once

#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "items/pets/Pet.h"
#include "ui/tiles/Grid.h"

namespace game {

// While an object of this class exists, the pictures of the skill page are found.
class PetSkillPictures : public ResPath {
  public:
    PetSkillPictures() : ResPath(kPetPictures, "UI/WeaponUp", "UI/Skill") {}
};

// A cell of the skill page's list.
class PetSkillIcon : public Grid {
  public:
    static constexpr Size kSize{80, 80};

    explicit PetSkillIcon(const PetSkillConfig& skill);
};

// The cell of a passive skill. While the skill lacks points it shows how many it has; later the upgrade button.
class PetSkillIconPassive : public PetSkillIcon {
  public:
    PetSkillIconPassive(const PetSkillPassive& skill, const Pet& pet);
};

}  // namespace game
