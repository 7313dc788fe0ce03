/*
 * Builds the sale window and connects its tabs with SalePromotionNetwork. Choosing a tab empties
 * the keeper's lists and puts a new page in place of the old one; for the two renewed lists it
 * then sends a request. A reply is parsed into the keeper first, and the page that belongs to it
 * is rebuilt or reloaded from there. A timer of one second runs the countdowns.
 */
#include "shop/mall/sale/SalePromotionView.h"

#include <fmt/core.h>

#include "bag/buying/MoneyLine.h"
#include "bag/popups/MallContextMenu.h"
#include "core/SearchPaths.h"
#include "session/CommonManage.h"
#include "shop/mall/sale/SalePages.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

namespace {

constexpr const char* kSaleQueue = "NEW_MALL_RECV_BUFFER_IDENTIFY";
constexpr int kShopCentreTab = 0, kVipOffersTab = 2;
// The position in this array becomes the number that chooseTab() gets, so the shop centre must
// stay at 0 and the VIP offers at 2. The discounts are whatever is neither.
constexpr const char* kSaleTabs[] = {"tab_mall_11_shopcenter", "tab_mall_11_discount", "tab_mall_11_vip"};

}  // namespace

SalePromotionView::SalePromotionView()
    : QueueKeeper(
          kSaleQueue, {.interval = 0.05f, .posts = false},
          PopupFrame{.picture = "mall_11_layer1_bg.png", .folders = {kSaleFolders.begin(), kSaleFolders.end()}}) {
    const ResPath pictures = images();
    content().add(make<Sprite>("mall_11_decorate.png"), {.at = {62, 648}});
    content().add(make<Sprite>("mall_11_title.png"), {.at = {210, 654}});
    content().add(make<Sprite>("mall_11_economy_bg.png"), {.at = {430, 650}, .anchor = {0, 0.5f}});
    content().add(moneyLine({BuyType::point, BuyType::gifts, BuyType::medal, BuyType::gold}, {152, 0}),
                  {.at = {462, 650}});
    content().add(make<Sprite>("mall_11_layer2_bg.png"), {.at = {20, 20}, .anchor = {0, 0}});
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&SalePromotionView::chooseTab>(this)), {.at = {36, 558}});
    for (int tab = 0; const char* name : kSaleTabs) {
        tabs.appendButton(fmt::format("{}_nor.png", name), fmt::format("{}_sel.png", name), tab++);
    }
    mPages = &content().add(make<Node>());
    mInfoPanel = &content().add(make<MallContextMenu>(menuPriority() - 1), {.order = 2});
    // Comes after mPages and mInfoPanel are set, because chooseTab() uses both to make the first
    // page.
    chooseTab(kShopCentreTab);

    NetWork::shared().deleteAllUnitForBuf(kSaleQueue);  // replies that came after the last window had closed
    on<&SalePromotionView::readPromotions>(SalePromotionNetwork::kPromotions);
    on<&SalePromotionView::readVipOffers>(SalePromotionNetwork::kVipOffers);
    on<&SalePromotionView::readCountedSales>(SalePromotionNetwork::kCountedSales);
    observe<&SalePromotionView::hearCommon>(CommonManage::kQueue);
    schedule<&SalePromotionView::countDown>(1);
    // Asked for after hearCommon() is registered, so that the reply finds its observer and the
    // shop centre can update its times.
    CommonManage::shared().requestServerTime();
}

void SalePromotionView::chooseTab(int tab) {
    // Must come before the new page is made: a page of offers takes them from the keeper at that
    // moment and would show those of an earlier visit.
    SalePromotionNetwork::shared().clearLists();
    if (tab == kShopCentreTab) {
        mPages->removeChildren();
        mCentre = &mPages->add(make<ShopCentrePage>(*mInfoPanel));
    } else {
        const RefreshType list = tab == kVipOffersTab ? RefreshType::vip : RefreshType::promotion;
        // The page is made from the emptied list at first. readOffers() makes it again once the
        // reply to the request below has been parsed.
        showOffers(list);
        SalePromotionNetwork::shared().sendGetGoods(list);
    }
}

void SalePromotionView::showOffers(RefreshType list) {
    mPages->removeChildren();
    mOffers = &mPages->add(make<RenewedOffersPage>(list, *mInfoPanel));
}

// ---- replies. A reply about a list that the player has left doesn't change the shown page.

void SalePromotionView::readPromotions(PackageUnit& in) {
    readOffers(RefreshType::promotion, in);
}

void SalePromotionView::readVipOffers(PackageUnit& in) {
    readOffers(RefreshType::vip, in);
}

void SalePromotionView::readOffers(RefreshType list, PackageUnit& in) {
    // The list is stored even if another tab is shown by now. The next change of tab clears it, so
    // such a late reply is not carried over into a later page.
    SalePromotionNetwork::shared().parseGoods(list, in);
    if (mOffers && mOffers->list() == list) showOffers(list);
}

void SalePromotionView::readCountedSales(PackageUnit& in) {
    SalePromotionNetwork::shared().parseCountedSaleList(in);
    if (mCentre && mCentre->showsCountedSales()) mCentre->reloadCountedSales();
}

void SalePromotionView::hearCommon() {
    // The queue tells of other commands too, and the times depend on the server's time alone.
    if (mCentre && CommonManage::shared().lastCommand() == CommonManage::kServerTime) mCentre->updateTimes();
}

void SalePromotionView::countDown() {
    // Both lists count down, whichever page is shown, and before the label is drawn, so that it
    // shows the new value.
    SalePromotionNetwork::shared().countDown();
    if (mOffers) mOffers->showCountdown();
}

}  // namespace game
