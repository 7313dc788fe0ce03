/*
 * Lets the player pick a currency by tab and a period by row, and sends both when he agrees. Each
 * change of tab runs showPrices(), which refills mPrices and reloads the list. fillRow() and
 * send() index mPrices by row, so the vector and the list must change together. When no price is
 * left the OK button is disabled, which keeps send() from indexing an empty vector.
 */
#include "bag/popups/RenewalView.h"

#include "core/Colors.h"
#include "engine/scene/Label.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/lists/ListView.h"

namespace game {

RenewalView::RenewalView(PackageProp& held)
    : PackPopViewBase(held, {.size = {450, 512}, .title = "TXT_MENU_RENEWALS", .folders = {"UI/Pack"}}) {
    using enum RenewalCurrency;
    const ResPath pictures = images();
    Node& panel = addPanel(372);
    mList = &panel.add(make<ListView>(Size{426, 312}, 78, slot<&RenewalView::fillRow>(this)));
    mList->setStripes("pack_recharge_bg.png", "pack_recharge_bg.png");
    mList->setMark("pack_recharge_sel.png", {0, 0});
    mOk = &addOkButton();
    mOk->setTintsChildren(true);

    const auto onTab = slot(this, [this](int tag) { showPrices(static_cast<RenewalCurrency>(tag)); });
    auto& tabs = panel.add(make<MutexButtonGroup>(onTab), {.at = {8, 316}});
    tabs.appendButton("btn_coupon_nor.png", "btn_coupon_sel.png", static_cast<int>(point), "btn_coupon_dis.png")
        .setEnabled(isOffered(point));
    tabs.appendButton("btn_gifts_nor.png", "btn_gifts_sel.png", static_cast<int>(gifts), "btn_gifts_dis.png")
        .setEnabled(isOffered(gifts));
    // Opens on gifts only when they alone are offered; with both or neither it is point. Has to
    // follow the creation of mList and mOk, which showPrices() uses.
    showPrices(!isOffered(point) && isOffered(gifts) ? gifts : point);
    tabs.setSelect(static_cast<int>(mCurrency));
}

bool RenewalView::isOffered(RenewalCurrency currency) const {
    // renewalType is read as bits, so an item can offer both currencies, one or neither.
    return item().renewalType & static_cast<int>(currency == RenewalCurrency::point ? BuyType::point : BuyType::gifts);
}

void RenewalView::showPrices(RenewalCurrency currency) {
    mCurrency = currency;
    mPrices = currency == RenewalCurrency::point ? item().row().pointPrice : item().row().giftsPrice;
    // An empty cell of the table reads as a price for no time.
    std::erase_if(mPrices, [this](const Price& price) { return price.days == 0 || !isOffered(mCurrency); });
    mList->reload(mPrices.size());
    const int row = mList->chosenRow();
    // A chosen row is kept if the new list has it: row 2 stays among 3 prices, but becomes 0 among
    // 2.
    mList->choose(row >= 0 && row < mList->rowCount() ? row : 0);
    mOk->setEnabled(!mPrices.empty());
    mOk->setColor(mOk->isEnabled() ? kWhite : Color{110, 110, 110});
}

void RenewalView::fillRow(TableCell& cell) const {
    const Price& price = mPrices[static_cast<std::size_t>(cell.row())];
    const TextStyle style{.size = 24, .color = kPopupTextColor};
    cell.add(make<Label>(std::to_string(price.value), style), {.at = {110, 39}});
    cell.add(make<Label>(price.timeToString(), style), {.at = {310, 39}});
}

void RenewalView::send(PackType pack, int position) const {
    const Price& price = mPrices[static_cast<std::size_t>(mList->chosenRow())];
    // The request names the period in days, not the row.
    PackManage::shared().sendRenewal(pack, position, mCurrency, price.days);
}

}  // namespace game
