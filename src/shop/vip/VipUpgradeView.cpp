/*
 * Shows how many VIP points the player lacks for the next level and sells him the whole gap at
 * once. refresh() stores the price in mCost, and upgrade() compares that same value with the
 * balance. While the cost is not known, the constructor asks for it and the labels stay empty
 * until a notification on VipManage::kQueue runs refresh() again.
 */
#include "shop/vip/VipUpgradeView.h"

#include "actors/players/PlayerManage.h"
#include "actors/tables/VipTable.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "shop/DiamondAmount.h"
#include "shop/vip/VipManage.h"

namespace game {

void VipUpgradeView::open() {
    if (!VipManage::shared().isRising()) make<VipUpgradeView>()->show();
}

VipUpgradeView::VipUpgradeView() : FramedPopup({.size = {516, 345}, .title = "TXT_CHAT_VIPS"}) {
    const ResPath images("UI/Vip");
    content().add(make<Sprite>("vip_vipup_bg.png"), {.at = {258, 190}});
    mMissing = &content().add(make<Label>(), {.at = {360, 240}, .anchor = {0, 0.5f}});
    mCollected = &content().add(make<Label>(), {.at = {360, 190}, .anchor = {0, 0.5f}});
    mCostLabel = &addDiamondAmount(content(), "", {360, 140}, 20);
    addButton("btn_vip_levelup_nor.png", {.at = {258, 55}}, slot<&VipUpgradeView::upgrade>(this));
    refresh();
    if (!VipManage::shared().knowsRiseCost()) VipManage::shared().sendGetVipInfo();
    // The server charges for the level that the player has when the request comes, so the price follows his state.
    observe<&VipUpgradeView::refresh>(VipManage::kQueue);
}

void VipUpgradeView::refresh() {
    const Player& self = ownPlayer();
    const Vip* level = VipTable::shared().getVipByLevel(self.vipLevel);
    if (!level || !VipManage::shared().knowsRiseCost()) return;
    // Widened first, so the product below is 64-bit too. With upLevelExp 1000, vipExp 400 and
    // lvUpPoint 2, 600 points are missing and mCost is 1200. Points beyond the need count as 0,
    // not as a negative price.
    const std::int64_t missing = std::max<std::int64_t>(0, std::int64_t{level->upLevelExp} - self.vipExp);
    mCost = missing * level->lvUpPoint;
    mMissing->setText(std::to_string(missing));
    mCollected->setText(std::to_string(self.vipExp));
    mCostLabel->setText(std::to_string(mCost));
}

void VipUpgradeView::upgrade() {
    // mCost starts at 0, which would pass the balance check below before any price is known.
    if (!VipManage::shared().knowsRiseCost()) return;
    if (mCost > Wallet::balance(BuyType::point)) return Wallet::showRechargeAlert(slot<&VipUpgradeView::dismiss>(this));
    if (VipManage::shared().sendUpVipLevel()) dismiss();
}

}  // namespace game
