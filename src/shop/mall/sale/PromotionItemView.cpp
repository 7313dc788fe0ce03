/*
 * Builds the tile of one sale offer from its goods. Both constructors start with addItem, which
 * sets the tile's size and creates the menu that the later buttons are added to. Prices, badge and
 * buttons follow, depending on the kind of offer. Taps go out through the caller's callback for
 * the icon, and to the buy or present window for the buttons. Only a counted sale gets the label
 * that updateTimeRemainLabel fills.
 */
#include "shop/mall/sale/PromotionItemView.h"

#include <fmt/core.h>

#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/scenes/Nodes.h"
#include "engine/input/Menu.h"
#include "items/views/GoodsView.h"
#include "shop/mall/Offers.h"
#include "shop/mall/PresentView.h"
#include "shop/mall/sale/SalePromotionNetwork.h"
#include "ui/lists/TextDropList.h"

namespace game {

namespace {

constexpr Point kPromotionIcon{95, 136}, kPromotionCurrency{62, 70};
constexpr float kPromotionPriceX = 108, kPromotionButtonY = 28;

}  // namespace

PromotionItemView::PromotionItemView(const PromotionGoods& offer, IconCall onIcon) : mGoods(offer.toGoods()) {
    addItem(std::move(onIcon));
    add(currencyIcon(mGoods.buyType, 0.4f), {.at = kPromotionCurrency});
    addPrices(offer.listedPrice.value, kShopTextColor, {225, 0, 0}, mGoods.getUintPrice());
    if (offer.vipRank) addBadge(fmt::format("mall_11_vip{}.png", *offer.vipRank));
    // This comes last because showSold turns the tile as built so far into a grey picture.
    offer.isSold ? showSold() : addBuyButton(kPromotionIcon.x);
}

PromotionItemView::PromotionItemView(Goods goods, IconCall onIcon) : mGoods(std::move(goods)) {
    const bool isCounted = mGoods.getIsNewCountedSale();
    addItem(std::move(onIcon));
    add(make<Sprite>(mGoods.buyType == BuyType::point ? "diamond_2.png" : Wallet::iconOf(mGoods.buyType)),
        {.at = kPromotionCurrency})
        .setScale(0.4f);
    // 100 means no discount, so a single price is enough. Below that the full price is struck
    // through and the reduced one stands above it.
    if (mGoods.discount < 100) {
        addPrices(mGoods.getUintPrice(), kWhite, {220, 0, 0}, mGoods.getUintDiscountPrice());
    } else {
        add(make<Label>(std::to_string(mGoods.getUintDiscountPrice()), TextStyle{.size = 18}),
            {.at = {kPromotionPriceX, kPromotionCurrency.y}});
    }
    // The buy button moves left, from 95 to 51, to make room for the present button at 139.
    addBuyButton(51);
    mMenu
        ->addItem(greyWhenDisabled("btn_mall_11_present.png"), {.at = {139, kPromotionButtonY}},
                  slot(this, [this] { make<PresentView>(mGoods)->show(); }))
        .setEnabled(!isCounted);
    addBadge(isCounted ? "mall_11_limite.png" : "mall_11_hot.png");
    if (isCounted) addCountedSale();
}

void PromotionItemView::addItem(IconCall onIcon) {
    const Prop* item = mGoods.getProp();
    // The background picture gives the tile its size.
    setSize(add(make<Sprite>("mall_11_goodsItem_sold.png"), {.at = {0, 0}, .anchor = {0, 0}}).size());
    add(shopLabel(item->name(), 12, 130), {.at = {kPromotionIcon.x, 192}});
    mMenu = &add(make<Menu>());
    mMenu
        ->addItem(
            "goods_bg.png", {.at = kPromotionIcon},
            slot(this, [this, onIcon = std::move(onIcon)] { onIcon(*mGoods.getProp(), toWindow(kPromotionIcon)); }))
        .setScale(0.95f);
    add(make<GoodsView>(item), {.at = kPromotionIcon}).setCount(mGoods.count);
}

// The two prices share a column around the currency icon's height of 70: the struck one at 60, the
// asked one at 78.
void PromotionItemView::addPrices(int struck, Color struckColor, Color lineColor, std::int64_t asked) {
    auto& before = add(make<Label>(std::to_string(struck), TextStyle{.size = 12, .color = struckColor}),
                       {.at = {kPromotionPriceX, kPromotionCurrency.y - 10}});
    strikeThrough(before, {50, 1}, lineColor);
    add(make<Label>(std::to_string(asked), TextStyle{.size = 14}),
        {.at = {kPromotionPriceX, kPromotionCurrency.y + 8}});
}

void PromotionItemView::addBuyButton(float x) {
    mMenu->addItem("mall_11_buy_nor.png", {.at = {x, kPromotionButtonY}}, slot(this, [this] { buyOffer(mGoods); }));
}

void PromotionItemView::addBadge(std::string_view picture) {
    add(make<Sprite>(picture), {.at = {6, 180}, .anchor = {0, 1}});
}

void PromotionItemView::showSold() {
    // The picture has to be taken while the children are still there. Removing them also removes
    // the menu, so mMenu is cleared, and the sold tile keeps no buttons.
    const auto grey = Utils::getGrayscaleSpriteFromNode(*this);
    removeChildren();
    mMenu = nullptr;
    add(grey, {.at = {0, 0}, .anchor = {0, 0}});
    add(make<Sprite>("mall_11_soldout.png"), {.at = {kPromotionIcon.x, kPromotionButtonY}});
}

void PromotionItemView::addCountedSale() {
    // The panel starts at the tile's own corner but is drawn behind it, so its figures begin at x
    // = 202. It does not count towards the tile's size.
    auto& panel =
        add(make<Sprite>("img_countedsale_attributes_list.png"), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    const auto addFigure = [&panel](const char* caption, float y, std::string_view value) {
        panel.add(shopLabel(text(caption), 16), {.at = {202, y}, .anchor = {0, 0.5f}});
        return &panel.add(make<Label>(value, TextStyle{.size = 16}), {.at = {388, y}, .anchor = {1, 0.5f}});
    };
    // The 0 stands there until the first call of updateTimeRemainLabel.
    mTimeLeft = addFigure("TXT_VIP_XIANGOU_SHENGYUSHIJIAN", 182, "0");
    mTimeLeft->setPosition({388, 158});  // too long for the caption's line
    addFigure("TXT_CHAT_5_NEWSHOP", 116, std::to_string(mGoods.countedBought));
    addFigure("TXT_CHAT_6_NEWSHOP", 74,
              mGoods.remainCount == -1 ? text("TXT_VIP_UNLIMITED") : std::to_string(mGoods.remainCount));
    addFigure("TXT_CHAT_7_NEWSHOP", 32, "1");
}

void PromotionItemView::updateTimeRemainLabel(std::int64_t now) {
    // Tiles without a counted sale have no such label, and the call does nothing for them.
    if (mTimeLeft) mTimeLeft->setText(saleCountdown(mGoods, now));
}

}  // namespace game
