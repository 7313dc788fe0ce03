/*
 * Draws the current wind large and the own player's last wind small. The constructor builds the
 * pictures and numbers, setWindValue changes them, and repeated calls of update keep the large
 * arrow moving. Mirrored arrows tell the direction, so the numbers carry no sign: -12 is shown as
 * 1.2.
 */
#include "battle/hud/WindView.h"

#include <fmt/core.h>

#include <cmath>

#include "battle/hud/FightPictures.h"
#include "core/SearchPaths.h"
#include "engine/scene/Stage.h"
#include "ui/animation/Actor.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

// The only sheet whose picture has another name than the sheet.
Ref<Asprite> loadWindSheet() {
    const ResPath folder("gfx/Ui");
    const auto file = Files::readPath(Files::shared().require("sheet", "game_wind.bsprite"));
    return make<Asprite>(TextureCache::shared().load("wind_arrow.png"), file.value_or(""));
}

std::string windStrength(int wind) {
    return fmt::format("{:.1f}", std::abs(wind / 10.0));
}

}  // namespace

WindView::WindView() {
    add(fightSprite("ic_last_wind.png"), {.at = {588, 676}});
    add(fightSprite("txt_wind.png"), {.at = {546, 700}});
    mLastArrow = &add(fightSprite("ic_last_wind_dir.png"), {.at = {522, 664}});
    mLastNumber = &add(make<SpriteText>("fontWindNumSmall", "0.0"), {.at = {564, 664}, .anchor = {0.5f, 0.5f}});
    mFace = &add(make<Actor>(loadWindSheet(), 0, Play::looping), {.at = {(kDesignSize.width - 52) / 2, 690}});
    mNumber = &add(make<SpriteText>("fontWindNumBig", "0.0"), {.at = {640, 699}, .anchor = {0.5f, 0.5f}});
}

void WindView::setWindValue(int wind, bool isOwnTurn) {
    mFace->setMirrored(wind < 0);
    mNumber->setText(windStrength(wind));
    mLastArrow->setFlipped(mOwnLastWind < 0, false);
    mLastNumber->setText(windStrength(mOwnLastWind));
    // Stored last, so that the small arrow and number still show the own turn before this one.
    // After own turns with 12 and then 30, the second call shows 1.2 and keeps 30.
    if (isOwnTurn) mOwnLastWind = wind;
}

void WindView::update() {
    mFace->updateAnimation();
}

}  // namespace game
