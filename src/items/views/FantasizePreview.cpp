/*
 * Builds a popup with a background, a circle and a close button, then puts a looping bullet
 * animation on the circle's middle if the text names one.
 */
#include "items/views/FantasizePreview.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"
#include "ui/animation/Actor.h"

namespace game {

FantasizePreview::FantasizePreview(std::string_view previewText) {
    constexpr Size kSize{400, 300};
    constexpr Point kMiddle{200, 150};
    const ResPath images("UI/DailyLottery", "UI/Pack");
    centerConetentView(kSize);
    content().add(make<NineSlice>("fantasize_preview_bg.png", kSize, Rect{10, 10, 20, 20}), {.anchor = {0, 0}});
    content().add(make<Sprite>("daily_lottery_circle.png"), {.at = kMiddle, .order = 1});
    content()
        .add(make<Menu>(), {.order = 2})
        .addItem("ic_back_big_nor.png", {.at = {kSize.width - 38, kSize.height - 38}},
                 slot<&FantasizePreview::dismiss>(this));

    const auto numbers = splitString(previewText, ";");
    // Too few numbers leave a popup that can still be closed but shows no bullet. "12;3" takes the
    // sheet bullet_12 and plays its animation 3; further numbers are ignored.
    if (numbers.size() < 2) return;
    const auto sheet = loadSheet("gfx/Bullet", fmt::format("bullet_{}", toInt(numbers[0])));
    auto& bullet = content().add(make<Actor>(sheet, toInt(numbers[1]), Play::looping), {.at = kMiddle, .order = 2});
    bullet.setPose({.anchor = {0.5f, 0.5f}, .assembly = Assembly::turned});
    bullet.schedule<&Actor::updateAnimation>(0.05f);
}

}  // namespace game
