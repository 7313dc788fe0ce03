/*
 * Fills a popup from the Player it is given, once, in the constructor; later changes to the player
 * don't reach it. Negative counts are shown as 0.
 */
#include "social/profile/RoleRecord.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/Player.h"
#include "core/Colors.h"
#include "engine/scene/Label.h"

namespace game {

RoleRecord::RoleRecord(const Player& player)
    : FramedPopup({.picture = "bg_statistics.png", .folders = {"UI/Role"}}, {.dimmed = false}) {
    const auto addText = [this](const std::string& value, Point at) {
        content().add(make<Label>(value, TextStyle{.size = 22, .color = kPopupTextColor}),
                      {.at = at, .anchor = {0.5f, 0.5f}});
    };
    const auto addNumber = [&](int number, Point at) { addText(std::to_string(std::max(number, 0)), at); };
    addNumber(player.merit, {225, 385});
    addNumber(player.secondStatistic, {505, 385});
    addNumber(player.wins, {225, 335});
    addNumber(player.losses, {505, 335});
    const double wins = std::max(player.wins, 0), losses = std::max(player.losses, 0);
    // The divisor is at least 1, so a player without fights gets 0.0%. With 3 wins and 1 loss it
    // shows 75.0%.
    addText(fmt::format("{:.1f}%", wins * 100 / std::max(wins + losses, 1.0)), {225, 285});
    for (std::size_t i = 0; i < player.battleRecord.size(); ++i) {
        // Two columns of four, filled downwards: index 5 lands at x 505, y 160.
        addNumber(player.battleRecord[i], {i < 4 ? 225.0f : 505.0f, 210 - 50 * static_cast<float>(i % 4)});
    }
}

}  // namespace game
