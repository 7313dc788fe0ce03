/*
 * Describes the buttons of the shop: presents, the cart, the sale, VIP time, gifts and the auction
 * house. Popups that need nothing else are opened through openShopPopup, while the other openers
 * first fill the cart, type a name or put a piece of the auction house on the scene. Some entries
 * also steer the server, by making it ignore a request or by handing over replies in greet, so
 * that the window has the state it needs and no other message gets in the way.
 */
#include "bag/buying/GoodsManage.h"
#include "engine/scene/Stage.h"
#include "items/model/PropManage.h"
#include "sandbox/server/SampleItems.h"
#include "shop/auction/AuctionCellView.h"
#include "shop/auction/AuctionPackView.h"
#include "shop/gifts/ConsumeCtrl.h"
#include "shop/gifts/OnlineAwardsView.h"
#include "shop/mall/PresentView.h"
#include "shop/mall/ShoppingCarView.h"
#include "shop/mall/sale/SalePromotionView.h"
#include "shop/vip/VipPresentView.h"
#include "shop/vip/VipRechargeView.h"
#include "shop/vip/VipView.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

using GiftsTab = ConsumeCtrl::CsmType;

// The level, recharge and month card tabs of ConsumeCtrl are all tapped at this one position.
constexpr Point kTakeGift{945, 140};

// The goods are looked up by the item that they sell, and the result is dereferenced, so the drill
// must be on sale. The goods must also be loaded before the first call.
const Goods& drill() {
    return *GoodsManage::shared().findGoodsByPropId(sample::kGemDrill);
}

// The arguments of the popup are template arguments, so openShopPopup<ConsumeCtrl,
// GiftsTab::level> is a function without parameters and fits .open. With none given, as for
// VipView, the popup is made without arguments.
template <class Popup, auto... Arguments>
void openShopPopup() {
    make<Popup>(Arguments...)->show();
}

void fillCart() {
    // Assigns a whole new cart instead of adding to it, so a repeated opening again finds exactly
    // one drill.
    GoodsManage::shared().cart = {drill()};
}

// Serves as .greet for the entries that buy VIP time, raise the VIP level and take the weekly
// award.
Replies tellOfVip(GameServer& server) {
    return server.player.vipState();
}

// A lot with 600 seconds to go, a base price of 50 and a flat price of 200, which leaves room for
// a bid below the price for buying at once.
AuctionProp lotOf(int seller) {
    return {.auctionId = 5,
            .prop = PropManage::shared().find(sample::kRuby),
            .sellerId = seller,
            .sellerName = "Linh",
            .flatlyPrice = 200,
            .basePrice = 50,
            .remainingTime = 600};
}

// A single row of the auction house. In the whole window, a new list would end the wait for the answer.
void showLot(AuctionPage page) {
    // The page decides what the row is for: the table uses browse to bid and buy, and sales to
    // withdraw. The empty callback means that choosing the item leads nowhere else.
    Stage::shared().scene()->add(make<AuctionCellView>(lotOf(2002), page, Callback<const Prop&>{}), {.at = {200, 300}});
}

