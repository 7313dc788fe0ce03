/*
 * Builds two linked pages on a shared base: the privileges of the player's VIP level, and its
 * weekly award. The base draws the level bar, the time left and the open or renew button; each
 * page overrides refresh(), calling the base's version first. The base constructor does not call
 * refresh(), so each page does so as the last step of its own constructor, once its widgets exist.
 * After that, a kVipState answer on VipManage's queue repeats it.
 */
#include "shop/vip/VipView.h"

#include "actors/players/PlayerManage.h"
#include "actors/tables/VipTable.h"
#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "shop/vip/VipManage.h"
#include "shop/vip/VipRechargeView.h"
#include "shop/vip/VipUpgradeView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

// The places of a page's three buttons.
constexpr Point kVipLeftButton{170, 60}, kVipMiddleButton{410, 60}, kVipRightButton{650, 60};

// Rounds up to whole days, so a part of a day counts as one: 1 and 86400 seconds give 1, 86401
// gives 2, and 0 gives 0. The 64-bit kDay keeps the sum from overflowing an int. A negative value
// gives the deadline text instead of a number.
std::string vipTimeLeft(int seconds) {
    constexpr std::int64_t kDay = 86400;
    if (seconds < 0) return text("TXT_MAIL_BUY_GOODS_DEADLINE");
    return fill(text("TXT_VIP_VIP_TIME_VALUE"), {{"/f", (seconds + kDay - 1) / kDay}});
}

}  // namespace

VipViewBase::VipViewBase(std::string_view openButton, std::string_view renewButton, Point buttonPlace)
    : FramedPopup({.picture = "vip_bg.png", .closeButton = "ic_back_big_nor.png", .folders = {"UI/Vip"}}) {
    const ResPath pictures = images();
    const auto recharge = slot(this, [] { make<VipRechargeView>()->show(); });
    // Both buttons share one place and one action; refresh() shows just one of them, depending on
    // whether vipLevel is below 1.
    mOpen = &addButton(openButton, {.at = buttonPlace}, recharge);
    mRenew = &addButton(renewButton, {.at = buttonPlace}, recharge);
    mPoints = &content().add(make<ProgressView>("vip_arrow_bg.png", "vip_arrow_bar.png", TextStyle{.size = 32}),
                             {.at = {410, 440}, .anchor = {0.5f, 0.5f}});
    mIcons = &content().add(make<Node>(), {.at = {410, 440}});
    mTime = &content().add(make<Label>(), {.at = {180, 385}, .anchor = {0, 0.5f}});
    mSpeed = &content().add(make<Label>(), {.at = {640, 385}, .anchor = {1, 0.5f}});
    observe<&VipViewBase::vipResponds>(VipManage::kQueue);
}

// Tries the player's own level, then level 1, and falls back to an empty static row, so callers
// can use the reference even when the table lacks both.
const Vip& VipViewBase::shownLevel() {
    static const Vip none;
    for (const int level : {ownPlayer().vipLevel, 1}) {
        if (const Vip* row = VipTable::shared().getVipByLevel(level)) return *row;
    }
    return none;
}

void VipViewBase::vipResponds() {
    // Answers to other commands leave the page as it is.
    if (VipManage::shared().lastCommand() == VipManage::kVipState) refresh();
}

void VipViewBase::refresh() {
    const Player& self = ownPlayer();
    mTime->setText(text("TXT_VIP_VIP_TIME") + ": " + vipTimeLeft(self.vipRemainSeconds));
    mSpeed->setText(text("TXT_VIP_VIP_SPEED") + ": " + fill(text("TXT_VIP_VIP_SPEED_VALUE"), {{"/f", self.vipSpeed}}));
    mOpen->setVisible(self.vipLevel < 1);
    mRenew->setVisible(self.vipLevel >= 1);
    showLevels(shownLevel());
}

void VipViewBase::showLevels(const Vip& level) {
    const Vip* next = VipTable::shared().getVipByLevel(level.nextSid);
    mIcons->removeChildren();
    // Each end of the bar gets an icon; without a next row, the same level stands on both sides.
    for (const auto& [row, x] : {std::pair(&level, -305.f), std::pair(next ? next : &level, 305.f)})
        mIcons->add(makeFrom<Sprite>("UI/Icon", ownPlayer().getIsVip() ? row->icon : row->disIcon), {.at = {x, 0}});

    // The top level has no goal to count towards, so its bar is set to 100 of 100 and shows a text
    // in place of the numbers.
    const bool isTop = level.nextSid < 1;
    mPoints->setMaxValue(isTop ? 100 : level.upLevelExp);
    mPoints->setCurValue(isTop ? 100 : ownPlayer().vipExp);
    isTop ? mPoints->setDisplayText(text("TXT_VIP_VIP_FULL_LEVEL")) : mPoints->setTextMode(ProgressView::Text::numbers);
}

