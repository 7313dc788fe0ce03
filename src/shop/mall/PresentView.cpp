/*
 * Collects the receiver and a message in a form and sends one offer or the whole cart as a
 * present. mRow decides between the two: with a row, the goods are read back from it on
 * confirming, so changes made there count.
 */
#include "shop/mall/PresentView.h"

#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "shop/PresentForm.h"
#include "ui/buttons/TextRow.h"

namespace game {

PresentView::PresentView(float height) : FramedPopup({.size = {518, height}, .title = "TXT_MALL_SEND"}) {
    const ResPath images("UI/Common");
    mForm = &content().add(make<PresentForm>("TXT_MALL_SEZ_CASE", menuPriority()), {.at = {14, 130}, .order = 2});
    addButton(textButton("btn_revert_image_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_24_nor.fnt"),
              {.at = {259, 66}}, slot<&PresentView::confirm>(this));
}

PresentView::PresentView(const Goods& goods) : PresentView(537) {
    mRow = &content().add(make<GoodsCellView>(goods, GoodsCellView::Options::arrows), {.at = {10, 340}});
}

void PresentView::confirm() {
    const auto address = mForm->address();
    if (!address) return;
    // Funds are checked here for a single offer, against the price the row shows now.
    if (mRow && !Wallet::checkFunds(mRow->goods().buyType, mRow->goods().getShownPrice())) return;
    const auto& [id, name, message] = *address;
    auto& shop = GoodsManage::shared();
    if (!mRow) {
        shop.giveCart(id, name, message);
    } else if (!shop.give(mRow->goods(), id, name, message)) {
        // A present that was not sent leaves the window open, so the form keeps what was typed.
        return;
    }
    dismiss();
}

}  // namespace game
