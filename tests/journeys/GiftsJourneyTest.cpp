/*
 * Opens the gifts of the hall one after another and compares the change in the bag with the
 * expected number of items. The order matters: the recharge at the start provides the progress and
 * the diamonds that later steps check. The server's player therefore begins with nothing recharged
 * and an empty bag.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class GiftsJourneyTest : public PlayTest {
  protected:
    // Taps and expects so many of the item in the bag. When this returns, the messages about it have gone.
    void take(const auto& button, int item, int count) {
        // Counts the client's own bag, so the server's answer must have arrived before the number
        // changes.
        const auto held = [item] { return PackManage::shared().findPropCount(item, PackType::items); };
        const int before = held();
        tap(button);
        // Waits for any change rather than for the right count, so a wrong number shows up in the
        // next line with both values.
        EXPECT_TRUE(waitFor([&] { return held() != before; }));
        EXPECT_EQ(held() - before, count);
        passSeconds(5);
    }
    void open(const char* icon, const char* shown) {
        scrollToAndTap(icon);
        await(shown);
    }
};

TEST_F(GiftsJourneyTest, HeOpensEachGiftFromTheHallAndFindsInHisBagWhatItShowed) {
    constexpr Point kTake{945, 140};
    gameServer().player.diamondsRecharged = 0;
    gameServer().player.items = {};
    logIn();

    open("icon_chargeAward01.png", "btn_recharge_immediately.png");
    take("btn_recharge_immediately.png", sample::kPerfectStrongStone, 1);
    EXPECT_FALSE(find("icon_chargeAward01.png"));

    open("icon_consume01.png", "600/2000");
    tap("btn_consume_right_nor.png");
    // kTake is a bare point and cannot wait for a picture, so the page gets half a second first.
    run(0.5f);
    take(kTake, sample::kFineStrongStone, 3);
    tap("btn_consume_monthcard_nor.png");
    take(kTake, sample::kRoughStrongStone, 5);
    tap("ic_back_big_nor_2.png");

    open("icon_levelPackage01.png", "btn_consume_buy_dis.png");
    tap("btn_consume_right_nor.png");
    run(0.5f);
    take(kTake, sample::kFineStrongStone, 3);
    // 2000 at the start, 600 recharged and 120 spent leave 2480.
    EXPECT_EQ(ownPlayer().diamonds.amount, 2000 + 600 - 120);
    tap("ic_back_big_nor_2.png");

    open("icon_VIP01.png", "VIP 2 privileges");
    tap("btn_weekly_nor.png");
    take("btn_vip_accept_nor.png", sample::kStaminaPotion, 2);
    EXPECT_TRUE(find("btn_vip_received_dis.png"));
    tap(kBack);

    open("icon_online01.png", "btn_vip_accept_nor.png");
    take("btn_vip_accept_nor.png", sample::kSmallHorn, 10);
    EXPECT_TRUE(find("btn_vip_accept_dis.png"));
}

}  // namespace
}  // namespace game
