#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// A state that a fighter can be in. One that is unknown shows nothing, forbids nothing and stacks once.
struct StateEffect {
    // The actions that it can forbid, as bits of actInvalid.
    enum ActInvalidType {
        kRun = 1,
        kChangeAngle = 2,
        kFly = 4,
        kUseAssistant = 8,
        kAttack = 16,
        kUseCarrySkill = 32,
        kUseAllSkills = 64,
    };

    int eftType = 0;
    // When the state comes and when it ends.
    bool isAppear = false, isAppearSound = false;
    std::string appearResName, appearSoundRes;
    int appearResAnimID = -1;
    bool isDisappear = false, isDisappearSound = false;
    std::string disappearResName, disappearSoundRes;
    int disappearResAnimID = -1;
    // While it lasts: 1 shows an icon, up to maxNum at once, anything else a sprite on the fighter.
    int keepType = -1;
    int maxNum = 1;
    std::string iconResName, spriteResName;
    int iconAnimID = -1, spriteAnimID = -1;
    // What firing shows.
    bool isHaveShootEft = false;
    std::string shootEft;
    int shootEftAnim = 0;
    float shootEftAnimScale = 0;
    bool isTriggerShooting = false;  // the fighter's own shot sets the state off
    bool isExcuteOperation = false;  // the fight acts on the state instead of showing it
    int actInvalid = 0;
    bool isPassiveEft = false;
    std::string passiveEftRes;
    int passiveEftAnim = 0;
};

class StateEffectConfig : public Keeper<StateEffectConfig> {
  public:
    StateEffectConfig();

    const Table<StateEffect> states;
};

// Whether attacks name a fighter and a value with this state.
constexpr bool needReadOtherInfoWithEffectType(int type) {
    return type == 9 || (type >= 73 && type <= 78);
}

}  // namespace game
