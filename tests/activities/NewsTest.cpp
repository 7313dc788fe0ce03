/*
 * Checks the news board and the channel gift popup as a player meets them: answers are scripted by
 * request number, rows and buttons are tapped by title or image, and the result is read from the
 * screen, the requests received and the device's calls. The board tests share one helper that
 * opens a new board on a chosen tab, so what survives a second opening is state kept outside the
 * view.
 */
#include "activities/news/FlexibleChooseView.h"
#include "activities/news/TrChannelGiftView.h"
#include "core/scenes/SceneController.h"
#include "session/CommonManage.h"
#include "tests/support/GameTest.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class NewsTest : public GameTest {
  protected:
    // Dismisses whatever is open first, so that the tap meets the new board and not a button of
    // the last one.
    void choose(std::string_view button) {
        PopViewManager::shared().dismissAllPopView();
        make<FlexibleChooseView>()->show();
        tap(button);
        awaitAnswers();
    }
};

TEST_F(NewsTest, TheBoardKeepsTheStatesAndTakesOnlyPlainIcons) {
    const Fields card{"Surprise", "", i8(0), "../Common/diamond_small.png", ""};
    server().answerOnce(10013, {10014, i16(2), 99, i8(1), 2, i8(2), i16(1), card});
    CommonManage::shared().announcement = "https://news.example.com";
    choose("btn_announcement.png");
    EXPECT_TRUE(find("Over") && find("huodonglibao4.png") && !find("Open now") && !find("diamond_small.png"));
    for (const char* title : {"Surprise", "Harbour news"}) {
        tap(title);
        run(0.5f);
    }
    EXPECT_EQ(device.takeCalls("showAnnounceWebView"), std::vector<std::string>{"https://news.example.com"});

    server().ignore(10013);
    // No answer comes this time. Loading has to end by itself within 15.1 seconds, and the state
    // Over is still known from the first answer although its card is gone.
    choose("btn_announcement.png");
    EXPECT_TRUE(LoadingPopView::isLoading());
    run(15.1f);
    EXPECT_TRUE(!LoadingPopView::isLoading() && find("Over") && !find("Surprise"));
}

TEST_F(NewsTest, AnEventShowsItsOwnTasksAndLeadsToThoseInProgress) {
    choose("btn_activity.png");
    tap("Lantern nights");
    tap("Monster week");
    awaitAnswers();
    ASSERT_EQ(received(7516).size(), 1u);
    EXPECT_EQ(received(7516)[0].body, Fields(72).bytes);
    EXPECT_TRUE(find("Trouble on the meadow") && !find("FlexibleItemNew.png"));

    choose("btn_activity.png");
    EXPECT_TRUE(find("Lantern festival") && !find("Trouble on the meadow"));
    // A 7517 reply that begins with 2 does not lead to the task list; the later one that begins
    // with 1 does.
    receive(Reply{7517, 2, 9999, 1, 1, 0});
    tap("FlexibleshowBtn_nor.png");
    EXPECT_FALSE(find("btn_main_sel.png"));
    run(3);
    receive(Reply{7517, 1, 1, 1});
    tap("FlexibleshowBtn_nor.png");
    EXPECT_TRUE(find("btn_main_sel.png") && !find("FlexibleList.png"));

    receive(Reply{7515, 0});
    choose("btn_activity.png");
    EXPECT_TRUE(find("btn_activity.png"));
}

TEST_F(NewsTest, TheChosenChannelIsSentAndItsAnswerClosesThePopup) {
    make<TrChannelGiftView>()->show();
    tap("channelgift_cbtn_2.png");
    EXPECT_TRUE(LoadingPopView::isLoading());
    awaitAnswers();
    EXPECT_EQ(received(13101).at(0).body, i8(2).bytes);
    EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
}

TEST_F(NewsTest, TheChannelsAnswerIsNotLostToTheControllerOfTheScene) {
    // Stands in the scene beside the popup with an interval of 0. The popup must still get the
    // 13102 reply, show the error and close.
    struct QuickController : SceneController {
        QuickController() : SceneController({.interval = 0}) {}
    };
    scene().add(make<QuickController>());
    server().answer(13101, {13102, i8(0)});
    make<TrChannelGiftView>()->show();
    tap("channelgift_cbtn_1.png");
    awaitAnswers();
    EXPECT_TRUE(find("Sorry, error occurred.") && !find("channelgift_bg.png") && !LoadingPopView::isLoading());
}

}  // namespace
}  // namespace game
