/*
 * Follows one pair of glasses from the shop through the bag onto the player's figure, back into
 * the bag and out by a sale. After each step it compares what the window shows with the server's
 * record of the player, so both sides must agree all the way.
 */
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackRoleView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class BagJourneyTest : public PlayTest {
  protected:
    static std::string might(int combat) {
        return text("TXT_MENU_INVITE_PLAYER_MIGHT") + ": " + std::to_string(combat);
    }
};

TEST_F(BagJourneyTest, HeBuysGlassesDragsThemOnTakesThemOffAndSellsThem) {
    constexpr int kGlasses = static_cast<int>(WearType::glasses);
    // A reference to the server's own record, so later reads show its present state, while the two
    // amounts below are copies from before the purchase.
    const ServerPlayer& sent = gameServer().player;
    logIn();
    const int diamonds = sent.diamonds, gold = sent.gold;

    BuyView::offer(sample::kHeartGlasses);
    tap("btn_revert_image_nor.png");
    await("TXT_MALL_BUYSUC");
    awaitPopups(0);

    tapMenu(EMenuType::pack);
    auto* window = topPopup<PackAndRoleView>();
    ASSERT_TRUE(window);
    EXPECT_LT(sent.diamonds, diamonds);
    EXPECT_TRUE(find(std::to_string(sent.diamonds)));
    const Outfit& outfit = window->role().figure().outfit();
    const int combat = ownPlayer().totals.combat;
    const Point inBag = find("heart_glasses.png")->windowBox().centre(),
                onHim = window->role().cells().centreOf(kGlasses);

    press(inBag);
    move(inBag - Point{20, 0});
    move(onHim);
    lift(onHim);
    // The figure wears the glasses as soon as the finger lifts; the combat value comes later and
    // has to be waited for.
    EXPECT_EQ(outfit.partId(Part::glasses), sample::kHeartGlasses);
    ASSERT_TRUE(waitFor([&] { return ownPlayer().totals.combat > combat; }));
    EXPECT_TRUE(find(might(ownPlayer().totals.combat)));
    EXPECT_EQ(sent.worn.at(kGlasses).sid, sample::kHeartGlasses);

    tap(onHim);
    await("btn_disboard_nor.png");
    tap("btn_disboard_nor.png");
    // The value from before the glasses must return, so their whole bonus is taken back.
    await(might(combat));
    EXPECT_EQ(outfit.partId(Part::glasses), 0);

    tap("heart_glasses.png");
    await("btn_sale_nor.png");
    tap("btn_sale_nor.png");
    tap("com_btn_normal_nor.png");
    await("TXT_PACKAGE_TIPS_SELL_SUCCESS");
    await(std::to_string(sent.gold));
    EXPECT_GT(sent.gold, gold);
    EXPECT_TRUE(waitFor([this] { return !find("heart_glasses.png"); }));
    EXPECT_FALSE(sent.positionOf(sample::kHeartGlasses));
}

}  // namespace
}  // namespace game
