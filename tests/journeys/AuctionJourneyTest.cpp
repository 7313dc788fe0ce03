/*
 * Plays both sides of the auction house against the test server: the player puts his golden keys
 * up for sale, then buys out a lot with wings. Each step waits for a picture or number that shows
 * the last one has taken effect.
 */
#include "bag/PackManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using AuctionJourneyTest = PlayTest;

TEST_F(AuctionJourneyTest, APlayerSellsAnItemAndBuysOutALot) {
    constexpr Point kFirstCell{960, 596}, kBaseBox{1166, 246}, kFlatlyBox{1166, 200};
    // Without equipment at the start, the wings found at the end can only come from the purchase.
    gameServer().player.equipment = {};
    gameServer().player.items = {{0, {sample::kGoldenKey, 3}}};
    logIn();
    tapHouse(House::auction);
    await("btn_bid_nor.png");
    tap("btn_auctionsale_nor.png");
    for (int i = 0; i < 2; ++i) tap(kFirstCell);
    await("6");  // the deposit for the sale
    tap(kBaseBox);
    type("40");
    tap(kFlatlyBox);
    type("77");
    tap("btn_beginauction_nor.png");
    await("Golden Key");
    // None of the three keys may be left, as the lot takes the whole stack.
    EXPECT_FALSE(PackManage::shared().findProp(sample::kGoldenKey, PackType::items));

    tap("btn_auctionview_nor.png");
    tap(text("TXT_MALL_WING"));
    await("btn_auctionbuy_nor.png");
    tap("btn_auctionbuy_nor.png");
    tap(text("TXT_LOGIN_UPDATE_CONFIRM"));
    await("1675");
    EXPECT_TRUE(waitFor([this] { return !find("btn_auctionbuy_nor.png"); }));
    EXPECT_TRUE(PackManage::shared().findProp(sample::kPhoenixWings, PackType::equipment));
    tap(kBack);
    await(kTown);
}

}  // namespace
}  // namespace game
