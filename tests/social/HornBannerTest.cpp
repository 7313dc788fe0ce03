/*
 * Feeds announcements to the client and watches the banner that runs them across the screen. The
 * banner is shared and moves on with the scene, but a line runs in a new scene only once the chat
 * panel is displayed there. The helper passes steps the engine and notes each run of a line.
 */
#include "core/scenes/SceneSwitchSetManage.h"
#include "social/chat/AnnounceManager.h"
#include "tests/social/ChatTest.h"

namespace game {
namespace {

class HornBannerTest : public ChatTest {
  protected:
    HornBannerTest() { panel().displayChatViewPannel(); }

    static AnnounceManager& banner() { return AnnounceManager::shared(); }
    static const Node& line() { return *banner().children().at(0)->children().at(0); }
    // Lets the banner run until it is idle or has made so many passes, and returns the icon and the words of each pass.
    Lines passes(std::size_t most = 10) {
        Lines seen;
        // A line moves left, so x falls from step to step, and a rise means that a new pass has
        // begun. Starting from a million to the left makes the first step count as one.
        for (float x = -1e6; banner().isVisible() && seen.size() < most; engine().runUnseen(0.08f, 0.08f)) {
            if (std::exchange(x, line().position().x) >= line().position().x) continue;
            seen.push_back((find("laba_2.png") ? "2 " : find("laba_3.png") ? "3 " : "4 ") + wordsIn(line()));
        }
        return seen;
    }
};

TEST_F(HornBannerTest, AnnouncedLinesRunInTheirOrderEachWithItsIconAndPasses) {
    receive({Reply{6014, i8(0), 7, "Lan", "Hello"}, Reply{6011, saidBy(2001, "Not here")},
             Reply{6008, i8(0), "Nor this"}, Reply{6008, i8(1), "Rest at two"},
             Reply{6016, "Reef", i8(1), 7, "Lan", "http://v/1.spx", 3}});
    const std::string world = "2 [World][Lan]Hello", horn = "4 [Reef][World][Lan](voice message)";
    EXPECT_EQ(passes(), (Lines{world, world, "3 Rest at two", horn, horn}));
    EXPECT_FALSE(banner().isVisible());
}

TEST_F(HornBannerTest, ALineGoesOnInTheNextSceneAtItsPace) {
    chat().recvSystemChatMsg("Rest at two", true);
    run(1);
    const float before = line().position().x;
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "GameFight");
    panel().displayChatViewPannel();
    run(2);
    EXPECT_EQ(banner().parent(), &scene());
    // In two seconds the line goes about 175 units. Had it begun anew in the second scene, the
    // difference would be only about 87, since it had already run for a second.
    EXPECT_NEAR(before - line().position().x, 175, 14);
}

TEST_F(HornBannerTest, ALineWaitsForASceneThatShowsTheBanner) {
    SceneSwitchSetManage::shared().switchScene(make<Scene>(), "Loading");
    chat().recvSystemChatMsg("Welcome", true);
    engine().runUnseen(30, 0.08f);
    panel().displayChatViewPannel();
    EXPECT_EQ(passes(), Lines{"3 Welcome"});
}

TEST_F(HornBannerTest, AFloodLeavesOnlyTheLatestLinesWaiting) {
    for (std::size_t i = 0; i < AnnounceManager::kMostWaiting + 6; ++i)
        chat().recvSystemChatMsg(std::to_string(i), true);
    EXPECT_EQ(passes(3), (Lines{"3 0", "3 6", "3 7"}));
}

}  // namespace
}  // namespace game
