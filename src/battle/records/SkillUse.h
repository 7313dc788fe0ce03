#pragma once

#include <vector>

#include "battle/records/Hit.h"

namespace game {

// A player has used a skill. Most skills have no further fields: what they do shows in the player's next shot.
struct SkillUse {
    enum { kFly = 4, kCure, kCureTeam, kAnger = 8, kHide, kHideTeam, kCarriedFly, kRage = 14 };

    int uid = 0, skill = 0, slotCode = 0;
    std::vector<int> targets;
    int amount = 0;  // of health or rage
};
SkillUse readSkillUse(PackageUnit& in);

// A player has used a skill card, or the server has refused the own player's.
struct CardUse {
    enum {
        kTeleport = 0,
        kRage = 5,
        kExposingAttack = 8,
        kCheaperCards = 10,
        kFreeSteps,
        kHide,
        kShowUser,
        kFly,
        kShowSome,
        kShowOthers
    };

    bool isAccepted = false;
    int uid = 0, sid = 0;
    int sp = 0, power = 0;  // the player's, afterwards
    int type = -1;
    // Which of these are set depends on the type.
    Point place;
    int value = 0;
    std::vector<int> shown;

    std::vector<Hit> hits;
};
CardUse readCardUse(PackageUnit& in);

}  // namespace game
