/*
 * Builds the tile of one offer from a background, an icon, a price and buttons, and reports what
 * happens to it through a single callback. The constructor lays out the common parts first; an
 * offer of the sale then gets a wider panel with its discount, its remaining count and a countdown
 * that is renewed every second. Touches near the icon are reported at once and also fed to the
 * gesture recognizer, whose taps come back as further events.
 */
#include "shop/mall/GoodsItemView.h"

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "items/views/GoodsView.h"
#include "session/CommonManage.h"
#include "shop/mall/Offers.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"

namespace game {

GoodsItemView::GoodsItemView(Goods goods, Callback<GoodsItemView&, Event> onEvent)
    : mGoods(std::move(goods)), mOnEvent(std::move(onEvent)) {
    const ResPath images("UI/Mall", "UI/Pack", "UI/Common");
    const Place ground{.at = {0, mGoods.isSaleGoods() ? 3.0f : 0.0f}, .anchor = {0, 0}};
    mNormal = &add(make<Sprite>("btn_goodsbg_nor.png"), ground);
    mSelected = &add(make<Sprite>("btn_goodsbg_sel.png"), ground);
    // Has to precede addSale(), which replaces this size with its own.
    setSize(mNormal->size());
    setSelected(false);
    addOffer();
    addButtons();
    if (mGoods.isSaleGoods()) addSale();
    mGestures->onGesture(slot<&GoodsItemView::hearGesture>(this));
    takeTouches(0, false);
}

void GoodsItemView::addOffer() {
    const float shift = mGoods.isSaleGoods() ? 3 : 0;
    const Prop* item = mGoods.getProp();
    auto& icon = add(make<GoodsView>(item), {.at = {53 + 2 * shift, 63}});
    icon.setWeaponViewEnabled(false);
    mIcon = &icon;
    add(shopLabel(item->name(), 18, 200), {.at = {100 + shift, 90}, .anchor = {0, 0.5f}});
    add(currencyIcon(mGoods.buyType, 0.375f), {.at = {110 + shift, 66}});
    auto& price =
        add(shopLabel(std::to_string(mGoods.getUintPrice()), 18), {.at = {130 + shift, 66}, .anchor = {0, 0.5f}});
    // The usual price is crossed out because addSale() writes the discounted one beside it.
    if (mGoods.isSaleGoods()) strikeThrough(price, {price.size().width + 2, 2}, {255, 0, 0});
}

void GoodsItemView::addButtons() {
    constexpr const char* kFont = "ui_bmfont_24_nor.fnt";
    auto& menu = add(make<Menu>());
    const auto tell = [this](Event event) { return slot(this, [this, event] { mOnEvent(*this, event); }); };
    const auto titled = [](const char* key) {
        return Looks(textButton("btn_mall_nor.png", key, kFont), textButton("btn_mall_sel.png", key, kFont),
                     textButton("btn_mall_dis.png", key, "ui_bmfont_24_dis.fnt"));
    };
    const bool hasPresents = ServerSwitches::isCanPresent();
    menu.addItem({"btn_shoppingcar_nor.png", "btn_shoppingcar_sel.png"}, {.at = {330, 76}}, tell(Event::cart));
    // Without the present button this one moves from 160 to 280, into the space that the pair
    // would share.
    menu.addItem(titled("TXT_FORGE_EVENT_BUY"), {.at = {hasPresents ? 160.0f : 280.0f, 25}}, tell(Event::buy));
    if (!hasPresents) return;
    // An offer that can't be given away keeps the button, but disabled.
    menu.addItem(titled("TXT_MALL_SEND"), {.at = {295, 25}}, tell(Event::present)).setEnabled(mGoods.canPresent);
}

void GoodsItemView::addSale() {
    // Set first, since the panel and the sprite below take their measures from size().
    setSize({771, 112});
    addPanel(*this, "bg_ellipse_5.png", {{}, size()}, -1);
    auto& panel = add(make<Sprite>("bg_sale_goods.png"), {.at = {385, size().height / 2}, .anchor = {0, 0.5f}});
    // Writes the words and returns where the next ones may stand.
    const auto write = [&panel](std::string_view words, Point at) {
        // The 6 is the gap between words: a label 40 wide at x 14 puts the next one at 14 + 40 + 6
        // = 60.
        return at + Point{panel.add(shopLabel(words, 18), {.at = at, .anchor = {0, 0.5f}}).size().width + 6, 0};
    };
    const Point price = write(text("TXT_VIP_XIANGOU_XIANJIA"), {14, 78});
    panel.add(currencyIcon(mGoods.buyType, 0.375f),
              {.at = write(std::to_string(mGoods.getUintDiscountPrice()), price), .anchor = {0, 0.5f}});
    // A count of -1 has a text of its own, without a number. The inner call is evaluated first, as
    // its result is the place for these words.
    write(mGoods.remainCount == -1 ? text("TXT_MALL_SHANGCHENG_011")
                                   : fill(text("TXT_UNION_SHANGCHENG_03"), {{"/s", mGoods.remainCount}}),
          write(text("TXT_VIP_XIANGOU_XIANGOU"), {180, 78}));
    mCountdown = &panel.add(shopLabel("", 18),
                            {.at = write(text("TXT_VIP_XIANGOU_SHENGYUSHIJIAN"), {14, 50}), .anchor = {0, 0.5f}});
    write(fill(text("TXT_VIP_XIANGOU_XUYAOVIP"), {{"/s", 0}}), {14, 22});
    // Fills the empty countdown right away; otherwise it would stay blank until the first tick.
    updateTime();
    schedule<&GoodsItemView::updateTime>(1);
}

void GoodsItemView::updateTime() {
    // While there is no server time, the countdown keeps its text and the next tick tries again.
    if (const auto& time = CommonManage::shared().serverTime) mCountdown->setText(saleCountdown(mGoods, time->now()));
}

void GoodsItemView::setSelected(bool selected) {
    mNormal->setVisible(!selected);
    mSelected->setVisible(selected);
}

bool GoodsItemView::touchBegan(const Touch& touch) {
    constexpr float kReach = 45;
    // Takes touches up to 45 from the icon's centre: an offset of (27, 36) is exactly 45 and
    // counts, (30, 40) is 50 and doesn't. Refused touches don't reach the recognizer.
    if (isClippedAt(touch.now) || (touch.now - getGoodsViewLocationInWorld()).length() > kReach) return false;
    mGestures->touchBegan(touch, 0);
    // Sent before it is known whether the touch becomes a tap, so the tile is marked as soon as
    // the finger is down.
    mOnEvent(*this, Event::touched);
    return true;
}

void GoodsItemView::hearGesture(int, Gesture gesture) {
    if (gesture == Gesture::tap) mOnEvent(*this, Event::tapped);
    if (gesture == Gesture::doubleTap) mOnEvent(*this, Event::tappedTwice);
}

}  // namespace game
