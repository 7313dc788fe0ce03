/*
 * Shows the shared cart as a table with one total per currency, and buys, gives away or empties
 * it. The cart itself lives in GoodsManage; rows write their changes back to it, and the totals
 * are summed from it again after a change. A deleted row first slides out and leaves the cart a
 * moment later, so finishDeletion has to run before anything else uses the cart. When the cart is
 * reported sold, the window closes itself.
 */
#include "shop/mall/ShoppingCarView.h"

#include <algorithm>

#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "engine/scene/Action.h"
#include "shop/mall/Offers.h"
#include "shop/mall/PresentView.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// The totals are shown in this order, and the player's money is checked in it.
constexpr BuyType kCartCurrencies[] = {BuyType::point, BuyType::gifts, BuyType::medal};

std::vector<Goods>& cartEntries() {
    return GoodsManage::shared().cart;
}

std::int64_t cartTotal(BuyType currency) {
    std::int64_t total = 0;
    for (const Goods& entry : cartEntries()) {
        if (entry.buyType == currency) total += entry.getShownPrice();
    }
    return total;
}

}  // namespace

ShoppingCarView::ShoppingCarView() : FramedPopup({.size = {518, 618}, .title = "TXT_MALL_SHOPPINGTROLLEY"}) {
    const ResPath images("UI/Common", "UI/Mall", "UI/Pack");
    mTable =
        &content().add(make<TableView>(Size{498, 366}, 122, slot<&ShoppingCarView::fillRow>(this)), {.at = {10, 182}});
    addTotals();
    addButtons();
    reload();
    observe<&ShoppingCarView::hearSale>(GoodsManage::kCartSold);
}

void ShoppingCarView::addTotals() {
    auto& panel = content().add(make<Sprite>("mall_saleinfo_bg.png"), {.at = {259, 135}});
    for (std::size_t i = 0; i < mTotals.size(); ++i) {
        // The totals stand 160 apart, at x = 34, 194 and 354, with the amount 22 to the right of
        // its icon.
        const Point at{34 + 160 * static_cast<float>(i), panel.size().height / 2};
        panel.add(currencyIcon(kCartCurrencies[i], 0.5f), {.at = at});
        mTotals[i] = &panel.add(make<Label>(), {.at = at + Point{22, 0}, .anchor = {0, 0.5f}});
    }
}

void ShoppingCarView::addButtons() {
    const auto addAction = [this](const char* title, float x, void (ShoppingCarView::*act)()) {
        addButton(textButton("btn_revert_image_nor.png", title, "ui_bmfont_24_nor.fnt"), {.at = {x, 52}},
                  slot(this, [this, act] {
                      // The tap may come while a row is still sliding out. Its entry is taken out
                      // first, so that it is not bought or given, and the check for an empty cart
                      // comes after that.
                      finishDeletion();
                      if (!cartEntries().empty()) (this->*act)();
                  }));
    };
    // Without presents the two remaining buttons move inwards, from 86 and 431 to 136 and 381.
    const bool hasPresents = ServerSwitches::isCanPresent();
    addAction("TXT_FORGE_EVENT_BUY", hasPresents ? 86 : 136, &ShoppingCarView::buy);
    if (hasPresents) addAction("TXT_MALL_SEND", 259, &ShoppingCarView::give);
    addAction("TXT_MALL_DEL", hasPresents ? 431 : 381, &ShoppingCarView::empty);
}

// ---- the rows

void ShoppingCarView::fillRow(TableCell& cell) {
    const auto index = static_cast<std::size_t>(cell.row());
    auto& row = cell.add(make<GoodsCellView>(cartEntries()[index], GoodsCellView::Options::arrows));
    row.addDeleteButton(slot(this, [this, number = cell.row()] { slideOut(number); }));
    row.onValueChanged(slot(this, [this, index](GoodsCellView& changed) {
        // The row hands over its changed goods, which replace the entry at the same index. Without
        // this the totals and the order would still use the old entry.
        cartEntries()[index] = changed.goods();
        updatePrice();
    }));
}

void ShoppingCarView::reload() {
    mTable->reload(cartEntries().size());
    updatePrice();
}

void ShoppingCarView::updatePrice() {
    for (std::size_t i = 0; i < mTotals.size(); ++i) mTotals[i]->setText(std::to_string(cartTotal(kCartCurrencies[i])));
}

void ShoppingCarView::slideOut(int row) {
    constexpr float kSlideTime = 0.1f;
    // One deletion at a time: a second one would overwrite the remembered row, and the first entry
    // would stay in the cart.
    if (mDeletedRow) return;
    mDeletedRow = row;
    mTable->ignoreTouches();
    mTable->cell(row)->run(moveBy({-mTable->size().width, 0}, kSlideTime));
    scheduleOnce<&ShoppingCarView::finishDeletion>(kSlideTime);
}

void ShoppingCarView::finishDeletion() {
    if (!mDeletedRow) return;
    // The exchange clears mDeletedRow while reading it. If a button has finished the deletion
    // early, the scheduled call finds nothing to do and does not erase a second entry.
    cartEntries().erase(cartEntries().begin() + *std::exchange(mDeletedRow, std::nullopt));
    mTable->takeTouches();
    reload();
}

void ShoppingCarView::dismiss() {
    // Closing in the middle of the slide would otherwise leave the deleted entry in the cart.
    finishDeletion();
    FramedPopup::dismiss();
}

// ---- all of it

void ShoppingCarView::buy() {
    // The currencies are checked in turn, and all_of stops at the first that the player cannot
    // pay.
    const auto canPay = [](BuyType currency) { return Wallet::checkFunds(currency, cartTotal(currency)); };
    auto& shop = GoodsManage::shared();
    // The cart stays full until its order is answered. It must not be paid for twice.
    if (!shop.isCartOrdered() && std::ranges::all_of(kCartCurrencies, canPay)) shop.buyCart();
}

void ShoppingCarView::give() {
    if (GoodsManage::shared().isCartOrdered()) return;
    // Any amount of medals or gifts stops the present; the cart has to be paid in points alone.
    if (cartTotal(BuyType::medal) > 0 || cartTotal(BuyType::gifts) > 0) {
        return PopHintBaseView::showMessage(text("TXT_PACKAGE_WARN_NOT_SEND_GIFTS"));
    }
    if (cartTotal(BuyType::point) > Wallet::balance(BuyType::point)) return Wallet::offerRecharge();
    make<PresentView>()->show();
}

void ShoppingCarView::empty() {
    cartEntries().clear();
    reload();
}

void ShoppingCarView::hearSale() {
    // The remembered index dates from before the sale. It is dropped first because dismiss runs
    // finishDeletion, which would erase an entry by it.
    mDeletedRow.reset();
    reload();
    dismiss();
}

}  // namespace game
