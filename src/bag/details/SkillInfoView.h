#pragma once

#include <optional>
#include <string>

#include "bag/details/TipPopup.h"
#include "core/Colors.h"

namespace game {

struct EquipSkill;

inline constexpr Color kSkillTextColor = kPopupTextColor;

// The texts about a skill of a weapon or a pet. `kind` and `quality` are put into the sentences of their lines.
struct SkillLines {
    std::string name;
    Color nameColor = kSkillTextColor;
    std::string kind;
    std::string quality;                   // may have colour marks
    Color qualityColor = kSkillTextColor;  // for the words of that line without a colour mark
    std::optional<float> chance = {};      // in percent
    std::string description;
};

// The tooltip of a skill.
class SkillInfoView : public TipPopup {
  public:
    explicit SkillInfoView(const EquipSkill& skill);
    explicit SkillInfoView(const SkillLines& skill);
};

}  // namespace game
