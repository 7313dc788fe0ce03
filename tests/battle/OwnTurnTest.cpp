/*
 * Drives the battle controls with simulated touches and ticks, and judges them by the requests
 * sent, the hints shown and the nodes found on screen. Turn tests open with beginTurn(), play
 * touches by place and finger number, and then compare command counts: 54 for a shot, 71 for a
 * pass, 50 for a walking step. The counts run on through a whole test, so later checks are against
 * totals. Further tests cover the buttons, chat and help around the fight, and the offers to be
 * revived. Time passes in ticks, 25 to the second.
 */
#include <random>

#include "actors/tables/PVPConfigManage.h"
#include "engine/input/Menu.h"
#include "items/cards/CardSkillControl.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/friends/OptionDialogView.h"
#include "tests/battle/ControlsTest.h"
#include "tests/support/Popups.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {
namespace {

using OwnTurnTest = ControlsTest;

// The fields are read in the order they are sent, so the checks cannot be reordered. The touches
// explain the values: a tick of walking left gives facing 1, one tap on raise adds a degree to the
// weapon's minimum, and 59 ticks of charging from a start of 1 give power 60.
TEST_F(OwnTurnTest, TheShotTellsRoundPlaceAnglePowerAndFacing) {
    state.round = 7;
    beginTurn();
    hold(kWalkLeft, 1);
    tap(kRaise);
    hold(kFire, 59);

    auto shots = received(54);
    ASSERT_EQ(shots.size(), 1u);
    Request& shot = shots[0];
    EXPECT_EQ(shot.module, 3005);
    EXPECT_EQ(shot.readByte(), 7);
    const Point from = self().getShootPoint();
    // The fraction is cut off, not rounded: 12.9 is expected as 12.
    EXPECT_EQ(readMapPoint(shot), (Point{std::trunc(from.x), std::trunc(from.y)}));
    EXPECT_EQ(shot.readByte(), weaponRangeOf(ownPlayer()).minimum + 1);
    EXPECT_EQ(shot.readByte(), 60);
    EXPECT_EQ(shot.readByte(), 1);
    EXPECT_EQ(state.phase, FightPhase::othersAct);
    EXPECT_FALSE(find("btn_pass_nor.png") || find("btn_move_left_nor.png") || find("SkillIcon_1.png"));

    tap(kFire);
    EXPECT_TRUE(hints("TXT_PVE_CANNOT_ATTACK"));
    EXPECT_EQ(count(54), 1);
}

TEST_F(OwnTurnTest, TheTimerPassesASecondAfterItHasShownZero) {
    int passes = 0;
    // The seconds include the extra one after zero. In the free arena 16 * 25 - 2 = 398 ticks
    // bring no pass, and 3 more bring exactly one. With skill cards the pass falls between ticks
    // 523 and 526.
    for (const auto& [room, seconds] : {std::pair{RoomType::freeArena, 16}, {RoomType::skillCards, 21}}) {
        GameRoom::shared().roomType = room;
        build();
        beginTurn();
        press(kWalkLeft);
        tick(seconds * 25 - 2);
        EXPECT_EQ(count(71), passes);
        tick(3);
        EXPECT_EQ(count(71), ++passes);
        EXPECT_EQ(state.phase, FightPhase::othersAct);
        // The finger is still on the walk button here, so the pass itself has to stop the walk.
        EXPECT_FALSE(self().walk().direction());
        lift(kWalkLeft);
    }
}

// Power climbs from 1 to 100 in 99 ticks and falls back to 1 in 99 more; the next tick passes the
// turn. With the 350 ticks before, the charge lasts to tick 548 without a pass, which is beyond
// even the 526 of the longer timer above.
TEST_F(OwnTurnTest, AChargeStopsTheTimerAndPassesWhenItHasFallenBack) {
    beginTurn();
    tick(14 * 25);
    press(kFire, 1);
    tick(99);
    EXPECT_EQ(controls->turn().power(), 100);
    // Another finger taps pass while finger 1 holds fire; this must not end the turn in the middle
    // of a charge.
    tap(kPass);
    tick(99);
    EXPECT_EQ(controls->turn().power(), 1);
    EXPECT_EQ(count(71), 0);
    tick();
    lift(kFire, 1);
    EXPECT_EQ(count(71), 1);
    EXPECT_EQ(count(54), 0);
}

TEST_F(OwnTurnTest, ABeginnersSpentChargeOnlyTellsTheLesson) {
    struct Lesson : Object {
        Lesson() { observe<&Lesson::note>(OwnTurn::kChargeSpent); }
        void note() { ++told; }
        int told = 0;
    };
    const auto lesson = make<Lesson>();
    ownPlayer().level = 2;
    beginTurn();
    // A charge is spent after 199 ticks, yet at 205 the lesson has not been told; the notice comes
    // within the next 20. At level 2 the spent charge sends neither a pass nor a shot.
    hold(kFire, 205);
    EXPECT_EQ(lesson->told, 0);
    tick(20);
    EXPECT_EQ(lesson->told, 1);
    EXPECT_EQ(count(71) + count(54), 0);
}

TEST_F(OwnTurnTest, AnInterruptedChargeShootsButARefusedPressNeverDoes) {
    build();
    press(kFire);
    EXPECT_TRUE(hints("TXT_PVE_CANNOT_ATTACK"));
    beginTurn();
    // This finger went down before the turn began and was refused, so lifting it now must not
    // release a shot.
    lift({900, 300});
    EXPECT_EQ(count(54), 0);

    press(kFire);
    tick(10);
    // A cancelled touch ends the charge as a lift does, with one shot.
    TouchDispatcher::shared().cancelAll();
    EXPECT_EQ(count(54), 1);
}

TEST_F(OwnTurnTest, NothingIsSentOnceTheTurnWasBrokenOffOrTheFightIsLeft) {
    // The leaving case has to run last, because the final check reads the phase it leaves behind.
    for (const bool leaves : {false, true}) {
        beginTurn();
        press(kFire, 1);
        tick(5);
        if (leaves) {
            state.phase = FightPhase::leaving;
        } else {
            controls->breakOffTurn();
        }
        controls->setAllBtnUsable();  // the server's word comes late
        // 600 ticks outlast both a whole charge and the longer turn timer of 526, so either would
        // have sent its pass by now.
        tick(600);
        lift(kFire, 1);
        for (const Point button : {kPass, Point{333, 118}, kFire}) tap(button);
        EXPECT_TRUE(hints("TXT_PVE_CANNOT_ATTACK"));
        EXPECT_EQ(count(54) + count(71) + count(69), 0);
    }
    EXPECT_EQ(state.phase, FightPhase::leaving);
}

// Plays 60 turns of random touches. After each, shots, passes and commands 106 together must equal
// the number of turns, so a turn that ends twice or without a request breaks the sum at once.
TEST_F(OwnTurnTest, WhateverTwoFingersDoEachTurnHasOneEnding) {
    constexpr int kAmbushCard = 101;
    GameRoom::shared().roomType = RoomType::skillCards;
    changed(*CardSkillControl::shared().getCardSkillBySid(kAmbushCard)).skillType = 23;
    self().setIsCorbet(true);
    const std::array<Point, 6> places{kFire, kFire, kPass, Point{353, 113}, kWalkLeft, kRaise};
    std::array<Point, 2> fingers;
    // The fixed seed with plain remainders gives the same sequence under any standard library, so
    // a failing run can be repeated.
    std::mt19937 random(15);
    const auto fidget = [&] {
        const auto finger = static_cast<int>(random() % 2);
        Point& at = fingers[static_cast<std::size_t>(finger)];
        switch (random() % 6) {
            case 0:
                // The place is stored so that case 1 can lift the finger where it went down, while
                // case 2 lifts it elsewhere. Fire is listed twice and is therefore drawn twice as
                // often as the other places.
                return press(at = places[random() % places.size()], finger);
            case 1:
                return lift(at, finger);
            case 2:
                return lift({700, 300}, finger);
            case 3:
                // One time in twenty the clock jumps by 210 ticks, enough for the 199 of a whole
                // charge.
                return tick(random() % 20 == 0 ? 210 : 1);
            case 4:
                return controls->setAllBtnUsable();
            default:
                return PopViewManager::shared().dismissAllPopView();
        }
    };
    for (int turn = 1; turn <= 60; ++turn) {
        beginTurn();
        controls->updateCardSkill({{{kAmbushCard, 40}}});
        while (state.phase == FightPhase::ownTurn) fidget();
        // The turn is over, but fingers may still be down; these actions try to provoke a second
        // ending.
        for (int i = 0; i < 30; ++i) fidget();
        ASSERT_EQ(count(54) + count(71) + count(106), turn);
    }
    // The sum above would also hold if one kind of ending had not occurred at all.
    EXPECT_TRUE(count(54) > 0 && count(71) > 0 && count(106) > 0);
}

TEST_F(OwnTurnTest, AHeldAngleButtonTurnsEverFasterWithinTheRange) {
    beginTurn();
    const auto [minimum, maximum] = weaponRangeOf(ownPlayer());
    // Pairs of ticks held and degrees gained. A release within two ticks is a tap, worth one
    // degree; at three ticks the button counts as held but has gained nothing yet. From 3 to 6
    // ticks it gains 3 degrees, from 6 to 10 it gains 8, and from 10 to 12 it gains 6: on average
    // one, two, then three a tick.
    for (const auto& [ticks, degrees] : {std::pair{0, 1}, {2, 1}, {3, 0}, {6, 3}, {10, 11}, {12, 17}}) {
        hold(kLower, 60);
        hold(kRaise, ticks);
        EXPECT_EQ(controls->aim().angle(Face::right), minimum + degrees) << ticks;
    }
    hold(kRaise, 60);
    tap(kRaise);
    tick();
    EXPECT_EQ(hud->dial()->angle(), maximum);
    // Each facing keeps its own angle, so raising the right one to its maximum leaves the left at
    // its minimum.
    EXPECT_EQ(controls->aim().angle(Face::left), minimum);

    // The flying angle widens the range to 90 degrees for this turn; the next beginTurn() returns
    // the dial to the weapon's maximum.
    controls->setFlyAngleVisible(true);
    hold(kRaise, 60);
    EXPECT_EQ(hud->dial()->angle(), 90);
    beginTurn();
    EXPECT_EQ(hud->dial()->angle(), maximum);
}

TEST_F(OwnTurnTest, TheAimStopsWhenItsTouchIsLost) {
    beginTurn();
    // The finger slides off, the touch is cancelled, or the buttons are disabled. Disabling comes
    // last because the loop does not enable them again.
    const std::function<void()> losses[] = {[this] {
                                                move({400, 300});
                                            },
                                            [] { TouchDispatcher::shared().cancelAll(); },
                                            [this] { controls->buttons().setAngleUsable(false); }};
    for (const auto& lose : losses) {
        const int before = controls->aim().angle(Face::right);
        press(kRaise);
        // Four held ticks are worth one degree. If the touch were not lost, the ten ticks that
        // follow would add many more.
        tick(4);
        lose();
        tick(10);
        lift({400, 300});
        EXPECT_EQ(controls->aim().angle(Face::right), before + 1);
    }
}

TEST_F(OwnTurnTest, TheAimLeansWithTheGround) {
    loadMap(kDusk);
    enter(ownPlayer().uid, 320, Face::right);
    beginTurn();
    const float tilt = self().tilt() / kRadiansPerDegree;
    // On level ground both formulas below would give the minimum, and the lean would not be
    // tested.
    ASSERT_GT(std::abs(tilt), 3);
    const auto minimum = static_cast<float>(weaponRangeOf(ownPlayer()).minimum);
    // With a minimum of 20 and a tilt of 5, he aims at 15 facing right and 25 facing left. The
    // tolerance leaves room for whole degrees.
    EXPECT_NEAR(controls->aim().angle(Face::right), minimum - tilt, 1.01);
    EXPECT_NEAR(controls->aim().angle(Face::left), minimum + tilt, 1.01);
}

TEST_F(OwnTurnTest, HeWalksWhileTheButtonIsHeld) {
    beginTurn();
    hold(kWalkRight, 10);
    tick(5);
    const float x = self().position().x;
    EXPECT_GT(x, 420);
    EXPECT_EQ(self().fightAnim(), FightAnim::stand);

    // Finger 1 stays on the button through the pass and into the next turn. It must neither keep
    // him walking nor start him again.
    press(kWalkRight, 1);
    tick(3);
    tap(kPass);
    tick(5);
    EXPECT_EQ(self().fightAnim(), FightAnim::stand);
    const int steps = count(50);
    beginTurn();
    tick(10);
    EXPECT_EQ(count(50), steps);
}

TEST_F(OwnTurnTest, StatesBlockWhatTheyForbid) {
    beginTurn();
    self().addFightRoleEftState(kFrozen);
    self().addFightRoleEftState(kStiff);
    controls->setAllBtnUsable();
    const int angle = controls->aim().angle(Face::right);
    for (const auto& [button, hint] :
         {std::pair{kRaise, "TXT_SKILL_PKTIPS1"}, {kWalkRight, "TXT_SKILL_PKTIPS2"}, {kFire, "TXT_PVE_BUKEGONGJI"}}) {
        // Two ticks count as a tap, which would raise the angle by one degree if it were not
        // blocked; the angle check below depends on this.
        hold(button, 2);
        EXPECT_TRUE(hints(hint)) << hint;
        tick();
    }
    EXPECT_EQ(controls->aim().angle(Face::right), angle);
    EXPECT_EQ(count(50) + count(54), 0);
    tap(kPass);
    EXPECT_EQ(count(71), 1);
    // The states now exist before the turn begins, so the walk button is hidden instead of
    // answering with a hint.
    beginTurn();
    EXPECT_FALSE(find("btn_move_right_nor.png"));
}

using FightButtonsTest = ControlsTest;

// How many buttons and slots are not seen. None of them may want a touch.
int expectHiddenOnesDeaf(Node& node) {
    int hidden = 0;
    const bool isSlot = dynamic_cast<MenuItem*>(&node) != nullptr;
    if (!node.isShown() && (isSlot || dynamic_cast<CCButtonEx*>(&node))) {
        Touch touch;
        touch.id = 1;
        touch.now = node.windowBox().centre();
        // A menu item's touches are handled by its parent, so the parent is asked, at the centre
        // of the item.
        EXPECT_FALSE((isSlot ? *node.parent() : node).touchBegan(touch)) << touch.now.x << ", " << touch.now.y;
        ++hidden;
    }
    for (const auto& child : node.children()) hidden += expectHiddenOnesDeaf(*child);
    return hidden;
}

TEST_F(FightButtonsTest, NoControlThatIsHiddenTakesATouch) {
    GameRoom::shared().roomType = RoomType::stage;
    GameRoom::shared().mapId = 2;
    load();
    const int whileLoading = expectHiddenOnesDeaf(scene());
    build();
    tick(100);  // the stage's panel has closed
    const int whileOthersAct = expectHiddenOnesDeaf(scene());
    // The counts are compared with each other, not with fixed numbers: loading hides the most and
    // his own turn the fewest. After the pass the count must return exactly.
    EXPECT_GT(whileLoading, whileOthersAct);
    beginTurn();
    EXPECT_GT(whileOthersAct, expectHiddenOnesDeaf(scene()));
    tap(kPass);
    EXPECT_EQ(expectHiddenOnesDeaf(scene()), whileOthersAct);
}

TEST_F(FightButtonsTest, ADragMovesTheMapButNotFromAButton) {
    beginTurn();
    const Point before = field.camera().offset();
    drag(kWalkRight, kWalkRight + Point{30, 0});
    EXPECT_EQ(field.camera().offset(), before);
    drag({600, 400}, {700, 370});
    EXPECT_NEAR(field.camera().offset().x, before.x + 100, 0.1);
    EXPECT_NEAR(field.camera().offset().y, before.y - 30, 0.1);
    EXPECT_EQ(field.camera().mode(), CameraMode::follow);
}

TEST_F(FightButtonsTest, TapsOnTheDialDimTheDashboardAndBringItBack) {
    build();
    for (const int opacity : {125, 255}) {
        tap(AngleDial::kArea.centre());
        EXPECT_EQ(hud->dial()->opacity(), opacity);
    }
}

TEST_F(FightButtonsTest, TheChatGivesWayToTheSlotsForHisTurn) {
    ChatView::shared().displayChatViewPannel();
    beginTurn();
    EXPECT_FALSE(find("btn_chat_fight_nor.png") || ChatView::shared().isVisible());
    tap(kPass);
    EXPECT_TRUE(ChatView::shared().isVisible());
    tap("btn_chat_fight_nor.png");
    EXPECT_TRUE(ChatChannelView::shared().isOnStage());
}

TEST_F(FightButtonsTest, AFaceIsSentOnceAndClosesItsPanel) {
    build();
    tap("ic_avatar_nor.png");
    // The place is noted while the panel is open, since the second tap has to hit the same spot
    // after it has closed.
    const Point face = find("biaoq7.png")->windowBox().centre();
    tap(face);
    tap(face);
    auto faces = received(3014);
    ASSERT_EQ(faces.size(), 1u);
    // Faces count from zero in the request, so biaoq7 goes out as 6.
    EXPECT_EQ(faces[0].readByte(), 6);
    EXPECT_FALSE(find("bg_express.png"));
}

TEST_F(FightButtonsTest, OnlyABeginnerLeavesWithoutAQuestion) {
    build();
    tap("btn_close_nor.png");
    tap("btn_back_normal_nor.png");
    EXPECT_EQ(count(151), 0);
    GameRoom::shared().roomType = RoomType::tower;
    tap("btn_close_nor.png");
    EXPECT_TRUE(find(text("TXT_MENU_DUPLICATION_POINT_EXIT")));
    tap("btn_popview_ok_nor.png");
    EXPECT_EQ(count(151), 1);

    ownPlayer().level = 2;
    const Point exit = find("btn_close_nor.png")->windowBox().centre();
    tap(exit);
    EXPECT_EQ(count(151), 2);
    hud->operatorLayer().setVisible(false);
    tap(exit);
    EXPECT_EQ(count(151), 2);
}

TEST_F(FightButtonsTest, TheHelpGivesTheAdviceOfHisLevel) {
    for (const auto& [level, advice] : {std::pair{19, 2}, {24, 1}, {25, 0}}) {
        ownPlayer().level = level;
        build();
        tap(HelpSigns::kHelpArea.centre());
        EXPECT_TRUE(find("power_help_table.png"));
        EXPECT_EQ(!!find("power_help_font1.png") + !!find("power_help_font2.png") + !!find("power_help_font3.png"),
                  advice);
        tap("btn_back_normal_nor.png");
        EXPECT_FALSE(find("power_help_table.png"));
    }
}

TEST_F(FightButtonsTest, ThePromptToTheHelpIsForLevelSixAndGoesWhenItIsOpened) {
    build();
    // The prompt has to be the last child of the help signs. Showing it again at level 20 still
    // gives 2 parts, not 4, so they do not pile up.
    const auto parts = [&] { return hud->helpSigns().children().back()->children().size(); };
    for (const auto& [level, shown] : {std::pair{5, 0u}, {6, 2u}, {20, 2u}}) {
        ownPlayer().level = level;
        hud->helpSigns().showHelpPrompt();
        EXPECT_EQ(parts(), shown);
    }
    tap(HelpSigns::kHelpArea.centre());
    EXPECT_EQ(parts(), 0u);
}

TEST_F(FightButtonsTest, APortraitOpensItsPlayersMenu) {
    addPlayer(kFoe, PlayerType::opponent, 900);
    build();
    tap(Point{822, 680});
    EXPECT_TRUE(topPopup<OptionDialogView>());
    PopViewManager::shared().dismissAllPopView();
    tap(Point{354, 680});
    EXPECT_EQ(count(5008), 1);
}

TEST_F(FightButtonsTest, SomeMapsHaveOnlyTheFireButtonAndThreeSkills) {
    changed(PVPConfigManage::shared().maps[kMeadow]).isMapDisable = true;
    beginTurn();
    EXPECT_FALSE(find("btn_move_left_nor.png") || find("btn_power.png") || find("SkillIcon_4.png"));
    EXPECT_TRUE(find("SkillIcon_3.png"));
    // Tapping where the raise button would be must do nothing, which is why the dial is expected
    // at the minimum.
    tap(kRaise);
    hold(kFire, 5);
    EXPECT_EQ(count(54), 1);
    EXPECT_EQ(hud->dial()->angle(), weaponRangeOf(ownPlayer()).minimum);
}

class ReliveTest : public ControlsTest {
  protected:
    ReliveTest() {
        GameRoom::shared().roomType = RoomType::stage;
        GameRoom::shared().mapId = 1;
        build();
    }
    void offer(const Relive& relive) { controls->relive().showReliveAlertView(relive); }
};

// A new offer replaces the one before it and stays hidden until he is dead. The price kind picks
// the confirm button: kind 2 shows btn_relive_ok_2.png.
TEST_F(ReliveTest, TheLatestOfferWaitsForHisDeath) {
    offer({.price = 10, .priceKind = 1});
    offer({.price = 77, .priceKind = 2});
    tap(HelpSigns::kReliveArea.centre());
    EXPECT_EQ(popupCount(), 0u);
    self().setFightPlayerDead(true);
    EXPECT_TRUE(find("77") && find("btn_relive_ok_2.png"));
    tap("btn_relive_cancel.png");
    EXPECT_EQ(count(3732), 0);

    tap(HelpSigns::kReliveArea.centre());
    EXPECT_EQ(count(3730), 1);
    offer({.price = 20, .priceKind = 1, .hasCountdown = true});
    // This replaces the timed offer, whose countdown must go with it: no refusal (3732) may
    // follow.
    offer({.price = 30, .priceKind = 1});
    tick(50);
    EXPECT_EQ(popupCount(), 1u);
    tap("btn_relive_ok_1.png");
    EXPECT_EQ(count(3733), 1);
    EXPECT_EQ(count(3732), 0);
    EXPECT_EQ(popupCount(), 0u);

    // He has accepted but is not back yet, so accepting another offer must not send a second 3733.
    offer({.price = 30, .priceKind = 1});
    tap("btn_relive_ok_1.png");
    EXPECT_EQ(count(3733), 1) << "he is being brought back";
    controls->relive().setReliveBtnStatus(false);
    EXPECT_EQ(popupCount(), 0u) << "he is back";
}

TEST_F(ReliveTest, ATimedOfferIsRefusedByItsButtonsOrASecondAfterZero) {
    self().setFightPlayerDead(true);
    offer({.seconds = 2, .hasCountdown = true});
    // 70 ticks are 2.8 seconds: the countdown from 2 shows zero but has not refused. Ten more make
    // 3.2 seconds, past the extra second, and the offer refuses itself.
    tick(70);
    EXPECT_TRUE(find(fill(text("TXT_MENU_INVITE_TIPS"), {{"/s", 0}})));
    EXPECT_EQ(count(3732), 0);
    tick(10);
    for (const auto* button : {"btn_relive_cancel.png", "btn_back_normal_nor.png"}) {
        offer({.seconds = 2, .hasCountdown = true});
        tap(button);
    }
    // The two offers closed by buttons must not refuse again when their time runs out: one refusal
    // by countdown and two by button make 3.
    tick(100);
    EXPECT_EQ(count(3732), 3);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(ReliveTest, ThereIsNoneOutsideAStageThatAllowsIt) {
    offer({.price = 10});
    // Each pair breaks one condition: a good map in the wrong room, then the right room with a map
    // that does not allow it.
    for (const auto& [room, map] : {std::pair{RoomType::freeArena, 1}, {RoomType::stage, 999}}) {
        GameRoom::shared().roomType = room;
        GameRoom::shared().mapId = map;
        self().setFightPlayerDead(true);
        tap(HelpSigns::kReliveArea.centre());
    }
    EXPECT_EQ(popupCount(), 0u);
    EXPECT_EQ(count(3730), 0);
}

}  // namespace
}  // namespace game
