/*
 * Loads the looks and rules of fighter states from StateEftCfg.bin into a const table. Most of the
 * work is in the column list, where cells become flags through isNotZero or isOne and the shot's
 * scale is corrected by shootScale.
 */
#include "actors/tables/StateEffectConfig.h"

#include <cmath>

namespace game {

namespace {

// Scales below 1 mean the full size.
float shootScale(std::string_view cell) {
    const float scale = toFloat(cell);
    // The sign is ignored only for the comparison: 0.5, 0 and -0.5 all become 1, but -2 stays -2.
    return std::abs(scale) < 1 ? 1 : scale;
}

// The two flag tests differ for numbers above 1: a cell of 2 turns isAppear on but leaves
// isAppearSound off. Column names need not match the fields, as passiveEftExp fills isPassiveEft.
const Column<StateEffect> kStateEffectColumns[] = {
    {"eftType", &StateEffect::eftType},
    {"isAppear", &StateEffect::isAppear, isNotZero},
    {"appearResName", &StateEffect::appearResName},
    {"appearResAnimID", &StateEffect::appearResAnimID},
    {"isAppearSound", &StateEffect::isAppearSound, isOne},
    {"appearSoundRes", &StateEffect::appearSoundRes},
    {"isDisappear", &StateEffect::isDisappear, isNotZero},
    {"disappearResName", &StateEffect::disappearResName},
    {"disappearResAnimID", &StateEffect::disappearResAnimID},
    {"isDisappearSound", &StateEffect::isDisappearSound, isOne},
    {"disappearSoundRes", &StateEffect::disappearSoundRes},
    {"keepType", &StateEffect::keepType},
    {"iconResName", &StateEffect::iconResName},
    {"iconAnimID", &StateEffect::iconAnimID},
    {"spriteResName", &StateEffect::spriteResName},
    {"spriteAnimID", &StateEffect::spriteAnimID},
    {"maxNum", &StateEffect::maxNum},
    {"isHaveShootEft", &StateEffect::isHaveShootEft, isOne},
    {"shootEft", &StateEffect::shootEft},
    {"shootEftAnim", &StateEffect::shootEftAnim},
    {"shootEftAnimScale", &StateEffect::shootEftAnimScale, shootScale},
    {"isTriggerShooting", &StateEffect::isTriggerShooting, isOne},
    {"isExcuteOperation", &StateEffect::isExcuteOperation, isOne},
    {"actInvalid", &StateEffect::actInvalid},
    {"passiveEftExp", &StateEffect::isPassiveEft, isOne},
    {"PassiveEftRes", &StateEffect::passiveEftRes},
    {"PassiveEftAnim", &StateEffect::passiveEftAnim},
};

}  // namespace

StateEffectConfig::StateEffectConfig() : states(loadTable("StateEftCfg.bin", kStateEffectColumns)) {}

}  // namespace game
