/*
 * Checks how the guide holds back touches: a tap sends its talking figure away, then touches get
 * through in one area and are swallowed elsewhere. setTaskStatus chooses a sequence, and
 * getNextGuideLayer shows its next step. GuidedScreen lies below the guide and counts what reaches
 * it, so a test learns by tapping whether a place is open. Those taps act on the guide too, so
 * their order and the waits between them matter.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"
#include "session/guide/GuideManage.h"
#include "tests/support/GameTest.h"
#include "ui/popups/AlertView.h"

namespace game {
namespace {

// A screen below the guide, which counts the touches that reach it.
struct GuidedScreen : Layer {
    GuidedScreen() {
        takeTouches();
        observe<&GuidedScreen::hear>(GuideManage::kStateUpdated);
    }
    bool touchBegan(const Touch&) override { return ++touches; }
    // Notices are strung together, so a test that expects one "GuideEnd" also fails if it comes
    // twice.
    void hear(Object* state) { heard += *unbox<std::string>(state); }

    int touches = 0;
    std::string heard;
};

class GuideTest : public GameTest {
  protected:
    static constexpr Point kFire{1197, 69}, kTasks{980, 45}, kLevelUp{757, 160}, kElsewhere{640, 700};

    GuideTest() { ownPlayer().level = 3; }

    static GuideManage& guide() { return GuideManage::shared(); }
    bool passes(Point at) {
        const int before = mScreen->touches;
        tap(at);
        return mScreen->touches > before;
    }
    // Whether touches reach the screen only here, after a tap elsewhere has sent the figure away.
    bool leadsOnlyTo(Point at) {
        // The first tap also starts the fading of the figure, which is still on after 0.35 seconds
        // and over after 0.45. Until then even the open place is blocked.
        const bool blocks = !passes(kElsewhere);
        run(0.45f);
        return blocks && passes(at);
    }
    // Gives each report as sequence and step, such as "0.3 " for the fourth step of the first
    // sequence.
    std::string reports() {
        std::string all;
        for (auto& report : received(3001)) {
            all += std::to_string(report.readShort());
            all += "." + std::to_string(report.readShort()) + " ";
        }
        return all;
    }

    const Ref<GuidedScreen> mScreen = &scene().add(make<GuidedScreen>());
};

TEST_F(GuideTest, StepsAreReportedAndStayWithinTheirSequence) {
    guide().setTaskStatus(0);
    guide().getNextGuideLayer();
    guide().backToGuideLayerByStep(1);
    // Seven steps back must not lead before step 0, nor five steps on past step 4, so no report
    // names a step outside 0 to 4.
    guide().backToGuideLayerByStep(7);
    for (int i = 0; i < 5; ++i) guide().getNextGuideLayer();
    guide().setGuideLayerByPosition({0, 0, 50, 50});
    EXPECT_TRUE(leadsOnlyTo(kTasks));

    guide().setTaskStatus(10);
    guide().getNextGuideLayer();
    EXPECT_TRUE(passes(kElsewhere));
    EXPECT_EQ(reports(), "0.0 0.0 0.0 0.1 0.2 0.3 0.4 ");
}

TEST_F(GuideTest, TheFigureSpeaksUntilATapAndThenTheArrowLetsOneAreaThrough) {
    guide().setTaskStatus(0);
    guide().getNextGuideLayer();
    run(3);
    const std::string line = text("TXT_PVE_CHAT_NPLAYERGUIDE_2");
    EXPECT_TRUE(find(line));

    EXPECT_FALSE(passes(kFire));
    run(0.35f);
    EXPECT_FALSE(passes(kFire));  // nor does this touch begin the fading anew
    run(0.1f);
    EXPECT_FALSE(find(line));
    EXPECT_TRUE(passes(kFire));
    EXPECT_FALSE(passes(kElsewhere));
}

TEST_F(GuideTest, EveryStepHasItsTextAndPicturesAndAWayOn) {
    int steps = 0;
    for (int sequence = 0; sequence < 10; ++sequence) {
        guide().setTaskStatus(sequence);
        // The loop ends where the table has no further step. The total below keeps the test from
        // passing on a table that has lost some.
        for (int i = 0; const GuideStep* step = findGuideStep(sequence, i); ++i, ++steps) {
            guide().getNextGuideLayer();
            EXPECT_FALSE(text(step->textKey).empty());
            tap(kElsewhere);
            for (int tick = 0; tick < 4; ++tick) awaitAnswers(1);
            EXPECT_TRUE(passes(step->position.arrowAt)) << sequence << "." << i;
        }
    }
    EXPECT_EQ(steps, 53);
}

TEST_F(GuideTest, WithoutAnAreaToTouchNothingIsSwallowed) {
    guide().getNextGuideLayer();  // before any sequence has begun
    EXPECT_TRUE(leadsOnlyTo(kTasks));
    guide().hideArrow();
    EXPECT_TRUE(passes(kElsewhere));

    guide().setTaskStatus(9);
    guide().setGuideLayerByPosition({100, 100, 50, 50});
    EXPECT_TRUE(leadsOnlyTo({125, 125}));
    // One area has no size and the other begins at x 1300. The guide must then let touches through
    // instead of locking the player in.
    for (const Rect& area : {Rect{100, 100, 0, 0}, Rect{1300, 100, 50, 50}}) {
        guide().setGuideLayerByPosition(area);
        EXPECT_TRUE(passes(kElsewhere));
    }
    EXPECT_EQ(reports(), "");
}

TEST_F(GuideTest, AStepThatWasFollowedInVainLetsThePlayerGoExceptInAScriptedFight) {
    guide().setTaskStatus(0);
    guide().getNextGuideLayer();
    EXPECT_TRUE(leadsOnlyTo(kFire));
    run(5);
    EXPECT_FALSE(passes(kElsewhere));

    guide().setTaskStatus(9);
    guide().setGuideLayerByPosition({100, 100, 50, 50});
    // Waiting alone does not free the player: the five seconds count from the tap that follows the
    // arrow, here the last one in leadsOnlyTo. Touches are still held back after 3 seconds and
    // pass after 3 + 2. Sequence 0 above holds on even then.
    run(5);
    EXPECT_TRUE(leadsOnlyTo({125, 125}));
    run(3);
    EXPECT_FALSE(passes(kElsewhere));  // the answer may still come
    run(2);
    EXPECT_TRUE(passes(kElsewhere));
    guide().getNextGuideLayer();
    EXPECT_TRUE(leadsOnlyTo(kTasks));
}

TEST_F(GuideTest, ASequenceGoesOnInASceneThatCameAfterThePlayerHadLostPatience) {
    constexpr int kStages = 3, kHall = kHallScene, kRoom = kRoomScene;
    constexpr Point kChooseStage{940, 200}, kCreateRoom{1105, 66}, kStartFight{1191, 154};
    // In each row the player follows the arrow, waits five seconds and is let go. The sequence
    // goes on if three steps were shown and the room has opened. In the hall, at the stages or
    // after just two steps, the guide falls back to the tasks.
    const struct {
        int stepsShown;
        Point followed;
        int nextScene;
        Point next;
    } cases[] = {{3, kCreateRoom, kRoom, kStartFight},
                 {3, kCreateRoom, kHall, kTasks},
                 {3, kCreateRoom, kStages, kTasks},
                 {2, kChooseStage, kRoom, kTasks}};
    for (const auto& each : cases) {
        SceneSwitchSetManage::shared().setCurrentScene(kStages);
        guide().setTaskStatus(3);
        for (int step = 0; step < each.stepsShown; ++step) guide().getNextGuideLayer();
        EXPECT_TRUE(leadsOnlyTo(each.followed));
        run(5);
        EXPECT_TRUE(passes(kElsewhere));
        SceneSwitchSetManage::shared().setCurrentScene(each.nextScene);
        guide().getNextGuideLayer();
        EXPECT_TRUE(leadsOnlyTo(each.next)) << each.stepsShown << " steps, scene " << each.nextScene;
    }
}

TEST_F(GuideTest, AlertsCanBeAnsweredWhetherTheyCameBeforeTheStepOrAfterIt) {
    const Weak<AlertView> before = AlertView::show({.message = "before"});
    guide().getNextGuideLayer();
    const Weak<AlertView> after = AlertView::show({.message = "after"});
    // Both alerts have the same button picture, so two taps answer them one after the other, and
    // the guide must not swallow either.
    tap("btn_popview_ok_nor.png");
    tap("btn_popview_ok_nor.png");
    EXPECT_FALSE(before || after);
    EXPECT_TRUE(leadsOnlyTo(kTasks));
}

TEST_F(GuideTest, LevelUpsLeadBackToWhatWasShownBefore) {
    guide().getNextGuideLayer();
    guide().setLevelUpGuideLayer();
    // This call comes while the level-up is shown. If that were remembered as the step before, the
    // way back would end at kLevelUp instead of kTasks.
    guide().setLevelUpGuideLayer();
    EXPECT_TRUE(leadsOnlyTo(kLevelUp));
    guide().setLastLevelUpGuideLayer();
    EXPECT_TRUE(leadsOnlyTo(kTasks));

    guide().hideArrow();
    guide().setLevelUpGuideLayer();
    guide().setLastLevelUpGuideLayer();
    EXPECT_TRUE(passes(kElsewhere));
}

TEST_F(GuideTest, ALevelUpDoesNotLeadBackOnceTheGuideHasEnded) {
    ownPlayer().level = 10;
    guide().getNextGuideLayer();
    guide().setLevelUpGuideLayer();
    guide().setFinishGuideLayer();
    guide().setLastLevelUpGuideLayer();
    EXPECT_TRUE(passes(kElsewhere));
}

TEST_F(GuideTest, ALevelUpDoesNotLeadBackToAStepOfAnotherScene) {
    guide().getNextGuideLayer();
    // The counting screen moves to the new scene, or passes() would see no touch there. mScreen
    // keeps it alive meanwhile.
    mScreen->remove();
    Stage::shared().show(make<Scene>());
    run(0.1f);
    scene().add(mScreen);
    guide().setLevelUpGuideLayer();
    guide().setLastLevelUpGuideLayer();
    EXPECT_TRUE(passes(kElsewhere));
}

TEST_F(GuideTest, TheGuideEndsAtLevelTenAndBeginsAnewForTheNextPlayer) {
    guide().getNextGuideLayer();
    // Each round first checks that the guide still stands, so the calls at levels 9 and 11 must
    // have ended nothing. The call at level 10 does.
    for (const int level : {9, 11, 10}) {
        EXPECT_FALSE(passes(kElsewhere));
        ownPlayer().level = level;
        guide().setFinishGuideLayer();
    }
    EXPECT_TRUE(passes(kElsewhere));
    EXPECT_EQ(mScreen->heard, "GuideEnd");
    EXPECT_FALSE(guide().isGUide());
    EXPECT_TRUE(guide().needShowTaskArrow());

    logIn();
    // The login has forgotten that the guide ended, so even a player at level 10 is guided.
    ownPlayer().level = 10;
    EXPECT_TRUE(guide().isGUide());
    EXPECT_FALSE(guide().needShowTaskArrow());
}

TEST_F(GuideTest, AStepGoesWhenThePlayerOutgrowsTheGuide) {
    guide().getNextGuideLayer();
    ownPlayer().level = 11;
    // setFinishGuideLayer does nothing at level 11, but this packet ends the guide there.
    receive(Reply{5065});
    EXPECT_TRUE(passes(kElsewhere));
    EXPECT_EQ(mScreen->heard, "GuideEnd");
}

}  // namespace
}  // namespace game
