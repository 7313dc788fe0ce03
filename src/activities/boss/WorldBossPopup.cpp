/*
 * Builds the look that the world boss windows share: the constructor hands the outer frame to
 * FramedPopup and lays one stretched ground on it, and bossBanner() makes a separate node for a
 * window to place.
 */
#include "activities/boss/WorldBossPopup.h"

#include "activities/boss/WorldBossManager.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"

namespace game {

WorldBossPopup::WorldBossPopup(Size size, std::string_view innerPicture, Size innerSize,
                               std::vector<std::string_view> folders)
    : FramedPopup({.size = size,
                   .title = "title_seal_devil.png",
                   .picture = "bg_ellipse_11.png",
                   .closeButton = "ic_back_big_nor_2.png",
                   .folders = std::move(folders)}) {
    const ResPath pictures = images();
    // Anchored at its lower edge, the ground stays centred at y = 11 whatever innerSize is; a
    // width of 515 puts it at x = 257.5.
    content().add(make<NineSlice>(innerPicture, innerSize), {.at = {size.width / 2, 11}, .anchor = {0.5f, 0}});
}

// Being static, this opens no picture folders itself; WorldBossRealiveView calls it while its own
// ResPath is in scope.
Ref<Node> WorldBossPopup::bossBanner(const WorldBossConfig& boss) {
    auto banner = make<Node>();
    banner->add(make<Sprite>("bg_world_boss.png"), {.at = {240, 67.5f}});
    banner->add(make<Sprite>(boss.image), {.at = {60, 80}});
    banner->add(make<Sprite>(boss.headImage), {.at = {60, 22}});
    banner->add(make<Label>(boss.tips, TextStyle{.size = 18, .color = kTipColor}), {.at = {290, 114}});
    return banner;
}

}  // namespace game
