/*
 * Draws one lot as a row of icon, texts and buttons, and turns presses into a confirmation popup
 * or a withdrawal. The page decides who is named in the row and which buttons it has: withdrawal
 * for the player's own sales, bid and buy-out elsewhere. Bids pass through offer(), which sorts
 * out the cases that need no popup.
 */
#include "shop/auction/AuctionCellView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "items/views/GoodsView.h"
#include "shop/mall/Offers.h"
#include "social/ShownName.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

AuctionCellView::AuctionCellView(const AuctionProp& lot, AuctionPage page, Callback<const Prop&> onIconPressed)
    : mLot(lot) {
    const ResPath images("UI/Auction");
    const auto icon = make<GoodsView>(lot.prop.get());
    icon->setShowBackground(true);
    // The press comes long after the constructor has returned, so the lambda reads the row's own
    // mLot and not the parameter `lot`, whose list may have been replaced by then.
    addItem(icon, {.at = {50, kSize.height / 2}}, slot(this, [this, onIconPressed] { onIconPressed(*mLot.prop); }));
    addText(lot.prop->name(), 195, 190);
    addText(lot.remainingTime2String(), 345, 96);
    addPerson(page);
    // Without a bid currentPrice is 0 and the base price shows: 0 and 200 give 200, 250 and 200
    // give 250.
    addText(std::to_string(std::max(lot.currentPrice, lot.basePrice)), 595, 88);
    addText(std::to_string(lot.flatlyPrice), 692, 88);

    if (page == AuctionPage::sales) {
        addItem("btn_cancelauction_nor.png", {.at = {812, kSize.height / 2}}, slot<&AuctionCellView::withdraw>(this));
    } else {
        addItem("btn_bid_nor.png", {.at = {812, 66}}, slot(this, [this] { offer(AuctionBuyView::Kind::bid); }));
        addItem("btn_auctionbuy_nor.png", {.at = {812, 23}},
                slot(this, [this] { offer(AuctionBuyView::Kind::buyOut); }));
    }
}

// While browsing this is the seller, on the other pages the best bidder, who may be missing. Among
// the player's bids the name is white while he leads and red once he is outbid.
void AuctionCellView::addPerson(AuctionPage page) {
    constexpr Color kName{193, 160, 158}, kOutbid{255, 0, 0};
    const std::string& name = page == AuctionPage::browse ? mLot.sellerName : mLot.bidderName;
    const bool isNobody = page != AuctionPage::browse && name.empty();
    const Color standing = mLot.bidderId == ownPlayer().uid ? kWhite : kOutbid;
    addText(isNobody ? text("TXT_MALL_WU") : shownName(name), 470, 146)
        .setColor(page == AuctionPage::bids ? standing : kName);
}

Node& AuctionCellView::addText(std::string_view words, float x, float room) {
    return add(shopLabel(words, 22, room), {.at = {x, kSize.height / 2}});
}

void AuctionCellView::offer(AuctionBuyView::Kind kind) {
    if (AuctionManage::shared().isChanging(mLot)) return;  // a pending bid changes the price
    const int self = ownPlayer().uid;
    if (mLot.sellerId == self) return PopHintBaseView::showMessage(text("TXT_MALL_BUNENGPAI"));
    // Only a further bid is pointless for the leading bidder. He may still buy the lot out.
    if (kind == AuctionBuyView::Kind::bid && mLot.bidderId == self)
        return PopHintBaseView::showMessage(text("TXT_MALL_DIANJINGPAI"));
    make<AuctionBuyView>(mLot, kind)->show();
}

void AuctionCellView::withdraw() {
    AuctionManage::shared().sendCancelAuctionProp(mLot.auctionId);
}

}  // namespace game
