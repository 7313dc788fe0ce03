/*
 * Draws the two gauges of a shot: a bar with the present power and the previous one, and a rage
 * picture uncovered in proportion to the rage, with a flame once it is full.
 */
#include "battle/controls/Gauges.h"

#include <algorithm>

#include "battle/hud/FightPictures.h"
#include "battle/roles/PlayerFighter.h"
#include "ui/animation/Actor.h"

namespace game {

PowerBar::PowerBar() {
    setTintsChildren(true);
    add(fightSprite("bg_strength_bar.png"));
    mPrevious = &add(make<ProgressBar>(fightPicture("ic_pre_strength_bar.png")));
    mPower = &add(make<ProgressBar>(fightPicture("ic_strength_bar.png")));
    add(fightSprite("ic_strength_scale.png"));
}

void PowerBar::showPower(float power) {
    mPower->setPercent(power);
}

void PowerBar::showPreviousPower(float power) {
    mPrevious->setPercent(power);
}

RageGauge::RageGauge() {
    setTintsChildren(true);
    add(fightSprite("ic_power_nor.png"));
    mFull = &add(fightSprite("ic_power_full.png"));
    mFlame = &add(make<Actor>(loadSheet("gfx/Effect", "Effect_power_full"), 0, Play::looping));
    showRage(0);
}

void RageGauge::showRage(int rage) {
    constexpr int kFull = PlayerFighter::kFullPower;
    const auto [width, height] = mFull->size();
    // Rage outside 0 to kFull is clamped, so the clip stays within the picture. At half of kFull
    // it is half as high as the picture.
    mFull->setClip(Rect{0, 0, width, height * static_cast<float>(std::clamp(rage, 0, kFull)) / kFull});
    mFlame->setVisible(rage >= kFull);
}

bool RageGauge::isBurning() const {
    return mFlame->isVisible();
}

void RageGauge::putOut() {
    // Only the flame goes; the filling stays until the next showRage(), which lights the flame
    // again if the rage is still full.
    mFlame->setVisible(false);
}

void RageGauge::update() {
    if (isBurning()) mFlame->updateAnimation();
}

}  // namespace game
