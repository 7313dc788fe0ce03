/*
 * Tests expeditions, the timed race, the mission notice and offline experience with scripted
 * answers of the server and the device. Most tests tap twice or let a message arrive while a
 * question is open, then count the requests sent, since a repeated or outdated tap must not send
 * another one. The shared controllers are checked directly where the screen does not show their
 * state.
 */
#include "activities/daily/ExperienceView.h"
#include "activities/missions/DailyMissionMessageHandler.h"
#include "activities/missions/ExpeditionCtrl.h"
#include "activities/missions/ExpeditionView.h"
#include "activities/missions/LimitClearanceView.h"
#include "activities/missions/SpeedActionController.h"
#include "core/Texts.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class MissionTest : public GameTest {
  protected:
    // Places on the screen, for things that are tapped by position instead of by picture or text.
    static constexpr Point kFirstExpedition{916, 463}, kThirdOffer{785, 338};

    // Confirms the open question and waits for the answers to what it has sent.
    void agree() {
        tap("btn_popview_ok_nor.png");
        awaitAnswers();
    }
};

TEST_F(MissionTest, ATeamIsSentCalledBackAndPaysWhenItsTimeIsUp) {
    make<ExpeditionView>()->show();
    tap(kFirstExpedition);
    agree();
    EXPECT_EQ(received(5207).at(0).body, Fields(1).bytes);
    EXPECT_FALSE(find("expedition_send_team_nor.png"));
    // The team is away now, so the same tap asks about calling it back.
    tap(kFirstExpedition);
    agree();
    EXPECT_EQ(received(5219).size(), 1u);
    EXPECT_FALSE(find("expedition_send_team_dis.png"));

    // 3725 seconds are 01:02:05, and two ticks later 01:02:03.
    receive(Reply{5209, 1, 3725});
    run(2.1f);
    EXPECT_TRUE(find("01:02:03"));
    receive(Reply{5209, 1, 2});
    // The question is opened with 2 seconds left and confirmed only after they have passed.
    tap(kFirstExpedition);
    run(2.1f);
    agree();
    EXPECT_EQ(received(5219).size(), 1u) << "a team that has come back meanwhile is not given up";
    // Two quick taps on a finished expedition must collect the reward once.
    for (int time = 0; time < 2; ++time) tap(kFirstExpedition);
    awaitAnswers();
    EXPECT_EQ(received(5210).size(), 1u);

    // An expedition with an unknown number must not make the window show a team as free or on its
    // way.
    receive(Reply{5209, 99, 60});
    EXPECT_FALSE(find("expedition_send_team_nor.png") || find("expedition_happening_nor.png"));
    // A new login must clear the state of the expedition.
    logIn();
    EXPECT_FALSE(ExpeditionCtrl::shared().getIsInExpedition());
}

TEST_F(MissionTest, TheRaceCanBeStartedOnlyWhileItIsOpen) {
    // Only %s is to be filled in. The %n has to come out unchanged, as in the 5%n expected below.
    Utils::addResourceText("TXT_TASK_SORVIK_UI_5", "%s%n");
    make<LimitClearanceView>()->show();
    EXPECT_TRUE(find("19:30--21:00") && find("Best 10 players") && find("5%n"));
    receive(Reply{5213, 7, i8(0)});
    EXPECT_EQ(SpeedActionController::shared().getActiveBattleFieldID(), -1);
    // Tapping the disabled button must not set jumpToStage.
    tap("btn_start_battle_dis.png");
    EXPECT_FALSE(SpeedActionController::shared().jumpToStage);
    receive(Reply{5213, 1, i8(1)});
    tap("btn_start_battle_nor.png");
    EXPECT_TRUE(SpeedActionController::shared().jumpToStage);
    EXPECT_EQ(SpeedActionController::shared().getActiveBattleFieldID(), 1);
}

