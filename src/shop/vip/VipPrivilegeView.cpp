/*
 * Shows the privileges of the player's VIP level, with those of the next level beside them if he
 * is a VIP and there is one. Whether a next level was found decides the layout, and together with
 * his remaining time it decides the button's title, its target and whether it can be pressed.
 */
#include "shop/vip/VipPrivilegeView.h"

#include <fmt/core.h>

#include "actors/players/PlayerManage.h"
#include "actors/tables/VipTable.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "shop/vip/VipRechargeView.h"
#include "shop/vip/VipUpgradeView.h"
#include "shop/vip/VipView.h"
#include "ui/buttons/TextRow.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

constexpr float kPrivilegesMiddle = 410;

// Puts a number before each line: "A\nB" becomes "1. A\n2. B". The break goes before each line but
// the first, so none is left at the end.
std::string numberedLines(std::string_view description) {
    std::string lines;
    for (int number = 1; const std::string& line : splitString(description, "\n")) {
        lines += fmt::format("{}{}. {}", lines.empty() ? "" : "\n", number++, line);
    }
    return lines;
}

}  // namespace

VipPrivilegeView::VipPrivilegeView() : FramedPopup({.size = {820, 440}}) {
    constexpr float kAside = 194;
    const ResPath images("UI/Vip");
    const bool isVip = ownPlayer().getIsVip();
    const Vip& level = VipViewBase::shownLevel();
    // Null for a player who isn't a VIP, and also when the table has no next level.
    const Vip* next = isVip ? VipTable::shared().getVipByLevel(level.nextSid) : nullptr;
    content().add(make<FontLabel>(level.name + " " + text("TXT_VIP_VIP_PRIVILEGE2"), "ui_bmfont_30_nor.fnt"),
                  {.at = {kPrivilegesMiddle, 415}});
    // Two panels stand at 410 - 194 = 216 and 410 + 194 = 604; a single one stands in the middle
    // at 410.
    Node& own = addLevel(level, next ? kPrivilegesMiddle - kAside : kPrivilegesMiddle);
    if (isVip) own.add(make<Sprite>("vip_reached.png"), {.at = {own.size().width - 12, 12}, .anchor = {1, 0}});
    if (next) addLevel(*next, kPrivilegesMiddle + kAside);
    addAction(next != nullptr);
}

// Returns the panel so that the constructor can put the badge on the player's own level.
Node& VipPrivilegeView::addLevel(const Vip& level, float x) {
    auto& panel = content().add(make<Sprite>("vip_up_bg.png"), {.at = {x, 238}});
    const auto [width, height] = panel.size();
    panel.add(make<Label>(level.name, TextStyle{.size = 24, .color = {255, 214, 90}}),
              {.at = {width / 2, height - 30}});
    panel.add(make<ScrollTextView>(numberedLines(level.description), Size{width - 40, height - 120}),
              {.at = {20, 60}, .anchor = {0, 0}});
    return panel;
}

void VipPrivilegeView::addAction(bool hasNextLevel) {
    const Player& self = ownPlayer();
    // Compares with 0 and not by sign, so a negative number of seconds counts as time left.
    const bool hasTimeLeft = self.vipLevel > 0 && self.vipRemainSeconds != 0;
    // A level above 0 without time left means renewal, and level 0 means opening. Both lead to the
    // recharge window, even when there is no next level.
    const char* title = hasTimeLeft ? (hasNextLevel ? "TXT_VIP_VIP_LEVEL_UP_DIRECTLY" : "TXT_VIP_VIP_FULL_LEVEL")
                                    : (self.vipLevel > 0 ? "TXT_VIP_VIP_RENEW" : "TXT_VIP_VIP_OPEN");
    auto& button = addButton(textButton("btn_vip_1_nor.png", title), {.at = {kPrivilegesMiddle, 58}},
                             slot(this, [this, hasTimeLeft] {
                                 // The choice is captured when the window is built, so the button
                                 // does what its title says even if the VIP state changes
                                 // meanwhile.
                                 hasTimeLeft ? VipUpgradeView::open() : make<VipRechargeView>()->show();
                                 dismiss();
                             }));
    // At the highest level there is no rise to pay for.
    button.setEnabled(!hasTimeLeft || hasNextLevel);
}

}  // namespace game
