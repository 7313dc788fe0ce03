/*
 * Tests the task window, the level award popup, the guide and the popups that wait for the right
 * scene, from a tap to the body of the request it causes. Tests set up the state by packets, by
 * the server's player before a login or by the player's own fields. Much depends on what waits:
 * level awards need popups to be allowed, a claim needs its choice, and the guide needs the hall.
 * An unmet condition shows as a request that is not sent, so bodies and counts of requests are
 * checked as often as the screen.
 */
#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/windows/PackAndRoleView.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/guide/GuideManage.h"
#include "social/sharing/SocialManager.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

constexpr const char *kClaimTask = "btn_receiveaward_nor.png", *kClaimLevel = "btn_get_reward_nor.png";
constexpr const char* kAgree = "btn_popview_ok_nor.png";

class TaskViewTest : public GameTest {
  protected:
    static Fields task(int sid, bool completed = false, bool isNew = false) {
        return {sid, i8(completed), i8(isNew), i8(0)};
    }
    // Wraps the awards of one level in a 9018 packet that ends in zero where another test below
    // puts a share number.
    static Reply offer(int level, const Fields& awards) { return {9018, i16(level), i16(level), awards, i16(0)}; }
    // No fixed award, three to choose from, and last how many of them the player must take.
    static Fields choiceOfThree(int count) { return {i8(0), i8(3), i16(16), i16(17), i16(18), i8(count)}; }
    static std::string nameOfAward(int sid) { return AwardTable::shared().find(sid)->getProp()->name(); }

    void open() {
        make<TaskView>()->show();
        awaitAnswers();
    }
    // Changes the server's player and not the local one, so that the level reaches the client with
    // the login. Level awards would not show without the flag set here.
    void beAtLevel(int level) {
        server().player.level = level;
        logIn();
        CommonManage::shared().popupsAllowed = true;
    }
    // Taps as a new player does: first anywhere, to close the guide's speech, then where the guide points.
    void followGuide(SingleStep which) {
        // Looked up before the taps, for the level the player has now, because the claim that is
        // being tapped may raise it.
        const GuideStep step = singleGuideStep(which, ownPlayer().level);
        tap(Point{1, 1});
        run(0.6f);
        tap(step.position.arrowAt);
        awaitAnswers(6);
        run(1);
    }
    // Waits first, so that a request just sent is counted. The word none tells no request at all
    // from one with an empty body.
    std::string lastBody(int request) {
        awaitAnswers();
        const auto all = received(request);
        return all.empty() ? "none" : std::string(all.back().body);
    }
};

TEST_F(TaskViewTest, ACompletedTaskIsUnfoldedAndSelectedAndANewOneIsReadOnce) {
    receive(Reply{7501, i16(3), task(3, false, true), task(101, true), task(201)});
    open();
    EXPECT_TRUE(find(text("TXT_TASK_QUEST_101_DEC")));
    EXPECT_FALSE(find("Daily drill"));
    // The second tap on the same row must not report the task as read again.
    for (int time = 0; time < 2; ++time) tap(Point{300, 535});
    awaitAnswers();
    EXPECT_EQ(received(7507).size(), 1u);
    EXPECT_FALSE(find("task_new.png") || TaskManage::shared().hasNewTask());
    EXPECT_TRUE(find("btn_receiveaward_dis.png"));

    tap("btn_daily_nor.png");
    // Opening the window while it is open leaves one popup, not two.
    open();
    EXPECT_TRUE(find("Daily drill"));
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    receive(Reply{7501, i16(0)});
    tap("btn_receiveaward_dis.png");
    EXPECT_EQ(lastBody(7503), "none");
}

TEST_F(TaskViewTest, AChoiceOfAwardIsNeededAndIsForgottenWithThePanel) {
    receive(Reply{7501, i16(1), task(2, true)});
    open();
    tap(nameOfAward(16));
    // A fresh record for the same task rebuilds the panel and the choice goes with it, so the
    // claim that follows sends nothing.
    receive(Reply{7502, task(2, true)});
    tap(kClaimTask);
    EXPECT_EQ(lastBody(7503), "none");
    run(3);
    tap(nameOfAward(16));
    tap(nameOfAward(17));
    tap(kClaimTask);
    EXPECT_EQ(lastBody(7503), (Fields{2, i16(17)}.bytes));
}

