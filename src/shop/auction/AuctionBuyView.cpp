/*
 * Shows one lot with a price and sends that price once the player confirms. The constructor
 * settles the price, the flat one for a buy-out and nextBid() for a bid, and confirm() uses it for
 * both the check and the request. A buy-out is therefore the same request as a bid, at the flat
 * price.
 */
#include "shop/auction/AuctionBuyView.h"

#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "items/views/GoodsView.h"
#include "shop/mall/Offers.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

AuctionBuyView::AuctionBuyView(const AuctionProp& lot, Kind kind)
    : FramedPopup({.size = {518, 244},
                   .title = kind == Kind::buyOut ? "auction_price_text.png" : "auction_bid_text.png",
                   .folders = {"UI/Auction", "UI/Mall"}}),
      mLot(lot),
      mPrice(kind == Kind::buyOut ? lot.flatlyPrice : lot.nextBid()) {
    const ResPath pictures = images();
    content().add(make<Sprite>("mall_recharge_nor.png"), {.at = {259, 132}});
    content().add(make<GoodsView>(lot.prop.get()), {.at = {90, 132}}).setShowBackground(true);
    content().add(shopLabel(lot.prop->name(), 24, 330), {.at = {150, 154}, .anchor = {0, 0.5f}});
    content().add(currencyIcon(BuyType::point, 0.5f), {.at = {164, 110}});
    content().add(shopLabel(std::to_string(mPrice), 24, 190), {.at = {188, 110}, .anchor = {0, 0.5f}});
    addButton(textButton("btn_revert_image_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_24_nor.fnt"),
              {.at = {259, 48}}, slot<&AuctionBuyView::confirm>(this));
}

void AuctionBuyView::confirm() {
    dismiss();
    // A balance equal to the price is enough: 106 points buy at 106, while 105 bring the hint and
    // send nothing.
    if (Wallet::balance(BuyType::point) < mPrice)
        return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    AuctionManage::shared().sendBidProp(mLot, mPrice);
}

}  // namespace game
