/*
 * Checks that the player is logged out once the minutes reported in packet 5221 reach the limit
 * set by a switch. A notice appears for each report, whether or not the limit is usable. Logging
 * out is seen as a notification, which Logouts counts. The button and its notice are found in the
 * scene by the tags 962 and 963.
 */
#include "core/Texts.h"
#include "session/GameSession.h"
#include "session/QeliReviewVersionManager.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class PlayTimeTest : public GameTest {
  protected:
    struct Logouts : Object {
        Logouts() { observe<&Logouts::hear>("QuitSceneStartNotify"); }
        void hear() { ++count; }
        int count = 0;
    };

    PlayTimeTest() { limit(); }
    static QeliReviewVersionManager& limit() { return QeliReviewVersionManager::shared(); }
    void setLimit(std::string_view minutes) {
        setSwitches({"QELI_REVIEW_VERSION_MINUTES_LIMIT|" + std::string(minutes)});
    }

    const Ref<Logouts> mLogouts = make<Logouts>();
};

TEST_F(PlayTimeTest, OnlyReachingAUsableLimitLogsOut) {
    const struct {
        const char* limit;
        int minutes, logouts;
    } cases[] = {{"180", 179, 0}, {"", 500, 0}, {"none", 500, 0}, {"-1", 500, 0}, {"180", 180, 1}};
    // The count of logouts is not reset, so the row that logs out stands last. The old notice is
    // dismissed first so that exactly one is counted. The logout is still to come after 8 seconds
    // and has come after 8 + 3.
    for (const auto& [limit, minutes, logouts] : cases) {
        PopViewManager::shared().dismissAllPopView();
        setLimit(limit);
        receive(Reply{5221, minutes});
        EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
        awaitAnswers(8);
        EXPECT_EQ(mLogouts->count, 0);
        awaitAnswers(3);
        EXPECT_EQ(mLogouts->count, logouts) << limit;
    }
}

TEST_F(PlayTimeTest, TheQuestionWaitsForAnotherHintToGo) {
    PopHintBaseView::showMessage("Welcome");
    limit().fetchTime();
    // The hint holds the request back for about five seconds: it is not sent at 4.9 and has been
    // sent at 5.1.
    run(4.9f);
    EXPECT_TRUE(received(5222).empty());
    run(0.2f);
    EXPECT_EQ(received(5222).size(), 1u);
}

TEST_F(PlayTimeTest, ThereIsOneButtonAndOneNoticeWhichTheBackKeyCloses) {
    limit().showButton();
    limit().showButton();
    EXPECT_EQ(scene().children().size(), 1u);
    tap(*scene().childWithTag(962));
    tap(*scene().childWithTag(962));
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    EXPECT_TRUE(scene().childWithTag(963));
    GameSession::shared().keyBackClicked();
    EXPECT_FALSE(scene().childWithTag(963));
}

}  // namespace
}  // namespace game
