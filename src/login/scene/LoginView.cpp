#include "login/scene/LoginView.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/downloads/UpdateConfig.h"
#include "core/platform/ChannelManager.h"
#include "engine/input/Menu.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

LoginView::LoginView() {
    const auto [width, height] = size();
    add(make<Sprite>("Game_Logo.jpg"), {.at = {width / 2, height / 2}});
    add(make<CCLabelShadowEx>(text("TXT_LOGIN_TIPS_COPYRIGHT"), TextStyle{.font = "Times New Roman", .size = 24}),
        {.at = {width / 2, 15}})
        .setShadowColor(kBlack);
    const VersionConfig& version = UpdateConfig::shared().version();
    // Each part shows only its low byte: a main of 0x0102 appears as 2.
    add(make<Label>(fmt::format("Ver {}.{}", version.main & 0xFF, version.sub & 0xFF), TextStyle{.size = 24}),
        {.at = {20, 10}, .anchor = Point{}});
    mControls = &add(make<Node>());
    // With the switch off the constructor ends here and mForum keeps its null.
    if (toInt(ServerSwitches::getValueByKey("LOGIN_BBS_ISSHOW")) != 1) return;
    const ResPath images("UI/Login");
    mForum =
        &add(make<Menu>()).addItem("login_bbs.png", {.at = {width - 20, height - 20}, .anchor = {1, 1}}, slot(this, [] {
                                       ChannelManager::shared().doShowURL(
                                           ServerSwitches::getValueByKey("LOGIN_BBS_APPLE_URL"));
                                   }));
}

void LoginView::removeForumButton() {
    // The member is emptied before the node goes, so a second call finds null and does nothing.
    if (mForum) std::exchange(mForum, nullptr)->remove();
}

}  // namespace game
