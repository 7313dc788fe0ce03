/*
 * Stages the auction house on three of its tabs, and the window for buying out a lot. The tab
 * pages share one factory, whose lambda keeps its own copy of the point to tap. The buy-out page
 * needs lots from the server, so it catches up before it reads the shelf.
 */
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "shop/auction/AuctionCtrl.h"

namespace game {
namespace {

// The auction house after a tap on one of its tabs.
GamePage auctionPage(std::string name, Point tab) {
    return {std::move(name), [tab](Scene& scene, GameServer& server) {
                server.player.diamonds = server.player.coupons = server.player.medals = 2'000'000'000;
                // Delivered after the three balances are set, so that the reply is built from the
                // new sums.
                deliver(server, server.player.earn(BuyType::gold, 0));
                scene.add(make<AuctionCtrl>());
                tapOnPage(server, tab);
            }};
}
const GamePage auctionLotsPage = auctionPage("auction", {100, 678});
const GamePage auctionBidsPage = auctionPage("auction: bids", {300, 678});
const GamePage auctionSalesPage = auctionPage("auction: sales", {490, 678});

const GamePage auctionBuyPage("auction: buy-out", [](Scene& scene, GameServer& server) {
    scene.add(make<AuctionCtrl>());
    catchUp(server, 2);
    const auto& lots = AuctionManage::shared().shelfList(AuctionShelfType::forge);
    sample::needed(!lots.empty(), "an auction of items of the shelf", static_cast<int>(AuctionShelfType::forge));
    make<AuctionBuyView>(lots[0], AuctionBuyView::Kind::buyOut)->show();
});

}  // namespace
}  // namespace game
