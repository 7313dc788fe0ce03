/*
 * Takes a player from founding a guild through recruiting, donating, shopping and storing, and
 * checks the server's record along with the screen. Each part ends by waiting for the number of
 * popups, so that the next tap does not land on a closing window. The stone bought in the shop is
 * the one that later moves through the warehouse.
 */
#include "bag/PackManage.h"
#include "guild/stores/DepositBoxAndPackView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using GuildJourneyTest = PlayTest;

TEST_F(GuildJourneyTest, HeFoundsAGuildLetsAnApplicantInDonatesBuysAndStores) {
    constexpr Point kName{640, 463}, kAmount{730, 403}, kFirstItemsButton{1109, 454};
    ServerPlayer& player = gameServer().player;
    player.items = player.depositBox = {};
    logIn();

    tapHouse(House::guild);
    await("Iron Anchors");
    tap("btn_createunion_nor.png");
    tap(kName);
    type("Night Owls");
    tap("Confirm");
    await("Lan founded the guild.");
    awaitPopups(0);

    tap("Recruit");
    await("union_green_bg.png");
    tap("union_green_bg.png");
    await("2/20");
    tap(kBack);
    awaitPopups(0);

    tap("Donate");
    tap(kAmount);
    type("150");
    tap("Confirm");
    await("Lan gave 150 diamonds.");
    EXPECT_TRUE(find("1500"));
    // Founding took 200 and the donation 150, so 1650 diamonds remain.
    EXPECT_EQ(player.diamonds, 2000 - 200 - 150);
    awaitPopups(0);

    tap("Shop");
    tap(kFirstItemsButton);
    tap("btn_union_exchange_nor.png");
    await("115");
    EXPECT_EQ(player.items.at(0).sid, sample::kRoughStrongStone);
    awaitPopups(1);
    tap(kBack);
    awaitPopups(0);

    tap("Warehouse");
    // The cast throws if another popup is on top. The reference is used only while the warehouse
    // is open.
    const auto& warehouse = dynamic_cast<DepositBoxAndPackView&>(*PopViewManager::shared().shownPopups().back());
    const auto awaitStored = [this](std::size_t count) {
        ASSERT_TRUE(waitFor([count] { return PackManage::shared().slots(PackType::depositBox).size() == count; }));
    };
    tap("btn_props_nor.png");
    const Point inBag = warehouse.pack().grid().cells().centreOf(0), inBox = warehouse.box().cells().centreOf(8);
    awaitStored(0);
    drag(inBag, inBox);
    awaitStored(1);
    EXPECT_TRUE(player.items.empty() && player.depositBox.contains(8));
    // Two taps on the stored item send it back to the bag.
    tap(inBox);
    tap(inBox);
    awaitStored(0);
    EXPECT_EQ(player.items.at(0).sid, sample::kRoughStrongStone);
    tap(kBack);
    awaitPopups(0);

    tap(kBack);
    await(kTown);
    // The same house now opens his own guild, not the list with Iron Anchors.
    tapHouse(House::guild);
    await("Night Owls");
}

}  // namespace
}  // namespace game
