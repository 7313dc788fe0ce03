/*
 * Offers one item for sale in a small window. offer() looks an item up in the shop and opens the
 * window, show() declines while the same offer is being bought, and confirm() checks the money
 * before it sends the purchase and closes.
 */
#include "bag/buying/BuyView.h"

#include "bag/PackManage.h"
#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "ui/buttons/TextRow.h"

namespace game {

BuyView::BuyView(const Goods& goods) : FramedPopup({.size = {518, 272}, .title = "TXT_FORGE_EVENT_BUY"}) {
    // The row's list drops down over the button, so the row stands above it and gets touches first.
    mRow = &content().add(make<GoodsCellView>(goods, GoodsCellView::Options::list, menuPriority() - 1),
                          {.at = {259, 84}, .anchor = {0.5f, 0}, .order = 2});
    const ResPath images("UI/Common");
    addButton(textButton("btn_revert_image_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_24_nor.fnt"),
              {.at = {259, 46}}, slot<&BuyView::confirm>(this));
}

void BuyView::show() {
    if (!PackManage::shared().isBeingBought(mRow->goods())) FramedPopup::show();
}

bool BuyView::offer(int propId) {
    const Goods* goods = GoodsManage::shared().findGoodsByPropId(propId);
    if (goods) make<BuyView>(*goods)->show();
    // True tells that the shop sells the item, even if show() declined.
    return goods != nullptr;
}

void BuyView::confirm() {
    const Goods& goods = mRow->goods();
    // The window stays open when the money is short or buy() refuses because the last purchase is
    // pending.
    if (!Wallet::checkFunds(goods.buyType, goods.getShownPrice())) return;
    if (PackManage::shared().buy(goods)) dismiss();
}

}  // namespace game
