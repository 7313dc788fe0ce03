#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// A state that a fighter can be in. A state that the table lacks shows nothing, forbids nothing and can be held once.
struct StateEffect {
    // The actions that a state can forbid, as bits of actInvalid.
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
    // Animation and sound at the state's beginning, and at its end.
    bool isAppear = false, isAppearSound = false;
    std::string appearResName, appearSoundRes;
    int appearResAnimID = -1;
    bool isDisappear = false, isDisappearSound = false;
    std::string disappearResName, disappearSoundRes;
    int disappearResAnimID = -1;
    // What is shown while the state lasts. 1: an icon, and the fighter can hold the state up to maxNum times at once.
    // Any other number: a sprite on the fighter.
    int keepType = -1;
    int maxNum = 1;
    std::string iconResName, spriteResName;
    int iconAnimID = -1, spriteAnimID = -1;
    // The effect that is shown when the fighter shoots in this state.
    bool isHaveShootEft = false;
    std::string shootEft;
    int shootEftAnim = 0;
    float shootEftAnimScale = 0;
    bool isTriggerShooting = false;  // the fighter gets this state by his own shot
    bool isExcuteOperation = false;  // the fight has its own code for this state and does not show it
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

// Whether a packet with an attack has a fighter and a value after this state.
constexpr bool needReadOtherInfoWithEffectType(int type) {
    return type == 9 || (type >= 73 && type <= 78);
}

}  // namespace game