void VipViewBase::switchTo(const Ref<VipViewBase>& page) {
    dismiss();
    page->show();
}

VipView::VipView() : VipViewBase("btn_vip_openlarge_nor.png", "btn_vip_renewlarge_nor.png", kVipRightButton) {
    constexpr Size kBox{308, 150};
    const TextStyle heading{.size = 24, .color = {255, 214, 90}};
    const ResPath pictures = images();
    mUpgrade = &addButton({"btn_levelup_nor.png", {}, "btn_levelup_dis.png"}, {.at = kVipLeftButton},
                          slot(this, [] { VipUpgradeView::open(); }));
    addButton("btn_weekly_nor.png", {.at = kVipMiddleButton}, slot(this, [this] { switchTo(make<VipViewReward>()); }));

    content().add(make<Sprite>("vip_seperator.png"), {.at = {410, 230}});
    mTitle = &content().add(make<Label>("", heading), {.at = {225, 315}});
    mPrivileges = &content().add(make<ScrollTextView>("", kBox), {.at = {71, 135}, .anchor = {0, 0}});
    content().add(make<Label>(text("TXT_VIP_SHENGJIJIANGLI"), heading), {.at = {595, 315}});
    mOutlook = &content().add(make<ScrollTextView>("", kBox), {.at = {441, 135}, .anchor = {0, 0}});
    VipView::refresh();
}

void VipView::refresh() {
    VipViewBase::refresh();
    const Player& self = ownPlayer();
    const Vip* own = VipTable::shared().getVipByLevel(self.vipLevel);
    // Asks the table directly, because shownLevel() answers with level 1 for a player who has no
    // level. A rise needs a level above 0, time that is not 0, a row in the table and a next
    // level.
    mUpgrade->setEnabled(self.vipLevel > 0 && self.vipRemainSeconds != 0 && own && own->nextSid > 0);
    mTitle->setText(shownLevel().name + " " + text("TXT_VIP_VIP_PRIVILEGE2"));
    mPrivileges->setContent(shownLevel().description);
    mOutlook->setContent(text("TXT_VIP_XINJIAMIAOSHU"));
}

VipViewReward::VipViewReward() : VipViewBase("btn_vip_open_nor.png", "btn_vip_renew_nor.png", kVipLeftButton) {
    const ResPath pictures = images();
    addButton("btn_vip_privilege_nor.png", {.at = kVipMiddleButton}, slot(this, [this] { switchTo(make<VipView>()); }));
    // Two buttons lie on one place because their disabled pictures differ. mNoClaim, which is
    // never enabled, is for players without VIP; mClaim shows the received picture when no award
    // is available.
    mNoClaim = &addButton({"btn_vip_accept_nor.png", {}, "btn_vip_accept_dis.png"}, {.at = kVipRightButton}, {});
    mNoClaim->setEnabled(false);
    mClaim = &addButton({"btn_vip_accept_nor.png", {}, "btn_vip_received_dis.png"}, {.at = kVipRightButton},
                        slot(this, [] { VipManage::shared().sendGetVipAward(); }));
    content().add(make<Sprite>("vip_title.png"), {.at = {410, 318}});
    mAwards = &content().add(make<Node>(), {.at = {410, 210}});
    VipViewReward::refresh();
}

void VipViewReward::refresh() {
    constexpr float kStep = 130, kWidestRow = 780;
    VipViewBase::refresh();
    const Player& self = ownPlayer();
    mNoClaim->setVisible(!self.getIsVip());
    mClaim->setVisible(self.getIsVip());
    mClaim->setEnabled(self.vipAwardAvailable);

    const Vip& level = shownLevel();
    auto cells = awardCells(level.awards, RewardItemView::Style::large);
    for (const auto& [currency, amount] :
         {std::pair(RewardCurrency::medals, level.medal), std::pair(RewardCurrency::giftCoupons, level.gifts),
          std::pair(RewardCurrency::gold, level.money)}) {
        if (amount > 0) cells.push_back(make<RewardItemView>(currency, amount));
    }
    // The view grows by 130 a cell up to 780: four cells make 520, six fill it, and a seventh no
    // longer widens it.
    const Size view{std::min(kStep * static_cast<float>(cells.size()), kWidestRow), 150};
    mAwards->removeChildren();
    mAwards->add(awardRow(cells, view, kStep), {.anchor = {0.5f, 0.5f}});
}

}  // namespace game
