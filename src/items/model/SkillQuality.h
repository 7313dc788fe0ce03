#pragma once

#include <string>

#include "engine/base/Geometry.h"

namespace game {

struct EquipSkill;

// The name of the skill's quality, with a colour mark, to be shown by a Sentence. Empty when the quality has no name.
std::string getSkillQualityDisc(const EquipSkill& skill);

namespace Utils {

// The colour of the skill's quality; grey when there is no skill.
Color skillNameColorWithSkill(const EquipSkill* skill);

}  // namespace Utils

}  // namespace game
