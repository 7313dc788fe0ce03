/*
 * Builds the text key of a skill's quality, so 3 gives TXT_VIP_PINJIE3, and takes the colour from
 * that text; outside 1 to 6 the text is empty.
 */
#include "items/model/SkillQuality.h"

#include <fmt/core.h>

#include "core/Texts.h"
#include "items/model/PropRecords.h"
#include "ui/text/ColoredText.h"

namespace game {

std::string getSkillQualityDisc(const EquipSkill& skill) {
    if (skill.quality < 1 || skill.quality > 6) return {};
    return text(fmt::format("TXT_VIP_PINJIE{}", skill.quality));
}

Color Utils::skillNameColorWithSkill(const EquipSkill* skill) {
    constexpr Color kGrey{166, 166, 166};
    return skill ? firstColor(getSkillQualityDisc(*skill), kGrey) : kGrey;
}

}  // namespace game
