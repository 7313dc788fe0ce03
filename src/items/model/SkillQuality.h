#pragma once

#include <string>

#include "engine/base/Geometry.h"

namespace game {

struct EquipSkill;

// With its colour mark, for a Sentence; empty for a quality that has no name.
std::string getSkillQualityDisc(const EquipSkill& skill);

namespace Utils {

// The colour of its quality; grey without a skill.
Color skillNameColorWithSkill(const EquipSkill* skill);

}  // namespace Utils

}  // namespace game
