#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// A monster's skill: an effect before it, one on its way and one at its end, each with a sound.
struct MagicSkill {
    int skillID = 0;
    bool isPreEft = false, isPreSound = false;
    std::string preEftResName, preSoundRes;
    int preEftAnimID = -1;
    bool isProEft = false, isProSound = false;
    std::string proEftResName, proSoundRes;
    int proEftAnimID = -1;
    int proEftPos = -1;            // 0: at the target, else in the middle of the window
    bool isSelfDisappear = false;  // the monster leaves with the last effect
    bool isEndEft = false, isEndSound = false;
    std::string endEftResName, endSoundRes;
    int endEftAnimID = -1;
    int isSkillAppEft = -1;  // 1: an effect is shown on those that are hit, 0: none, -1: the skill is unknown
    std::string skillAppEftName;
    int skillAppAnimID = -1;
    int selfAnimID = -1;  // the animation that the monster itself plays
};

class MagicSkillConfig : public Keeper<MagicSkillConfig> {
  public:
    MagicSkillConfig();

    const Table<MagicSkill> skills;
};

}  // namespace game
