/*
 * Runs the gifts window: a row of tab buttons above one view of gift pages for each tab, where a
 * view is built on first use and afterwards only shown or hidden. The constructor builds the
 * starting tab and asks the server for the state of the gifts. When the answer comes through
 * VipManage's queue, the views built so far are updated from the list of claimable sids. While the
 * guide runs, some of these steps also move it on.
 */
#include "shop/gifts/ConsumeCtrl.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "session/guide/GuideManage.h"
#include "shop/gifts/ConsumeBaseView.h"
#include "shop/vip/VipManage.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

namespace {

using CsmType = ConsumeCtrl::CsmType;

// In the order of CsmType.
constexpr std::pair<const char*, const char*> kGiftTabs[] = {
    {"btn_consume_allrecharge_nor.png", "btn_consume_allrecharge_sel.png"},
    {"btn_consume_allconsumption_nor.png", "btn_consume_allconsumption_sel.png"},
    {"btn_consume_gifts_nor.png", "btn_consume_gifts_sel.png"},
    {"btn_consume_monthcard_nor.png", "btn_consume_nonthcard_sel.png"}};

// Makes one page for each row. What follows the rows goes to each page's constructor after its
// row, as the kind does for ConsumeGiftsItem.
template <class Item, class Row, class... More>
std::vector<Ref<GiftsItem>> giftPages(const std::vector<Row>& rows, More... more) {
    std::vector<Ref<GiftsItem>> items;
    for (const Row& row : rows) items.push_back(make<Item>(row, more...));
    return items;
}

std::vector<Ref<GiftsItem>> giftPagesOf(CsmType tab) {
    using Kind = ConsumeGiftsItem::EItemType;
    const auto& vip = VipManage::shared();
    if (tab == CsmType::recharge) return giftPages<ConsumeGiftsItem>(vip.chargeGifts, Kind::recharge);
    if (tab == CsmType::spending) return giftPages<ConsumeGiftsItem>(vip.consumeGifts, Kind::spending);
    if (tab == CsmType::level) return giftPages<LevelGiftsItem>(vip.levelGifts);
    // The month card has no list of rows. Its single page looks up the card by itself.
    return {make<MonthGiftsItem>()};
}

// The cast gives null for pages that aren't level gifts, so these are never guided, whatever their
// sid.
bool isGuidedGift(const GiftsItem& item) {
    constexpr int kGuidedLevel = 10;
    const auto* gift = dynamic_cast<const LevelGiftsItem*>(&item);
    return gift && gift->level() == kGuidedLevel && GuideManage::shared().isGUide();
}

void advanceGiftGuide() {
    if (GuideManage::shared().isGUide()) GuideManage::shared().getNextGuideLayer();
}

}  // namespace

ConsumeCtrl::ConsumeCtrl(CsmType tab)
    : FramedPopup({.size = {940, 590},
                   .picture = "bg_ellipse_11.png",
                   .closeButton = "ic_back_big_nor_2.png",
                   .folders = {"UI/Consume", "UI/Icon"}}),
      mTab(tab) {
    const ResPath pictures = images();
    addPanel(content(), "bg_ellipse_12.png", {10, 10, 920, 505});
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&ConsumeCtrl::selectTab>(this)), {.at = {25, 515}});
    int number = 0;
    // The buttons are numbered in the order of the table, which lets selectTab() cast a number
    // straight to a CsmType: 2 is the level tab.
    for (const auto& [normal, selected] : kGiftTabs) tabs.appendButton(normal, selected, number++);
    tabs.setSelect(static_cast<int>(tab));
    createCsmGiftsView();

    VipManage::shared().sentGetGiftsInfo();
    observe<&ConsumeCtrl::onGiftsInfoUpdated>(VipManage::kQueue);
    advanceGiftGuide();
}

void ConsumeCtrl::close() {
    if (GuideManage::shared().isGUide()) GuideManage::shared().setFinishGuideLayer();
    dismiss();
}

void ConsumeCtrl::selectTab(int tab) {
    mTab = static_cast<CsmType>(tab);
    if (!mViews.contains(mTab)) {
        createCsmGiftsView();
        // The new pages haven't seen the server's answer, so they are filled from what VipManage
        // holds now. With true, a guided gift that isn't listed doesn't count as just bought, and
        // the guide stays where it is.
        updateAllGiftsItem(true);
    }
    for (const auto& [each, view] : mViews) view->onSetVisible(each == mTab);
}

void ConsumeCtrl::createCsmGiftsView() {
    // The pages load their pictures while they are built. This also runs from selectTab(), when
    // the constructor's own ResPath has ended.
    const ResPath pictures = images();
    mViews[mTab] = &content().add(make<ConsumeBaseView>(giftPagesOf(mTab)), {.at = {15, 5}});
    if (mTab == CsmType::level) advanceGiftGuide();
}

void ConsumeCtrl::onGiftsInfoUpdated() {
    // The queue also tells of other answers, such as those on the online gift.
    if (VipManage::shared().lastCommand() == VipManage::kGiftState) updateAllGiftsItem(false);
}

void ConsumeCtrl::updateAllGiftsItem(bool fromTabSwitch) {
    for (const auto& [tab, view] : mViews) {
        for (const auto& item : view->items()) {
            const bool claimable = std::ranges::count(VipManage::shared().claimableGiftSids(), item->getSid()) > 0;
            item->updateState(claimable);
            if (claimable || fromTabSwitch || !isGuidedGift(*item)) continue;
            // The player has bought the gift of the guide. It shows him the next gift and the way out.
            mViews[mTab]->scrollToNextPage();
            advanceGiftGuide();
        }
    }
}

}  // namespace game
