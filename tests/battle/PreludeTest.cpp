/*
 * Plays the newcomer's first two fights against the sandbox server by following the guide's steps,
 * and compares the lesson steps reported with command 3001 to an expected list. A lesson that
 * fails reports its step again, so the list shows repeats as well as progress. Tests prepare a bad
 * answer with answerOnce() before the step that triggers it, and use push() for packets that come
 * late, twice or uncalled for. The last two tests cover the illustrated story and the sprite that
 * reveals its texts.
 */
#include "actors/tables/PVPConfigManage.h"
#include "battle/scenes/ClipsSprite.h"
#include "battle/scenes/GamePrelude.h"
#include "core/SearchPaths.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "sandbox/SampleFighters.h"
#include "sandbox/server/battle/MatchTables.h"
#include "session/guide/GuideManage.h"
#include "tests/battle/GuideBot.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class PreludeTest : public GuideBot<GameTest> {
  protected:
    static constexpr int kHall = kHallScene, kFirst = kFirstFightScene;
    // Values for follow(): 0 plays a step as the guide wants it, 40 makes the shot miss, and 210
    // outlasts the 199 ticks in which a charge rises and falls back.
    static constexpr int kTooLong = 40, kUntilSpent = 210;
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    PreludeTest() {
        server().player = ServerPlayer::newcomer("LAN", 1);
        logIn();
        // A bare layer is enough for the hall, because reachesHall() looks at the scene number
        // alone.
        switcher().registerScene<Layer>(kHall);
        switcher().registerScene<PreludeFight>(kFirst);
    }

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    Fight& lessons() { return *shown<PreludeFight>()->fight(); }
    bool reachesHall() {
        return tickUntil([] { return switcher().currentScene() == kHall; });
    }
    void follow(std::initializer_list<int> powersOffMark) {
        // A failed assertion leaves follow() but not the test that called it; the step's text
        // tells where the guide stood.
        for (const int off : powersOffMark) ASSERT_TRUE(followStep(off)) << stepText();
    }
    void openSecondFight(Lesson first = Lesson::skill) {
        ownPlayer().level = 2;
        SendablePack(7500, 7505).writeInt(1).send();
        // The fight is added to the current scene directly, without the switcher.
        scene().add(make<PreludeFight>(first));
    }
    std::vector<int> reportedSteps() {
        std::vector<int> steps;
        for (Request& report : received(3001)) {
            report.readShort();  // the sequence
            steps.push_back(report.readShort());
        }
        return steps;
    }
};

TEST_F(PreludeTest, AMissOrASpentChargeRepeatsTheStepOfTheFirstFight) {
    switcher().switchScene(11);
    follow({kTooLong, kUntilSpent});
    EXPECT_FALSE(lessons().hud.portraits()->isShown());
    follow({0, kTooLong});
    EXPECT_TRUE(lessons().hud.portraits()->isShown());
    follow({0, 0, kTooLong, 0});
    EXPECT_TRUE(reachesHall());
    // Eight attempts give eight reports: step 0 is missed, spent, then hit; step 1 is missed, then
    // hit; step 2 succeeds; step 3 is missed, then hit.
    EXPECT_EQ(reportedSteps(), (std::vector{0, 0, 0, 1, 1, 2, 3, 3}));
    EXPECT_FALSE(server().player.isBeforeFirstFight);
}

TEST_F(PreludeTest, AMissInTheSecondFightBringsSkillAndRageAnewAndTheWalkEndsIt) {
    openSecondFight();
    follow({0, kTooLong, 0, 0, 0, 0, kUntilSpent, 0, 0, 0, 0});
    EXPECT_TRUE(find("-" + std::to_string(152 - lessons().fighters.self()->sp())));
    EXPECT_LT(lessons().fighters.self()->sp(), 152);
    EXPECT_TRUE(reachesHall());
    // The miss at step 1 goes back to the skill at step 0, and the spent charge at step 4 goes
    // back to the rage at step 2. Step 5 is the walk, which leads to the hall.
    EXPECT_EQ(reportedSteps(), (std::vector{0, 1, 0, 1, 2, 3, 4, 2, 3, 4, 5}));
}

TEST_F(PreludeTest, WhatTheServerRefusesOrNeverAnswersIsTriedAgain) {
    const Reply error{5018, "Not now."}, tip{5019, "Not now."};
    const auto readTip = [this] {
        ASSERT_TRUE(tickUntil([this] { return find(kOk) != nullptr; }));
        tick(100);
        tap(kOk);
    };
    server().answerOnce(156, tip);
    switcher().switchScene(kFirst);
    readTip();
    // The request is not repeated while the tip is still open.
    EXPECT_EQ(received(156).size(), 1u) << "tips would pile up";

    ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
    server().answerOnce(54, error);
    follow({0});
    server().answerOnce(54, tip);
    follow({0});
    readTip();
    // The shot is read but gets no reply at all, so the fight has to try again by itself.
    server().answerOnce(54, [](Request& in) {
        in.ignoreRest();
        return Replies();
    });
    follow({0, 0, 0});
    // Step 0 is tried four times, after an error, a tip and silence, before step 1 is reached.
    EXPECT_EQ(reportedSteps(), (std::vector{0, 0, 0, 0, 1}));
}

