/*
 * Stages the mall with its fitting room, item panel, cart and presents, and the sale window with
 * its refresh prompt. Offers are looked up by item id through mallOffer, in the goods that
 * GoodsManage holds. The sale tabs come from one factory and differ in the point tapped. The cart
 * lives in a shared manager, not in the scene handed to a page.
 */
#include "actors/players/PlayerManage.h"
#include "bag/buying/GoodsManage.h"
#include "bag/popups/MallContextMenu.h"
#include "items/model/PropManage.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"
#include "shop/mall/FittingRoom.h"
#include "shop/mall/MallCtrl.h"
#include "shop/mall/MallView.h"
#include "shop/mall/PresentView.h"
#include "shop/mall/ShoppingCarView.h"
#include "shop/mall/sale/RefreshConsumeAltert.h"
#include "shop/mall/sale/SalePromotionView.h"
#include "social/friends/FriendControl.h"

namespace game {
namespace {

// The result is dereferenced at once, so an item without an offer has to be caught by the check,
// which names the item.
const Goods& mallOffer(int item) {
    return *sample::needed(GoodsManage::shared().findGoodsByPropId(item), "an offer of item", item);
}

const GamePage mallPage("mall", [](Scene& scene, GameServer& server) {
    server.player.diamonds = server.player.coupons = server.player.medals = 2'000'000'000;
    deliver(server, server.player.earn(BuyType::gold, 0));
    scene.add(make<MallCtrl>());
});

const GamePage mallSalePage("mall: limited sale", [](Scene& scene, GameServer& server) {
    auto& mall = scene.add(make<MallCtrl>());
    // The tap comes before the fitting, so the item is tried on with the sale tab already chosen.
    tapOnPage(server, {737, 591});
    mall.getMallLayer().fittingRoom().tryOn(*mallOffer(sample::kBatWings).getProp(), ownPlayer().sex);
});

const GamePage mallPanelPage("MallContextMenu", [](Scene& scene, GameServer&) {
    auto& panel = scene.add(make<MallContextMenu>(0));
    const Prop* helmet =
        sample::needed(PropManage::shared().find(sample::kKnightHelmet), "item", sample::kKnightHelmet);
    panel.setView(*helmet, MallContextMenu::Button::tryOn);
    panel.placeAt({480, 500}, 100);
});

const GamePage cartPage("mall: cart", [](Scene&, GameServer&) {
    for (const int item : {sample::kKnightHelmet, sample::kPlaster, sample::kRuby, sample::kPerfectStrongStone}) {
        // The goods go into the shared cart before the view is made, and nothing here takes them
        // out again.
        GoodsManage::shared().addGoodsIntoShoppingCar(mallOffer(item));
    }
    make<ShoppingCarView>()->show();
});

const GamePage presentPage("mall: present", [](Scene&, GameServer& server) {
    FriendControl::shared().requestFriendsList();
    // Gives the list of friends time to arrive before the view is made.
    catchUp(server, 2);
    make<PresentView>(mallOffer(sample::kKnightHelmet))->show();
});

// Made without an offer, unlike the page above; this page puts nothing into the cart itself.
const GamePage cartPresentPage("mall: the cart as a present", [](Scene&, GameServer&) { make<PresentView>()->show(); });

// The sale window after a tap on one of its tabs.
GamePage salePage(std::string name, Point tab) {
    return {std::move(name), [tab](Scene& scene, GameServer& server) {
                addTownBackdrop(scene);
                make<SalePromotionView>()->show();
                tapOnPage(server, tab);
            }};
}
const GamePage shopCentrePage = salePage("sale: shop centre", {200, 600});
const GamePage countedSalesPage = salePage("sale: counted sales", {726, 537});
const GamePage discountsPage = salePage("sale: discounts", {410, 600});
const GamePage vipOffersPage = salePage("sale: VIP offers", {620, 600});

const GamePage refreshPage("sale: refresh", [](Scene&, GameServer&) {
    PackageUnit list(8635, Fields{0, 3600, 9}.bytes);
    // The packet is made by hand and parsed directly, so no server takes part; the prompt is made
    // after the parsing.
    SalePromotionNetwork::shared().parseGoods(RefreshType::promotion, list);
    make<RefreshConsumeAltert>(RefreshType::promotion)->show();
});

}  // namespace
}  // namespace game
