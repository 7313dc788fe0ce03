/*
 * Chooses a title and removes a frame in the profile, tapping the tabs at points relative to the
 * card.
 */
#include "actors/players/PlayerManage.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

using ProfileJourneyTest = PlayTest;

TEST_F(ProfileJourneyTest, TitlesAndFramesAreChosenInHisProfile) {
    logIn();
    tapMenu(EMenuType::role);
    await("role_separator.png");
    const Ref<Node> card = find("role_separator.png")->parent();

    tap(card->toWindow({30, 470}));
    tap(ownPlayer().getTitleByID(2)->name);
    EXPECT_EQ(ownPlayer().wornTitle, 2);

    // Set on the client, so that choosing no frame has something to change.
    ownPlayer().wornFrame = 2;
    tap(card->toWindow({30, 420}));
    tap(text("TXT_TREA_PVPCUPCORPS_NOT_RIM"));
    EXPECT_EQ(ownPlayer().wornFrame, 0);
}

}  // namespace
}  // namespace game
