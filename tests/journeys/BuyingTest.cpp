/*
 * Checks the purchase of diamonds, once from the town's button and once from within an offer that
 * the player can't afford. In both cases 600 diamonds arrive: 2000 become 2600, and 30 become 630.
 */
#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"
#include "tests/support/LogRecord.h"

namespace game {
namespace {

using BuyingTest = PlayTest;

TEST_F(BuyingTest, APlayerRechargesAndSeesTheDiamondsArrive) {
    const LogRecord log;
    logIn();
    await("2000");
    tap("btn_addGem.png");
    await("2600");
    awaitHint("TXT_MALL_SUPPLEMENT_SUCCESS");
    EXPECT_EQ(device.takeCalls("receiveJNICallPurshase"), std::vector<std::string>{"0, 0x0"});  // no price, no text
    EXPECT_FALSE(log.tells("receipt"));
}

TEST_F(BuyingTest, WhoHasTooFewDiamondsRechargesAndThenBuysWhatHeHadChosen) {
    gameServer().player.diamonds = 30;
    gameServer().player.items = {};
    logIn();
    BuyView::offer(sample::kFineStrongStone);
    tap("btn_add_small_nor.png");
    tap("Confirm");
    tap("btn_recharge_small_nor.png");
    await("630");
    awaitHint("TXT_MALL_SUPPLEMENT_SUCCESS");
    tap("Confirm");
    // Two stones cost 630 - 590 = 40 diamonds, more than the 30 he began with. The offer and its
    // number must survive the recharge.
    await("590");
    awaitHint("TXT_MALL_BUYSUC");
    EXPECT_EQ(PackManage::shared().findPropCount(sample::kFineStrongStone, PackType::items), 2);
}

}  // namespace
}  // namespace game
