#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using GuildJourneyTest = PlayTest;

TEST_F(GuildJourneyTest, HeFoundsAGuildLetsAnApplicantInAndDonates) {
    constexpr Point kName{640, 463}, kAmount{730, 403};
    const auto awaitNoPopup = [this] {
        ASSERT_TRUE(waitFor([] { return PopViewManager::shared().shownPopups().empty(); }));
    };
    logIn();

    tapHouse(House::guild);
    await("Iron Anchors");
    tap("btn_createunion_nor.png");
    tap(kName);
    type("Night Owls");
    tap("Confirm");
    await("Lan founded the guild.");
    awaitNoPopup();

    tap("Recruit");
    await("union_green_bg.png");
    tap("union_green_bg.png");
    await("2/20");
    tap("ic_back_big_nor.png");
    awaitNoPopup();

    tap("Donate");
    tap(kAmount);
    type("150");
    tap("Confirm");
    await("Lan gave 150 diamonds.");
    EXPECT_TRUE(find("1500"));
    EXPECT_EQ(gameServer().player.diamonds, 2000 - 200 - 150);
    awaitNoPopup();

    tap("ic_back_big_nor.png");
    await(kTown);
    tapHouse(House::guild);
    await("Night Owls");
}

}  // namespace
}  // namespace game