TEST_F(TaskViewTest, AnExpeditionCoolsDownAndOnlyItsOwnClaimCostsDiamonds) {
    server().answer(7512, {7513, 501, i16(1), 62, 20});
    TaskManage::shared().openAtExpedition = true;
    open();
    EXPECT_TRUE(find("btn_main_nor.png") && find("Left today: 2") && find("Free in 01:02"));
    // Time passes on the clock without frames being run. The 62 seconds, shown as 01:02, less 30
    // leave 00:32 once the label is refreshed.
    Clock::advance(30);  // the app is in the background
    run(1.1f);
    EXPECT_TRUE(find("Free in 00:32"));
    receive(Reply{7513, 501, i16(1), 0, 20});
    EXPECT_FALSE(find(kClaimTask));
    run(1.1f);
    // The first pair lacks one stamina, the second one diamond, and the third just suffices. The
    // check at the top of each round proves that the round before sent nothing.
    for (const auto& [stamina, diamonds] : {std::pair(9, 20), {10, 19}, {10, 20}}) {
        EXPECT_EQ(lastBody(7503), "none");
        ownPlayer().stamina = stamina;
        ownPlayer().diamonds.amount = diamonds;
        tap(kClaimTask);
        if (find(kAgree)) tap(kAgree);
        run(3);
    }
    EXPECT_EQ(lastBody(7503), (Fields{501, i16(0)}.bytes));
    // The next claim goes out for the main task 1 without a question to agree to.
    tap(kClaimTask);
    EXPECT_EQ(lastBody(7503), (Fields{1, i16(0)}.bytes));
}

TEST_F(TaskViewTest, AnExpeditionIsNotFreeOnTheAnswerForAnotherOneOrOnACutOne) {
    server().ignore(7512);
    receive(Reply{7501, i16(1), task(501, true)});
    TaskManage::shared().openAtExpedition = true;
    open();
    // The task is completed, so the cooling time alone holds the claim back. An answer for 502
    // tells nothing about 501, and one that ends before its seconds must not be read as zero
    // seconds.
    for (const Reply& answer : {Reply{7513, 502, i16(1), 0, 0}, Reply{7513, 501, i16(1)}}) {
        receive(answer);
        run(1.1f);
        EXPECT_FALSE(find(kClaimTask));
    }
    tolerate("packet 7513");
}

TEST_F(TaskViewTest, ADailyTaskIsChangedForDiamondsAndFinishedByAVip) {
    receive(Reply{7501, i16(1), task(201)});
    open();
    // One request brings two packets: a new list that still holds the daily task, and the number
    // of changes used, shown as 1 / 10.
    server().answer(7509, [](Request&) { return Replies{{7501, i16(2), task(3), task(201)}, {7511, i16(1)}}; });
    tap("btn_daily_nor.png");
    tap("btn_task_refresh_nor.png");
    tap(kAgree);
    EXPECT_EQ(lastBody(7509), Fields(201).bytes);
    EXPECT_TRUE(find("1 / 10"));

    // The level is taken away and kept for later. Without it the button sends nothing; with it and
    // time remaining the task is finished.
    const int vipLevel = std::exchange(ownPlayer().vipLevel, 0);
    tap("btn_quickcomplete_nor.png");
    EXPECT_EQ(lastBody(7508), "none");
    run(3);
    ownPlayer().vipLevel = vipLevel;
    ownPlayer().vipRemainSeconds = 60;
    tap("btn_quickcomplete_nor.png");
    awaitAnswers();
    EXPECT_TRUE(find(kClaimTask));
}

TEST_F(TaskViewTest, TheGuideLeadsFromAClaimOverTheNewLevelToTheNextTask) {
    SceneSwitchSetManage::shared().setCurrentScene(kHallScene);
    beAtLevel(1);
    open();
    // The order matters: the claim brings the level award, and only when that has been taken does
    // the guide point to the next task, whose start closes the window.
    followGuide(SingleStep::submitTask);
    ASSERT_TRUE(find(kClaimLevel));
    followGuide(SingleStep::levelUp);
    ASSERT_TRUE(find("btn_beginfight_nor.png"));
    followGuide(SingleStep::startTask);
    EXPECT_EQ(lastBody(7505), Fields(12).bytes);
    EXPECT_EQ(GuideManage::shared().taskStatus(), 1);
    EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
}

TEST_F(TaskViewTest, OutsideTheHallNoSequenceBeginsThatOnlyTheHallCanLead) {
    for (const int level : {2, 5}) {
        beAtLevel(level);
        open();
        followGuide(SingleStep::startTask);
        EXPECT_EQ(GuideManage::shared().taskStatus(), GuideManage::kNoSequence);
    }
    EXPECT_TRUE(received(7505).empty());
}

TEST_F(TaskViewTest, TheGuideDoesNotPointThroughAWindowThatWasOpenedBetweenItsSteps) {
    beAtLevel(3);
    // The reference keeps the bag alive after it has left the stage, so that it can still be asked
    // at the end.
    const Ref<PopViewBase> bag = PackAndRoleView::open();
    EXPECT_FALSE(std::ranges::any_of(scene().children(), [](auto& node) { return dynamic_cast<GuideLayer*>(&*node); }));
    open();
    followGuide(SingleStep::startTask);
    EXPECT_FALSE(bag->isOnStage());
}