TEST_F(PreludeTest, ARefusedSkillRageOrGlassDoesNotEndTheSecondFight) {
    openSecondFight();
    ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
    for (const bool isRage : {false, true}) {
        if (isRage) follow({0, 0});
        server().answerOnce(69, Reply{5018, "Not now."});
        const auto before = received(69).size();
        follow({0});
        // Following one step yields two requests: the refused one and its repetition.
        EXPECT_EQ(received(69).size(), before + 2);
        EXPECT_EQ(stepText(), isRage ? "TXT_PVE_CHAT_NPLAYERGUIDE_14" : "TXT_PVE_CHAT_NPLAYERGUIDE_11");
    }
    server().answerOnce(158, Reply{5018, "Not now."});
    follow({0});
    ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
    EXPECT_EQ(received(158).size(), 2u);
    server().push({161});  // both are granted after all
    tick(5);
    EXPECT_EQ(stepText(), "TXT_PVE_CHAT_NPLAYERGUIDE_15");
}

TEST_F(PreludeTest, AShotThatIsAnsweredWhileHeTriesAgainStillCounts) {
    openSecondFight();
    follow({0});
    server().answerOnce(54, Reply{5018, "News from the harbour."});
    follow({0});
    EXPECT_EQ(stepText(), "TXT_PVE_CHAT_NPLAYERGUIDE_10");
    const Fields bullet{i16(1), i16(300), i16(500), i16(0), i8(2), i16(0), i8(0), i8(0)};
    // The refused shot has already sent him back to the skill when this shot result arrives; the
    // fight must accept it.
    server().push({55, ownPlayer().uid, i8(0), i8(0), i8(0), i8(1), i16(1), i8(1), 0, i8(1), bullet, i8(0),
                   ownPlayer().uid, i8(0), 0});
    ASSERT_TRUE(tickUntil([this] { return lessons().state.process() == FightProcess::shot; }));

    EXPECT_FALSE(lessons().controls.turn().isOpen());
    const auto isRaiseButton = [](const auto& node) { return node->position() == kRaise && node->isVisible(); };
    // The button has to be on screen, or the press below would prove nothing about the angle being
    // locked during the shot.
    EXPECT_TRUE(std::ranges::any_of(lessons().hud.operatorLayer().children(), isRaiseButton));
    const int angle = lessons().hud.dial()->angle();
    press(kRaise);
    tick(10);
    lift(kRaise);
    EXPECT_EQ(lessons().hud.dial()->angle(), angle) << "the next shot would miss";

    ASSERT_TRUE(tickUntil([this] { return received(56).size() == 2; }));
    server().push({160});
    ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
    EXPECT_EQ(reportedSteps(), (std::vector{0, 1, 0, 1, 2}));
}

TEST_F(PreludeTest, TheAngleLessonCanBeFinishedOnEveryGround) {
    constexpr int kHills = 2, kFacingRight = 0;
    const_cast<PVPConfig&>(PVPConfigManage::shared().maps[100]).fightMapfront = kHills;
    for (const int x : {1125, 1350, 1575}) {  // it rises, is level, and falls
        SCOPED_TRACE(x);
        const Ref<PreludeFight> lesson = make<PreludeFight>(Lesson::angle);
        scene().add(lesson);
        // The height is taken from the map's own mask so that he is placed on the ground at this
        // x.
        const Point ground = sample::groundAt(MatchTables::get().map(kHills).mask, static_cast<float>(x));
        server().push({157, i16(x), i16(static_cast<int>(ground.y)), i8(kFacingRight)});
        ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
        GuideManage::shared().hideArrow();
        press(kRaise);
        EXPECT_TRUE(tickUntil([this] { return step() != nullptr; })) << lessons().fighters.self()->tilt();
        lift(kRaise);
        // lessons() looks up the fight that is shown, so this one has to go before the next round
        // adds its own.
        lesson->remove();
    }
}

TEST_F(PreludeTest, ASkillThatIsGrantedTwiceDoesNotLeadTheGuidePastTheShot) {
    openSecondFight();
    follow({0});
    // The server has already granted the skill once; this second grant must not move the guide
    // beyond step 1.
    server().push({70, 1001, 1, i8(-4)});
    tick(5);
    EXPECT_EQ(reportedSteps(), (std::vector{0, 1}));
}

