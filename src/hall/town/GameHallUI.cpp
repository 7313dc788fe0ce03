#include "hall/town/GameHallUI.h"

#include "core/Times.h"
#include "hall/town/UserInfoView.h"
#include "shop/vip/VipManage.h"
#include "ui/widgets/SpriteText.h"

namespace game {

GameHallUI::GameHallUI() {
    VipManage::shared().sendGetVipInfo();
    add(make<UserInfoView>(), {.at = {15, 715}, .anchor = {0, 1}});
    mClock = &add(make<SpriteText>("fontSysTime"), {.at = {185, 637}, .anchor = {0, 0}});
    displayDateTime();
}

void GameHallUI::displayDateTime() {
    std::string now = Utils::localTimeWithGMT_Time(0);
    if (now == mTime) return;
    mTime = std::move(now);
    mClock->setText(mTime);
}

}  // namespace game