TEST_F(MissionTest, TheMissionsAreActiveWhileTheRaceIsOpenOrARewardWaits) {
    // Writes down each notice in order, + for active and - for inactive, so that repeated notices
    // can be seen too.
    struct Button : Object {
        Button() {
            observe<&Button::light>(DailyMissionMessageHandler::kActive);
            observe<&Button::dim>(DailyMissionMessageHandler::kInactive);
        }
        void light() { told += '+'; }
        void dim() { told += '-'; }
        std::string told;
    };
    const auto button = make<Button>();
    auto& missions = DailyMissionMessageHandler::shared();
    receive(Reply{5213, 1, i8(1)});
    missions.setCanGetExpeditionReward(true);
    receive(Reply{5213, 1, i8(0)});
    missions.setCanGetExpeditionReward(false);
    // The third + is the race closing while a reward still waits; the - comes only when both are
    // gone.
    EXPECT_EQ(button->told, "+++-");
}

TEST_F(MissionTest, OfflineExperienceIsCollectedAndExchangedOnceForEachAnswer) {
    receive(Reply{7501, i16(1), 201, i8(0), i8(0), i8(0)});
    make<ExperienceView>(ExperienceView::Opener::hallIcon)->show();
    // Tapped before the answers have come, so the offers are opened without the data of the
    // server.
    tap("Redeem");
    EXPECT_TRUE(find("Daily drill") && !find("Leave") && !find("exp_1.png"));
    awaitAnswers();
    for (int time = 0; time < 3; ++time) {
        tap("Collect");
        // The first two taps come before the answer and the third after it; together they may send
        // one request.
        if (time == 1) awaitAnswers();
    }
    run(3);
    EXPECT_EQ(received(9015).size(), 1u);
    EXPECT_FALSE(find("1280"));

    tap("Redeem");
    // The first exchange is refused for lack of gold, and later ones get the usual answer. The two
    // taps must count as one.
    server().answerOnce(9013, {9014, i8(0), i8(5)});
    for (int time = 0; time < 2; ++time) tap(kThirdOffer);
    awaitAnswers();
    EXPECT_EQ(received(9013).size(), 1u);
    EXPECT_TRUE(find(text("TXT_UNION_GOLDNOTENOUGH")));
    agree();
    // After the question about gold the same offer can be tried again, and this second request is
    // the one examined.
    tap(kThirdOffer);
    awaitAnswers();
    EXPECT_EQ(received(9013).at(1).body, (Fields{i16(36), i8(3)}.bytes));
    EXPECT_FALSE(find("exp_1.png") || find("36"));
}

TEST_F(MissionTest, AnExchangeThatLacksDiamondsOffersToBuySome) {
    device.answer("receiveJNICallPurshase", nullptr);
    // The last value decides which question follows: 5 led to the one about gold, 6 leads to the
    // one about diamonds.
    server().answer(9013, {9014, i8(0), i8(6)});
    make<ExperienceView>(ExperienceView::Opener::hallIcon)->show();
    awaitAnswers();
    tap("Redeem");
    tap(kThirdOffer);
    awaitAnswers();
    ASSERT_TRUE(find(text("TXT_UNION_POINTNOTENOUGH")));
    agree();
    // Agreeing hands the purchase over to the device, once.
    EXPECT_EQ(device.takeCalls("receiveJNICallPurshase").size(), 1u);
}

TEST_F(MissionTest, ALogoutThatFailsLeavesTheWayBack) {
    device.answer("receiveJNICallLogout", nullptr);
    make<ExperienceView>(ExperienceView::Opener::systemMenu)->show();
    // The second tap comes while the logout is under way and must not call the device again.
    for (int time = 0; time < 2; ++time) tap("Leave");
    EXPECT_EQ(device.takeCalls("receiveJNICallLogout").size(), 1u);
    // No logout has followed, so the window must still let the player go back.
    tap("btn_back_normal_nor.png");
    EXPECT_FALSE(find("Leave"));
}

}  // namespace
}  // namespace game
