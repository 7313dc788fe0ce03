/*
 * Walks a new player's guide from the hall icon to the gift view and out again. While the guide
 * runs, it lets touches through only in the area of the current step, so the order of taps is
 * itself under test. Each tap is followed by a wait, because a step may depend on an answer.
 */
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/town/GameHallControl.h"
#include "session/guide/GuideManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using GiftGuideTest = GameTest;

TEST_F(GiftGuideTest, TheGuideLeadsFromTheHallsIconThroughTheLevelGiftToItsEnd) {
    constexpr int kGiftSequence = 9;
    // The middles of the areas where the guide lets touches through.
    constexpr Point kLevelTab{682, 605}, kBuy{947, 150}, kClose{1070, 620};
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<GameHallControl>(kHallScene);
    server().ignore(5222);
    ownPlayer().level = 10;
    switcher.switchScene(kHallScene);
    // The step is set before the update is posted, so whoever hears the post finds the gift step
    // already current.
    GuideManage::shared().setTaskStatus(kGiftSequence);
    post(GuideManage::kStateUpdated, box(std::string("Gift")));

    tap("icon_consume01.png");
    awaitAnswers(10);
    for (const Point step : {kLevelTab, kBuy}) {
        tap(kClose);  // the guide doesn't let this through yet
        tap(step);
        awaitAnswers(10);
    }
    ASSERT_EQ(received(8610).size(), 1u);
    EXPECT_EQ(received(8610)[0].body, i16(301).bytes);
    EXPECT_TRUE(find("btn_consume_left_nor.png")) << "it has turned to the next gift";
    tap(kClose);
    EXPECT_FALSE(GuideManage::shared().isGUide());
    EXPECT_FALSE(find("btn_consume_gifts_sel.png"));
}

}  // namespace
}  // namespace game
