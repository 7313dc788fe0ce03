/*
 * Builds two pages of the sale window: one with a single hot offer to browse beside the popular
 * and counted lists, the other with offers that a refresh renews. Their lists build tiles by index
 * from goods kept in members, so those have to be filled before a list is loaded. Requests leave
 * on a tap, and the display catches up later through calls such as reloadCountedSales or the
 * notice that a request has ended. The information panel is held by reference and has to outlive
 * the pages.
 */
#include "shop/mall/sale/SalePages.h"

#include <fmt/core.h>

#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "bag/popups/MallContextMenu.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "session/CommonManage.h"
#include "shop/mall/Offers.h"
#include "shop/mall/sale/HotSaleView.h"
#include "shop/mall/sale/RefreshConsumeAltert.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/tiles/PagedTiles.h"

namespace game {

namespace {

constexpr Size kCentreListSize{596, 440};
constexpr Point kCentreListPlace{510, 38};
constexpr float kSaleHeadY = 522;

void addSpeech(Node& page, const char* bubble, const char* key, Point at) {
    auto& ground = page.add(make<Sprite>(bubble), {.at = at});
    const TextStyle style{.size = 16, .color = {90, 50, 30}, .box = {ground.size().width - 24, 0}};
    ground.add(make<Label>(text(key), style), {.at = Rect({}, ground.size()).centre()});
}

// Makes the callback for a tile's icon: the panel takes the tapped item and moves to the icon.
PromotionItemView::IconCall showItemIn(MallContextMenu& panel) {
    return slot(&panel, [&panel](const Prop& item, Point at) {
        gameLog.debug("GoodsItemView Single Tap");
        panel.setView(item);
        panel.placeAt(at);
    });
}

}  // namespace

// ---- the shop centre

ShopCentrePage::ShopCentrePage(MallContextMenu& infoPanel) : mInfoPanel(infoPanel) {
    const ResPath images(kSaleFolders);
    add(make<Sprite>("mall_11_fairy_2.png"), {.at = {105, 470}});
    addSpeech(*this, "bg_mall_11_speek_2.png", "TXT_CHAT_1_NEWSHOP", {325, 480});
    auto& menu = add(make<Menu>(), {.order = 1});
    addHotArea(menu);
    addList(menu);
}

void ShopCentrePage::addHotArea(Menu& menu) {
    constexpr float kMiddle = 260;
    for (const Goods& goods : GoodsManage::shared().getHotSaleGoods()) {
        // Offers whose item is unknown are left out here, because the name and the information
        // panel use the item without another check.
        if (goods.getProp()) mHotOffers.push_back(goods);
    }
    add(make<Sprite>("bg_mall_11_pet.png"), {.at = {kMiddle, 30}, .anchor = {0.5f, 0}});
    // The button looks up mHotIndex at the tap, so one button serves whichever offer is on show.
    auto& buy = menu.addItem({"btn_mall_11_buy_nor.png", {}, "btn_mall_11_buy_dis.png"}, {.at = {kMiddle, 68}},
                             slot(this, [this] { make<BuyView>(mHotOffers[mHotIndex])->show(); }));
    // Without offers the page ends here. The arrows and the information button are not added, so
    // nothing can call showHotOffer on an empty list.
    if (mHotOffers.empty()) return buy.setEnabled(false);

    mHotName = &add(make<Label>("", TextStyle{.size = 22}), {.at = {kMiddle, 354}});
    mHotNumber = &add(make<Label>(), {.at = {82, 68}});
    mPreview = &add(make<HotSaleView>(), {.at = {kMiddle, 204}, .anchor = {0.5f, 0.5f}});
    mPreviousHot = &menu.addItem(greyWhenDisabled("mall_11_arrow_right.png"), {.at = {82, 210}},
                                 slot(this, [this] { showHotOffer(mHotIndex - 1); }));
    // The left arrow is the right one mirrored.
    mPreviousHot->setScale(-1, 1);
    mNextHot = &menu.addItem(greyWhenDisabled("mall_11_arrow_right.png"), {.at = {438, 210}},
                             slot(this, [this] { showHotOffer(mHotIndex + 1); }));
    menu.addItem("btn_exclamationmark.png", {.at = {438, 346}}, slot<&ShopCentrePage::explainHotOffer>(this));
    showHotOffer(0);
}

// The index has to be below the number of offers. Switching off the arrows at both ends keeps it
// there, which matters most at 0, where mHotIndex - 1 would wrap round to a huge number. With
// three offers, index 0 shows 1/3 and leaves just the next arrow on.
void ShopCentrePage::showHotOffer(std::size_t index) {
    mHotIndex = index;
    mPreview->updateViewWithGoods(mHotOffers[index]);
    mHotName->setText(mHotOffers[index].getProp()->name());
    mHotNumber->setText(fmt::format("{}/{}", index + 1, mHotOffers.size()));
    mPreviousHot->setEnabled(index > 0);
    mNextHot->setEnabled(index + 1 < mHotOffers.size());
}

void ShopCentrePage::explainHotOffer(MenuItem& button) {
    mInfoPanel.setView(*mHotOffers[mHotIndex].getProp());
    // The panel opens 10 to the right of the button, level with its top.
    mInfoPanel.placeAt({button.windowBox().right() + 10, button.windowBox().top()});
}

void ShopCentrePage::addList(Menu& menu) {
    constexpr float kColumnWidth = 410;
    // The ground has no picture yet; the chosen tab sets it.
    mListGround = &add(make<Sprite>(), {.at = kCentreListPlace - Point{8, 8}, .anchor = {0, 0}});
    add(make<SwitchButtonView>(std::vector{text("TXT_MALL_HOT"), text("TXT_MALL_XIANGOU")},
                               slot<&ShopCentrePage::chooseSubTab>(this)),
        {.at = {502, kSaleHeadY}, .anchor = {0, 0.5f}});
    mPopularList =
        &add(make<PagedTiles>(kCentreListSize, slot<&ShopCentrePage::addPopularTile>(this)), {.at = kCentreListPlace});
    mCountedList = &add(make<TableView>(kCentreListSize, kColumnWidth, slot<&ShopCentrePage::fillCountedColumn>(this),
                                        Direction::horizontal),
                        {.at = kCentreListPlace});
    mPreviousPage =
        &menu.addItem({"btn_mall_11_prepage.png", {}, "btn_mall_11_prepage_dis.png"}, {.at = {1024, kSaleHeadY}});
    mNextPage = &menu.addItem({"btn_mall_nextpage.png", {}, "btn_mall_nextpage_dis.png"}, {.at = {1088, kSaleHeadY}});
    // The arrows turn the pages of the popular list alone, which is why chooseSubTab hides them
    // together with it.
    mPopularList->setArrows(*mPreviousPage, *mNextPage);
    // This has to come last: it uses the ground, both lists and the arrows made above.
    chooseSubTab(0);
}

void ShopCentrePage::chooseSubTab(int subTab) {
    mShowsCountedSales = subTab == 1;
    mCountedList->setVisible(mShowsCountedSales);
    for (Node* node : std::initializer_list<Node*>{mPopularList, mPreviousPage, mNextPage}) {
        node->setVisible(!mShowsCountedSales);
    }
    // Popular goods are at hand and shown at once. Counted sales are asked for from the server,
    // and their list is filled when reloadCountedSales is called.
    mShowsCountedSales ? SalePromotionNetwork::shared().sendGetCountedSaleList() : showPopularGoods();
}

void ShopCentrePage::showPopularGoods() {
    // The constructor's search folders are local to it, so a later tap has to set them again for
    // the pictures loaded here.
    const ResPath images(kSaleFolders);
    mListGround->show("bg_mall_11_sale.png");
    mPopular = GoodsManage::shared().filterGoods(GoodsShowLabel::recomment, GoodsShowLabel::hot, ownPlayer().sex);
    // Six places make a page, two rows of three with the upper row first.
    mPopularList->showTiles(mPopular.size(), {{3, 224}, {203, 224}, {403, 224}, {3, 4}, {203, 4}, {403, 4}});
}

void ShopCentrePage::addPopularTile(Node& page, std::size_t index, Point at) {
    page.add(make<PromotionItemView>(mPopular[index], showItemIn(mInfoPanel)), {.at = at});
}

void ShopCentrePage::reloadCountedSales() {
    const ResPath images(kSaleFolders);
    mListGround->show("bg_mall_11_sale_2.png");
    mCountedList->reload(0);  // scrolls back to the start
    mCountedSales = SalePromotionNetwork::shared().getCountedSaleGoodsArray();
    // Two sales share a column, and an odd one gets a column to itself: 5 sales give (5 + 1) / 2 =
    // 3 columns.
    mCountedList->reload((mCountedSales.size() + 1) / 2);
}

void ShopCentrePage::updateTimes() {
    // The columns are filled again, and fillCountedColumn writes the current time left into the
    // new tiles.
    mCountedList->reload();
}

void ShopCentrePage::fillCountedColumn(TableCell& column) {
    const auto& time = CommonManage::shared().serverTime;
    // Column 2 starts at index 4 and fills its upper place first. With 5 sales the index is then
    // 5, and the loop stops before it would read past the end.
    std::size_t index = 2 * static_cast<std::size_t>(column.row());
    for (const float y : {224.0f, 4.0f}) {
        if (index == mCountedSales.size()) break;
        auto& tile =
            column.add(make<PromotionItemView>(mCountedSales[index++], showItemIn(mInfoPanel)), {.at = {3, y}});
        // Until the server's time is known, the tile keeps its 0.
        if (time) tile.updateTimeRemainLabel(time->seconds);
    }
}

// ---- the lists that the server renews

RenewedOffersPage::RenewedOffersPage(RefreshType list, MallContextMenu& infoPanel)
    : mList(list), mInfoPanel(infoPanel), mOffers(SalePromotionNetwork::shared().list(list).offers) {
    const ResPath images(kSaleFolders);
    add(make<Sprite>("mall_11_fairy_1.png"), {.at = {136, 220}});
    addSpeech(*this, "bg_mall_11_speek_1.png", list == RefreshType::vip ? "TXT_CHAT_3_NEWSHOP" : "TXT_CHAT_2_NEWSHOP",
              {136, 380});
    add(make<Sprite>("mall_11_layer3_bg.png"), {.at = {248, 28}, .anchor = {0, 0}});
    add(make<PagedTiles>(Size{850, 454}, slot<&RenewedOffersPage::addTile>(this)), {.at = {258, 38}})
        .showTiles(mOffers.size(),
                   {{19, 232}, {227, 232}, {431, 232}, {637, 232}, {19, 4}, {227, 4}, {431, 4}, {637, 4}});

    mCountdown = &add(make<Label>("", TextStyle{.size = 14}), {.at = {260, kSaleHeadY}, .anchor = {0, 0.5f}});
    add(make<Menu>())
        .addItem("mall_11_refresh.png", {.at = {1040, kSaleHeadY + 3}}, slot<&RenewedOffersPage::refresh>(this));
    // An empty node holds the cost, so that showRefreshCost can clear and rebuild it without
    // touching the rest of the page.
    mRefreshCost = &add(make<Node>());
    showCountdown();
    showRefreshCost();
    // The end of a request may have changed the free refreshes or the price, so the cost is drawn
    // again.
    observe<&RenewedOffersPage::showRefreshCost>(PendingRequest::kEnded);
}

void RenewedOffersPage::addTile(Node& page, std::size_t index, Point at) {
    page.add(make<PromotionItemView>(mOffers[index], showItemIn(mInfoPanel)), {.at = at});
}

void RenewedOffersPage::showCountdown() {
    const int seconds = SalePromotionNetwork::shared().list(mList).countdown;
    // A negative countdown leaves the label as it is.
    if (seconds < 0) return;
    // Hours and minutes, with the seconds cut off: 3725 seconds give 01:02.
    const std::string time = fmt::format("{:02}:{:02}", seconds / 3600, seconds / 60 % 60);
    mCountdown->setText(fill(text("TXT_CHAT_4_NEWSHOP"), {{"/s", time}}));
}

void RenewedOffersPage::showRefreshCost() {
    const auto& sales = SalePromotionNetwork::shared();
    mRefreshCost->removeChildren();
    // Until the numbers are known, the place for the cost stays empty.
    if (!sales.knowsRefreshes()) return;
    const int left = sales.freeRefreshesLeft();
    const std::string cost = left > 0
                                 ? fmt::format("{}: {}/{}", text("TXT_CHAT_8_NEWSHOP"), left, sales.freeRefreshes())
                                 : std::to_string(sales.getRefreshCost());
    // The label is anchored at its right end, so a longer text grows to the left, and the icon is
    // placed from its left edge.
    const auto& label =
        mRefreshCost->add(make<Label>(cost, TextStyle{.size = 18}), {.at = {952, kSaleHeadY}, .anchor = {1, 0.5f}});
    if (left == 0)
        mRefreshCost->add(currencyIcon(BuyType::point, 0.4f), {.at = {label.boundingBox().x - 18, kSaleHeadY}});
}

// The order of the checks matters: a running refresh blocks another, free refreshes are used up
// before the balance is looked at, and the question about the price comes only when the player can
// pay it.
void RenewedOffersPage::refresh() {
    auto& sales = SalePromotionNetwork::shared();
    if (sales.isRefreshing()) return;
    // A refresh might cost diamonds, and the player would not have been asked: only the list is asked for.
    if (!sales.knowsRefreshes()) return sales.sendGetGoods(mList);
    if (sales.freeRefreshesLeft() > 0) return sales.sendRefreshGoods(mList);
    if (Wallet::balance(BuyType::point) < sales.getRefreshCost()) return Wallet::offerRecharge();
    make<RefreshConsumeAltert>(mList)->show();
}

}  // namespace game
