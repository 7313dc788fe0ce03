/*
 * Fills a cart with hats and stones, pays for it at once and checks the goods in the bag. The bag
 * starts empty, so the final count comes from this purchase alone.
 */
#include "bag/PackManage.h"
#include "items/model/PropManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using MallJourneyTest = PlayTest;

TEST_F(MallJourneyTest, APlayerFillsACartAndFindsTheGoodsInHisBag) {
    constexpr Point kSecondIcon{926, 506}, kFirstCartButton{810, 519};
    gameServer().player.items = gameServer().player.equipment = {};
    logIn();
    tapMenu(EMenuType::mall);
    await("mall_title.png");
    tapMenu(EMenuType::mall);
    // Tapping the mall's button inside the mall must not ask whether to go there.
    EXPECT_FALSE(find(text("TXT_MALL_WARN_INTO_MALL")));
    tap("Equipment");
    tap("Hats");
    for (int i = 0; i < 2; ++i) tap(kSecondIcon);
    tap("Items");
    for (int i = 0; i < 3; ++i) tap(kFirstCartButton);
    tap("Cart");
    await("Empty");
    tap("btn_right_small_nor.png");  // the helmet for 30 days
    await("90");
    tap("Buy");
    await("TXT_MALL_BUYSUC");
    // The cart costs 90, which leaves 1910 of 2000 diamonds.
    await("1910");
    awaitPopups(0);

    tap(kBack);
    await(kTown);
    tapMenu(EMenuType::pack);
    await(PropManage::shared().find(sample::kKnightHelmet)->row().icon);
    EXPECT_EQ(PackManage::shared().findPropCount(sample::kRoughStrongStone, PackType::items), 3);
}

}  // namespace
}  // namespace game
