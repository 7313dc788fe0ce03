/*
 * Shows the current online gift and lets the player claim it once its countdown stands at zero.
 * The constructor draws what VipManage already holds and asks the server if there is no gift yet.
 * Later answers reach refresh() through VipManage's queue.
 */
#include "shop/gifts/OnlineAwardsView.h"

#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "shop/vip/VipManage.h"

namespace game {

OnlineAwardsView::OnlineAwardsView()
    : FramedPopup({.picture = "chest_bg.png", .closeButton = {}, .folders = {"UI/Vip"}}) {
    const ResPath pictures = images();
    const auto [width, height] = content().size();
    addButton("btn_back_normal_nor.png", {.at = {width - 15, height - 83}, .anchor = {1, 1}},
              slot<&OnlineAwardsView::dismiss>(this));
    mClaim = &addButton({"btn_vip_accept_nor.png", {}, "btn_vip_accept_dis.png"},
                        {.at = {width / 2 + 10, 40}, .anchor = {0.5f, 0}},
                        slot(this, [] { VipManage::shared().sendGetGifts(VipManage::shared().onlineGiftSid()); }));
    // A holder that stays for the life of the popup, while refresh() replaces the row of cells in
    // it.
    mAwards = &content().add(make<Node>(), {.at = {42, 135}});

    observe<&OnlineAwardsView::vipResponds>(VipManage::kQueue);
    refresh();
    if (!VipManage::shared().getCurrOnlinGifts()) VipManage::shared().sendGetOnlineGiftInfo();
}

void OnlineAwardsView::vipResponds() {
    if (VipManage::shared().lastCommand() == VipManage::kOnlineGift) refresh();
}

void OnlineAwardsView::refresh() {
    constexpr std::size_t kAwardsInView = 5;
    const auto& vip = VipManage::shared();
    const OnlineGifts* gift = vip.getCurrOnlinGifts();
    mClaim->setEnabled(gift && vip.onlineGiftSeconds() == 0);

    // refresh() runs every second. If it made new cells each time, it would break off the player's swipe or tap.
    if (gift == mShownGift) return;
    // Remembers which gift the cells belong to. A gift that goes away counts as a change, too: the
    // old cells are removed and the holder stays empty.
    mShownGift = gift;
    mAwards->removeChildren();
    if (!gift) return;
    mAwards->add(awardRow(awardCells(gift->awards, RewardItemView::Style::large), {635, 150}, 128))
        .setScrollable(gift->awards.size() > kAwardsInView);
}

}  // namespace game