TEST_F(PreludeTest, TheLessonOfAnySkillIsRepeatedWithoutTheGuideAndLeadsToTheRage) {
    openSecondFight(Lesson::anySkill);
    ASSERT_TRUE(tickUntil([this] { return step() != nullptr; }));
    EXPECT_EQ(lessons().fighters.self()->sp(), 200);
    follow({0});
    server().push({170});
    tick(5);
    EXPECT_EQ(lessons().fighters.self()->sp(), 150);
    server().push({160});
    tick(5);
    EXPECT_EQ(reportedSteps(), (std::vector{0, 1, 2}));
    follow({0, 0});
    EXPECT_EQ(stepText(), "TXT_PVE_CHAT_NPLAYERGUIDE_14");
}

TEST_F(PreludeTest, InAFightThatBeginsWithTheWalkItCostsNothing) {
    openSecondFight(Lesson::walking);
    server().push({161});
    ASSERT_TRUE(tickUntil([this] { return reportedSteps().size() == 2; }));
    GuideManage::shared().hideArrow();
    const Point start = lessons().fighters.self()->position();
    press(FightButtonPlaces::kWalkRight);
    tick(15);
    lift(FightButtonPlaces::kWalkRight);
    EXPECT_NE(lessons().fighters.self()->position(), start);
    server().push({160});
    tick(5);
    // He has really walked, yet the cost shown is zero, unlike at the end of the full second
    // fight.
    EXPECT_TRUE(find("-0"));
}

TEST_F(PreludeTest, TheStartWaitsForTheWeaponAndStrayCommandsHoldNothingUp) {
    // The server's player is stripped of his items and the client is told so, which must keep the
    // fight from opening until they are given back.
    const ServerItems worn = std::exchange(server().player.worn, {});
    receive(server().player.wears());
    const auto sendStrays = [this] {
        for (const int command : {53, 159, 2838, 152, 57, 200}) server().push({command});
    };
    tolerate("packet 200");
    server().push({89, i8(0)});
    sendStrays();
    switcher().switchScene(kFirst);
    tick(50);
    EXPECT_TRUE(find("GameWorldMap.png"));

    server().player.worn = worn;
    receive(server().player.wears());
    sendStrays();
    server().push({157, i16(1), i16(1), i8(0)});
    // This position comes after the one in 157 and has to win.
    server().push({200, i16(1210), i16(709)});
    server().push({201, 1, "Who comes there?"});
    tick(30);
    EXPECT_EQ(lessons().fighters.self()->position(), (Point{1210, 709}));
    follow({0, 0, 0, 0});
    EXPECT_TRUE(reachesHall());
}

TEST_F(PreludeTest, ATapFinishesEachTextOfTheStoryAndThenTurnsThePage) {
    scene().add(make<GamePrelude>());
    const auto tapAndDraw = [this] {
        tap(Point{640, 400});
        run(Engine::kFrame);
    };
    // Two taps finish the two texts of a page and a third turns it.
    EXPECT_FALSE(find("txt_instroduce_0_1.png"));
    tapAndDraw();
    tapAndDraw();
    EXPECT_TRUE(find("txt_instroduce_0_1.png"));
    tapAndDraw();
    EXPECT_TRUE(find("GameInstroduce_1.jpg") && !find("GameInstroduce_0.jpg"));

    tapAndDraw();
    tapAndDraw();
    // With both texts finished the page turns by itself after about 3 seconds: it still stands at
    // 2.9 and is gone at 3.1.
    run(2.9f);
    EXPECT_TRUE(find("GameInstroduce_1.jpg"));
    run(0.2f);
    EXPECT_TRUE(find("GameInstroduce_2.jpg"));
    tap("tip_skip_story.png");
    EXPECT_EQ(switcher().currentScene(), kFirst);
}

TEST_F(PreludeTest, AStoryTextRevealsItselfFromItsEdgeAfterItsDelay) {
    const ResPath images("UI/NewPlayerLead");
    int ends = 0;
    auto& picture = scene().add(
        make<ClipsSprite>("txt_instroduce_0_0.png", slot(&scene(), [&] { ++ends; }), ClipsSprite::Edge::top, 1.0f),
        {.at = {0, 0}, .anchor = {0, 0}});
    // The delay of one second has just passed and nothing shows yet. Twelve frames later the upper
    // part at y 60 is visible but y 20 is not, so the text opens from the top downwards.
    engine().run(1);
    EXPECT_FALSE(picture.isSeenAt({10, 60}));
    engine().run(12 * Engine::kFrame);
    EXPECT_TRUE(picture.isSeenAt({10, 60}) && !picture.isSeenAt({10, 20}));
    engine().run(1);
    EXPECT_TRUE(picture.isSeenAt({10, 1}));
    EXPECT_EQ(ends, 1);
}

}  // namespace
}  // namespace game