// GiveOffer and GiveCart share request 8521, and BuyVipTime and GiveVipTime share 8601, so the
// opener makes the difference. LevelGift, RechargeGift and OnlineGift all claim with 8610.
const SpendingButtons shop({{.name = "GiveOffer",
                             .open =
                                 [] {
                                     // Gives a single item, passed to the view directly. GiveCart
                                     // makes the same view without goods and relies on the cart.
                                     make<PresentView>(drill())->show();
                                     typeAt({650, 378}, "Linh");
                                 },
                             .taps = {"Confirm"},
                             .request = 8521},
                            {.name = "BuyCart",
                             .open =
                                 [] {
                                     // The cart is filled before the window is made, so the window
                                     // opens with something to buy.
                                     fillCart();
                                     make<ShoppingCarView>()->show();
                                 },
                             .taps = {"Buy"},
                             .request = 8520},
                            {.name = "GiveCart",
                             .open =
                                 [] {
                                     // The view gets no goods here, so the cart must be filled
                                     // first. The field for the name lies at 438 and not at 378 as
                                     // in GiveOffer, so the two points can't be swapped.
                                     fillCart();
                                     make<PresentView>()->show();
                                     typeAt({650, 438}, "Linh");
                                 },
                             .taps = {"Confirm"},
                             .request = 8521},
                            {.name = "RefreshSale",
                             .prepare =
                                 [](GameServer& server) {
                                     // A later list would end the wait for the answer.
                                     server.ignore(8631);
                                     // An exception to the ignore above: the first 8631 gets this
                                     // one list, so that the window has something to show, and
                                     // later ones stay unanswered.
                                     server.answerOnce(8631, Reply{8635, 0, 60, 0});
                                 },
                             .open = openShopPopup<SalePromotionView>,
                             .taps = {"tab_mall_11_discount_nor.png", "mall_11_refresh.png"},
                             .request = 8633,
                             .tapsAgain = {"mall_11_refresh.png"}},
                            {.name = "BuyVipTime",
                             .greet = tellOfVip,
                             .open = openShopPopup<VipRechargeView>,
                             .taps = {"btn_vip_renewlarge_nor.png"},
                             .request = 8601},
                            {.name = "GiveVipTime",
                             .open =
                                 [] {
                                     // Offers the first VIP type, so vipTypes must already be
                                     // loaded and hold at least one. The name can be typed only
                                     // after the window is shown.
                                     make<VipPresentView>(VipManage::shared().vipTypes[0])->show();
                                     typeAt({650, 342}, "Linh");
                                 },
                             .taps = {"Confirm"},
                             .request = 8601},
                            {.name = "RaiseVipLevel",
                             .greet = tellOfVip,
                             .open = openShopPopup<VipView>,
                             .taps = {"btn_levelup_nor.png", "btn_vip_levelup_nor.png"},
                             .request = 8606},
                            {.name = "WeeklyVipAward",
                             .greet = tellOfVip,
                             .open = openShopPopup<VipViewReward>,
                             .taps = {"btn_vip_accept_nor.png"},
                             .request = 8605},
                            {.name = "LevelGift",
                             .prepare = [](GameServer& server) { server.ignore(8611); },
                             .open = openShopPopup<ConsumeCtrl, GiftsTab::level>,
                             .taps = {kTakeGift},
                             .request = 8610},
                            {.name = "RechargeGift",
                             .prepare = [](GameServer& server) { server.ignore(8611); },
                             .open = openShopPopup<ConsumeCtrl, GiftsTab::recharge>,
                             .taps = {kTakeGift},
                             .request = 8610},
                            {.name = "OnlineGift",
                             .prepare = [](GameServer& server) { server.ignore(8620); },
                             .greet =
                                 [](GameServer&) {
                                     // A list with one reply made by hand. The inner Reply is
                                     // spelled out so that the braces hold one message and not a
                                     // row of values.
                                     return Replies{Reply{8619, i16(1), 0}};
                                 },
                             .open = openShopPopup<OnlineAwardsView>,
                             .taps = {"btn_vip_accept_nor.png"},
                             .request = 8610},
                            {.name = "MonthCard",
                             .open = openShopPopup<ConsumeCtrl, GiftsTab::monthCard>,
                             .taps = {kTakeGift},
                             .request = 5098},
                            {.name = "BidForLot",
                             .open = [] { showLot(AuctionPage::browse); },
                             .taps = {"btn_bid_nor.png", "Confirm"},
                             .request = 8811},
                            {.name = "BuyLot",
                             .open = [] { showLot(AuctionPage::browse); },
                             .taps = {"btn_auctionbuy_nor.png", "Confirm"},
                             .request = 8811},
                            {.name = "WithdrawLot",
                             .open = [] { showLot(AuctionPage::sales); },
                             .taps = {"btn_cancelauction_nor.png"},
                             .request = 8810},
                            {.name = "PutUpLot",
                             .open =
                                 [] {
                                     // The page is placed on the scene by itself. add() returns a
                                     // reference to it, which the next step needs.
                                     auto& sale = Stage::shared().scene()->add(
                                         make<AuctionSaleView>(Callback<const Prop&>{}), {.at = {916, 100}});
                                     // The page must be shown before the typing and tapping below,
                                     // which go to positions on the screen.
                                     sale.setShown(true);
                                     typeAt({1166, 246}, "50");
                                     // The two prices go into separate fields, 50 at height 246
                                     // and 90 at height 200. Both must be filled in before
                                     // btn_beginauction_nor.png is tapped.
                                     typeAt({1166, 200}, "90");
                                     // Picks the item by a double tap at a fixed position, so the
                                     // test depends on what lies in that cell.
                                     doubleTapAt({960, 596});
                                 },
                             .taps = {"btn_beginauction_nor.png"},
                             .request = 8809}});

}  // namespace
}  // namespace game