TEST_F(TaskViewTest, TheGuideNeverKeepsThePlayerFromAChoiceOrFromTheWayOut) {
    beAtLevel(5);
    // Puts up the guide before the offer arrives, so that the choice has to be made while the
    // guide is active.
    GuideManage::shared().getNextGuideLayer();
    receive(offer(5, choiceOfThree(1)));
    run(0.6f);
    tap(nameOfAward(17));
    tap(kClaimLevel);
    EXPECT_EQ(lastBody(9019), (Fields{i16(5), i8(1), i16(17)}.bytes));

    open();
    receive(Reply{7501, i16(1), task(2, true)});
    tap(kClaimTask);
    run(3);
    tap(nameOfAward(17));
    tap(kClaimTask);
    EXPECT_EQ(lastBody(7503), (Fields{2, i16(17)}.bytes));

    open();
    receive(Reply{7501, i16(1), task(3)});
    tap("ic_back_big_nor_2.png");
    EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
}

TEST_F(TaskViewTest, LevelAwardsWaitForTheHallAndNoneIsLost) {
    // Both levels arrive together while popups are not allowed, so the two offers have to queue.
    receive({offer(21, {i8(1), i16(4)}), offer(22, choiceOfThree(2))});
    run(1);
    EXPECT_FALSE(find(kClaimLevel));
    CommonManage::shared().popupsAllowed = true;
    run(1);
    PopViewManager::shared().dismissAllPopView();  // as a change of scenes does
    // The dismissed award was never claimed, so it comes back instead of giving way to level 22.
    run(1);
    EXPECT_TRUE(find("+80"));
    tap(kClaimLevel);
    EXPECT_EQ(lastBody(9019), (Fields{i16(21), i8(0)}.bytes));

    run(1);
    tap(nameOfAward(17));
    // One award chosen where two are needed, so this claim sends nothing; the count at the end
    // proves it.
    tap(kClaimLevel);
    run(3);
    // The choices now run 17, 18, 16 with room for two, so the oldest, 17, drops out. The other
    // two are sent in the order of the offer, 16 before 18.
    for (const int award : {18, 16}) tap(nameOfAward(award));
    tap(kClaimLevel);
    EXPECT_EQ(lastBody(9019), (Fields{i16(22), i8(2), i16(16), i16(18)}.bytes));
    EXPECT_EQ(received(9019).size(), 2u);
}

TEST_F(TaskViewTest, ALevelsAwardIsTriedOnAndTheLevelSharedUnlessTheBoxIsCleared) {
    constexpr int kWings = 24, kOtherWear = 71, kShare = 1;
    // Tells whether the figure beside the optional awards wears the item of an award, by comparing
    // it with every part of the outfit.
    const auto wears = [this](int award) {
        const int item = AwardTable::shared().find(award)->getProp()->sid();
        for (const auto& node : find("bg_btn_optional.png")->parent()->children()) {
            const auto* figure = dynamic_cast<PlayerFigure*>(&*node);
            for (std::size_t part = 0; figure && part < kPartCount; ++part) {
                if (figure->outfit().partId(static_cast<Part>(part)) == item) return true;
            }
        }
        return false;
    };
    CommonManage::shared().popupsAllowed = true;
    // The round without sharing comes first: an item left by a shared level would make its check
    // for null meaningless.
    for (const bool shares : {false, true}) {
        receive(Reply{9018, i16(21), i16(21), i8(0), i8(2), i16(kWings), i16(kOtherWear), i8(1), i16(kShare)});
        run(0.6f);
        for (const int award : {kWings, kOtherWear}) {
            tap(nameOfAward(award));
            EXPECT_EQ(wears(kWings), award == kWings);
            EXPECT_EQ(wears(kOtherWear), award == kOtherWear);
        }
        if (!shares) tap("checkbox_check.png");
        tap(kClaimLevel);
        EXPECT_EQ(SocialManager::shared().getCurrentSocialItem() != nullptr, shares);
    }
}

TEST_F(TaskViewTest, TheWarRecordWaitsForTheLobbyAndTheAccountDialogForTheHall) {
    auto& switcher = SceneSwitchSetManage::shared();
    // A reference to the live list, so each size below is the current one.
    const auto& popups = PopViewManager::shared().shownPopups();
    switcher.setCurrentScene(kFightScene);
    receive({{8710, 1, 2, 3, 4, 5, i16(1), 300, i16(7), i8(3)}, {5034}});
    EXPECT_EQ(popups.size(), 0u);
    switcher.setCurrentScene(kGuildWarScene);
    // Each flag is raised alone, to show that either is enough to hold the popup back in a scene
    // that would otherwise allow it.
    for (bool* hold : {&ownPlayer().isOnRewardScreen, &GameRoom::shared().isRoomSceneOpen}) {
        *hold = true;
        run(0.5f);
        EXPECT_EQ(popups.size(), 0u);
        *hold = false;
    }
    run(0.5f);
    EXPECT_EQ(popups.size(), 1u);
    CommonManage::shared().popupsAllowed = true;
    run(0.5f);
    EXPECT_EQ(popups.size(), 2u);
}

}  // namespace
}  // namespace game
