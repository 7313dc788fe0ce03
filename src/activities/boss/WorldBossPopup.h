#pragma once

#include <string_view>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

struct WorldBossConfig;

// The frame that all windows of the world boss share.
class WorldBossPopup : public FramedPopup {
  protected:
    static constexpr Color kTipColor{255, 215, 74};

    WorldBossPopup(Size size, std::string_view innerPicture, Size innerSize,
                   std::vector<std::string_view> folders = {"UI/Common", "UI/WorldBoss"});

    // The boss's pictures and tip on their ground of 480 by 135; right of x = 115 and below y = 100 is room for more.
    static Ref<Node> bossBanner(const WorldBossConfig& boss);
};

}  // namespace game
