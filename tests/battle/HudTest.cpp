/*
 * Drives the displays around a fight, from the HUD to the versus page and the guide's hints, and
 * checks what can then be seen. HudTest hooks the HUD into the fixture's update and paint, so that
 * a tick carries a change in a fighter through to the nodes, which the tests look up by kind, text
 * or picture. Players who need a portrait are added before the HUD is loaded, while monsters may
 * come later. The tests of the page and the hints run on the plain GameTest and build or fetch
 * their subject themselves.
 */
#include <gtest/gtest.h>

#include "actors/looks/PlayerFigure.h"
#include "actors/looks/Portrait.h"
#include "battle/hud/FightHud.h"
#include "battle/hud/FightPictures.h"
#include "battle/hud/WindView.h"
#include "battle/scenes/LeadActorManage.h"
#include "battle/scenes/VersusPage.h"
#include "core/Texts.h"
#include "session/GameRoom.h"
#include "tests/battle/field/FightersTest.h"
#include "ui/text/SpriteText.h"

namespace game {
namespace {

// All of this kind that are seen, in drawing order.
template <class T>
std::vector<T*> seenIn(Node& node) {
    std::vector<T*> found;
    // A hidden node hides all that lies below it, so the walk ends here. Otherwise a node comes
    // before its children, an order on which the tests rely when they take at(0) or back().
    if (!node.isVisible()) return found;
    if (auto* match = dynamic_cast<T*>(&node)) found.push_back(match);
    for (const auto& child : node.children()) {
        for (T* below : seenIn<T>(*child)) found.push_back(below);
    }
    return found;
}

class HudTest : public FightersTest {
  protected:
    void begin() {
        // All eight loading steps run in order before the HUD is shown. A test that needs
        // portraits before the fight has begun calls loadFightPlayerUI() alone instead.
        for (int step = 0; step < 8; ++step) hud.loadFightResource(step);
        hud.setFightUIVisible();
    }
    void beginStage(int stage) {
        // The stage has to be in the shared room before begin(), because loading builds the
        // displays that belong to it.
        GameRoom::shared().roomType = RoomType::stage;
        GameRoom::shared().mapId = stage;
        begin();
    }
    // Portrait tiles carry their player's uid as tag. The result is not checked for null, so the
    // uid must have a portrait.
    Node& tile(int uid) { return *hud.portraits()->childWithTag(uid); }
    // Null unless the dial shows that picture.
    const Sprite* onDial(std::string_view picture) {
        const Frame frame = fightPicture(picture);
        for (const Sprite* sprite : seenIn<Sprite>(*hud.dial())) {
            // Pictures can lie on the same sheet, where the texture alone does not tell them
            // apart, so the part has to match as well.
            if (sprite->texture() == frame.texture && sprite->part() == frame.part) return sprite;
        }
        return nullptr;
    }

    void update() override {
        // The fighters move first, so that the HUD shows their state of this same tick and not of
        // the one before.
        FightersTest::update();
        hud.update();
    }
    void paint() override {
        FightersTest::paint();
        hud.paint();
    }

    FightHud hud{fighters};
};

TEST_F(HudTest, TheOwnSideIsTheLeftGroupAndClosesUpWhenOneLeaves) {
    Player& mate = addPlayer(2001, PlayerType::teammate, 500).player();
    Player& rival = addPlayer(2002, PlayerType::opponent, 900).player();
    ownPlayer().teamFlag = mate.teamFlag = Player::kRedTeam;
    rival.teamFlag = Player::kBlueTeam;
    rival.name = "Đường Tăng";
    begin();
    // The left group is centred on 320: two tiles 68 apart stand at 286 and 354.
    EXPECT_EQ(tile(ownPlayer().uid).position().x, 286);
    EXPECT_EQ(tile(2001).position().x, 354);
    EXPECT_EQ(tile(2002).position().x, 788);
    EXPECT_TRUE(find("Đường"));

    hud.setCurrentActivePlayer(2001);
    EXPECT_EQ(seenIn<PlayerFigure>(scene()).size(), 1u);
    // The HUD is told first, while the fighter still exists. The active player's large figure has
    // to go along with his tile.
    hud.removePlayer(2001);
    fighters.removePlayer(2001);
    tick();
    // A single tile stands in the middle of its group, at (286 + 354) / 2 = 320.
    EXPECT_EQ(tile(ownPlayer().uid).position().x, 320);
    EXPECT_TRUE(seenIn<PlayerFigure>(scene()).empty());
}

TEST_F(HudTest, OnlyPortraitsAboveLevelTwoAreTappedAndOnlyOnceTheFightHasBegun) {
    addPlayer(2001, PlayerType::opponent, 800).player().level = 2;
    addPlayer(2002, PlayerType::opponent, 900).player().level = 3;
    hud.loadFightPlayerUI();
    std::vector<int> tapped;
    hud.portraits()->onPortraitTapped = slot(&scene(), [&](const Player& player) { tapped.push_back(player.uid); });
    tap(tile(2002));
    hud.setFightUIVisible();
    tap(tile(2001));
    tap(tile(2002));
    // One tap of three counts: the first came before the HUD was made visible, and the second hit
    // a player of level 2.
    EXPECT_EQ(tapped, std::vector{2002});
}

TEST_F(HudTest, ADeadPlayersPortraitFallsAndHasNoPlaceInTheOrderUntilHeIsRevived) {
    PlayerFighter& rival = addPlayer(2001, PlayerType::opponent, 800);
    begin();
    // The uid 77 belongs to nobody in this test, and the order must get past it to the own player.
    const std::vector order{2001, 77, ownPlayer().uid};
    const Portrait& head = *seenIn<Portrait>(tile(2001)).at(0);
    const Point upright = head.position();
    // The last pass revives him, which must bring back his number and put the head exactly where
    // it was.
    for (const bool dead : {false, true, false}) {
        rival.updateRoleBlood(dead ? 0 : kHp);
        rival.setFightAnim(dead ? FightAnim::dead : FightAnim::stand);
        hud.updateAllFightOrderWithOrders(order);
        tick(2);
        EXPECT_EQ(seenIn<SpriteText>(tile(2001)).size(), dead ? 0u : 1u);
        EXPECT_EQ(head.position() - upright, (dead ? Point{12, -12} : Point{}));
        // The previous pass left this tag at 999, so 1000 also shows that setting the whole order
        // resets the single update made below.
        EXPECT_EQ(seenIn<SpriteText>(tile(ownPlayer().uid)).at(0)->tag(), 1000);
        hud.updateFightOrderWithPlayerUID(ownPlayer().uid, true);
        EXPECT_EQ(seenIn<SpriteText>(tile(ownPlayer().uid)).at(0)->tag(), 999);
    }
}

TEST_F(HudTest, OwnBarsFollowTheFighterAndAreEmptyWithoutAMaximum) {
    begin();
    self().updateRoleBlood(250);
    self().initRoleSp(0);
    self().updateRoleSp(30);
    tick();
    EXPECT_TRUE(find("250/1000"));
    EXPECT_TRUE(find("30/0"));
    // In drawing order the first bar is that of SP and the second that of HP. 30 of 0 must give 0
    // and not divide by zero, while 250 of 1000 gives 25.
    const auto bars = seenIn<ProgressBar>(hud.operatorLayer());
    EXPECT_EQ(bars.at(0)->percent(), 0);
    EXPECT_FLOAT_EQ(bars.at(1)->percent(), 25);
}

TEST_F(HudTest, ABossWhoLivesShowsAtLeastOnePerCent) {
    beginStage(2);
    EXPECT_FALSE(find("100%"));
    Monster& boss = addMonster(1, sample::kGhost, 900);
    hud.updateActiveBossPortrait(1);
    EXPECT_TRUE(find("boss_portrait_1.png"));
    // Per cents are rounded down, so 999 of 1000 gives 99, but 0.4 is raised to 1 as long as the
    // boss lives. Two thousand million times 100 exceeds 32 bits, and a maximum of 0 must not be
    // divided by.
    const std::tuple<int, int, const char*> cases[] = {
        {999, 1000, "99%"}, {4, 1000, "1%"}, {0, 1000, "0%"}, {2'000'000'000, 2'000'000'000, "100%"}, {5, 0, "0%"}};
    for (const auto& [hp, maximum, shown] : cases) {
        // The maximum is set before the HP, as the share shown is worked out from both.
        boss.initRoleBlood(maximum);
        boss.updateRoleBlood(hp);
        tick();
        EXPECT_TRUE(find(shown)) << shown;
    }
    fighters.monsters().removeMonster(1);
    // The HUD still has this boss as its active one and must get through a tick without him.
    tick();
}

TEST_F(HudTest, TheStagesPanelClosesByItselfAndComesBackToItsPlace) {
    beginStage(2);
    // The pointer is kept for the whole test, since closing shrinks and hides the panel but does
    // not remove it.
    const Node* panel = find("bg_pve_condition.png");
    ASSERT_TRUE(panel);
    EXPECT_TRUE(find("all monsters are down"));
    const Rect open = panel->windowBox();
    // After 74 ticks the panel has not begun to move; the next 15 cover the rest of its wait and
    // the closing itself.
    tick(74);
    EXPECT_EQ(panel->windowBox(), open);
    tick(15);
    EXPECT_FALSE(panel->isShown());
    tap(panel->toWindow({392, 248}));  // on the button, where the shrunken panel has its cross
    // 100 ticks are more than the 89 after which it had closed by itself, so a panel opened by a
    // tap stays open until its cross is tapped.
    tick(100);
    EXPECT_EQ(panel->windowBox(), open);
    tap("btn_pve_info_close.png");
    tick(12);
    EXPECT_FALSE(panel->isShown());
}

TEST_F(HudTest, AnUnknownStageLeavesItsDisplaysEmpty) {
    beginStage(4711);
    addMonster(1, sample::kGhost, 900);
    hud.updateActiveBossPortrait(1);
    tick();
    EXPECT_TRUE(find("100%"));
    EXPECT_FALSE(find("all monsters are down"));
    // The versus page reads the same room, so it too has to be built and filled for a stage
    // without an entry.
    VersusPage& page = scene().add(make<VersusPage>(PlayerManage::shared(), GameRoom::shared()));
    page.showRoster(PlayerManage::shared());
}

TEST_F(HudTest, BeginnersSeeNeitherWindNorTheStagesPanel) {
    // The level is set before loading, which is when the HUD leaves out the wind and the panel.
    ownPlayer().level = 9;
    beginStage(2);
    EXPECT_TRUE(seenIn<WindView>(scene()).empty());
    EXPECT_FALSE(find("btn_pve_info.png"));
}

TEST_F(HudTest, TheLastWindIsThatOfTheOwnTurnBefore) {
    begin();
    const auto& face = *seenIn<Actor>(*seenIn<WindView>(scene()).at(0)).at(0);
    const auto& last = dynamic_cast<const Sprite&>(*find("ic_last_wind_dir.png"));
    hud.setWindValue(-12, ownPlayer().uid);
    EXPECT_TRUE(face.pose().mirrored);
    EXPECT_FALSE(last.isFlippedX());
    // In the second pass the wind before was 30, but it blew in the turn of 2001. The last wind
    // still has to show the -12 of the own turn, so the sprite stays flipped.
    for (const int uid : {2001, ownPlayer().uid}) {
        hud.setWindValue(30, uid);
        EXPECT_FALSE(face.pose().mirrored);
        EXPECT_TRUE(last.isFlippedX());
    }
}

TEST_F(HudTest, TheDialMarksAnAimThatRepeatsTheLastShot) {
    // With no wears, nothing he has on can affect the angles expected below.
    ownPlayer().wears.clear();
    begin();
    AngleDial& dial = *hud.dial();
    dial.showAim(Face::right, 0, 20, 40);
    EXPECT_TRUE(find("40"));
    // The dial turns its pictures by the negative of an angle, so 20 and 40 become -20 and -40.
    EXPECT_EQ(onDial("ic_angle_45.png")->rotation(), -20);
    EXPECT_EQ(onDial("ic_angle_point.png")->rotation(), -40);
    dial.markLastShot();
    // Aim and last shot coincide now, so one double picture takes the place of the single point.
    EXPECT_TRUE(onDial("ic_double_angle_point.png"));
    EXPECT_FALSE(onDial("ic_angle_point.png"));

    // The same rotation, but mirrored.
    dial.showAim(Face::left, 0, -50, -40);
    EXPECT_FALSE(onDial("ic_double_angle_point.png"));
    // Facing left, the point hangs from its right end, while the last shot, aimed to the right,
    // keeps its left end. The anchors therefore tell the two apart although their rotation is
    // equal.
    EXPECT_EQ(onDial("ic_angle_point.png")->anchor(), (Point{1, 0}));
    EXPECT_EQ(onDial("ic_pre_angle_point.png")->anchor(), (Point{0, 0}));

    dial.setFlyAngleVisible(true, 130);
    EXPECT_EQ(dial.range().maximum, 130);
    EXPECT_TRUE(onDial("ic_angle_90.png"));
    EXPECT_FALSE(onDial("ic_angle_45.png"));
    dial.setFlyAngleVisible(false);
    // Hiding the fly angle brings the ordinary range back, with its minimum of 20.
    EXPECT_EQ(dial.range().minimum, 20);
}

TEST_F(HudTest, PromptsGoByThemselves) {
    hud.setCurrentRound(3);
    hud.prompts().startAtkRemind();
    EXPECT_EQ(state.round, 3);
    EXPECT_EQ(seenIn<Actor>(hud.prompts()).size(), 2u);
    // The walk counts the node it starts from, so a size of 1 means that the prompts have no
    // visible child left.
    EXPECT_TRUE(tickUntil([&] { return seenIn<Node>(hud.prompts()).size() == 1; }));
}

TEST_F(HudTest, TheRageShowTellsItsEndOnceWhateverHappens) {
    // With nothing loaded and nobody active the show is refused, and the empty callback must not
    // be called.
    EXPECT_FALSE(hud.startRageShow(1, {}));
    addPlayer(2001, PlayerType::opponent, 900);
    begin();
    // What may happen in the middle of a show: nothing, the widgets are removed, or the player
    // leaves. Leaving must stay last, because the other passes need player 2001.
    const std::function<void()> midways[] = {[] {}, [&] { hud.removeUIWidget(); },
                                             [&] {
                                                 hud.removePlayer(2001);
                                                 fighters.removePlayer(2001);
                                                 PlayerManage::shared().removePlayerInRoom(2001);
                                             }};
    for (const auto& midway : midways) {
        int ends = 0;
        hud.setCurrentActivePlayer(2001);
        ASSERT_TRUE(hud.startRageShow(1, [&] { ++ends; }));
        // After 40 ticks the show is under way, with the HUD hidden and the figure in its place.
        // The 80 that follow must bring the end exactly once and show the HUD again.
        tick(40);
        EXPECT_FALSE(find("bg_ui_player.png"));
        EXPECT_EQ(seenIn<PlayerFigure>(scene()).at(0)->position(), (Point{684, 660}));
        EXPECT_EQ(ends, 0);
        midway();
        tick(80);
        EXPECT_EQ(ends, 1);
        EXPECT_TRUE(find("bg_ui_player.png"));
    }
}

TEST_F(HudTest, LeavingForgetsTheOthersUnlessTheRoomIsKept) {
    addPlayer(2001, PlayerType::teammate, 500);
    addPlayer(2002, PlayerType::other, 900);
    begin();
    const auto& known = PlayerManage::shared();
    hud.removeAllPlayerUI(true);
    EXPECT_TRUE(known.getPlayer(2002));
    // In this type of room the player of type other is forgotten even when the room is kept, but
    // the teammate is not.
    GameRoom::shared().roomType = RoomType::corpsCup;
    hud.removeAllPlayerUI(true);
    EXPECT_FALSE(known.getPlayer(2002));
    EXPECT_TRUE(known.getPlayer(2001));
    hud.removeAllPlayerUI(false);
    EXPECT_FALSE(known.getPlayer(2001));
    // The HUD must get through a tick with its portraits gone.
    tick();
}

using VersusPageTest = GameTest;

TEST_F(VersusPageTest, TeamsStandByTheirSizeOnceTheRosterHasCome) {
    meetPlayer(2001, PlayerType::teammate);
    VersusPage& page = scene().add(make<VersusPage>(PlayerManage::shared(), GameRoom::shared()));
    EXPECT_TRUE(seenIn<Actor>(page).empty());
    const auto places = [&] {
        page.showRoster(PlayerManage::shared());
        std::vector<Point> found;
        for (const auto* figure : seenIn<PlayerFigure>(page)) found.push_back(figure->position());
        return found;
    };
    for (const int uid : {2002, 2003, 2004}) meetPlayer(uid, PlayerType::opponent);
    // The places depend on the size of a team: the first two are those of a pair, the last three
    // those of a team of three.
    EXPECT_EQ(places(), (std::vector<Point>{{254, 626}, {62, 610}, {940, 655}, {776, 579}, {898, 498}}));
    const Node& name = *find(ownPlayer().name);
    const int width = static_cast<int>(name.size().width) + 65;
    // The name and 65 more are centred together on 205: a name 100 wide makes 165, so its parent
    // starts at 205 - 82 = 123.
    EXPECT_EQ(static_cast<int>(name.parent()->position().x), 205 - width / 2);

    for (const int uid : {2005, 2006}) meetPlayer(uid, PlayerType::other);
    // Seven players are known by now, but the page shows six. It also replaces its figures on a
    // second call, or there would be more.
    EXPECT_EQ(places().size(), 6u);

    const auto steps = [&] {
        std::vector<int> found;
        for (PlayerFigure* figure : seenIn<PlayerFigure>(page)) {
            for (const Actor* part : seenIn<Actor>(*figure)) found.push_back(part->step());
        }
        return found;
    };
    const auto before = steps();
    // The page's update is not scheduled yet, so this stretch of time must leave the step of each
    // part as it was.
    engine().runUnseen(0.2f);
    EXPECT_EQ(steps(), before) << "the figures move";

    const Actor& emblem = *seenIn<Actor>(page).at(0);
    page.schedule<&VersusPage::update>(kFightTick);
    EXPECT_EQ(emblem.animation(), 0);
    // In three seconds the emblem goes from animation 0 to 1, which has not come to an end by
    // then.
    engine().runUnseen(3, kFightTick);
    EXPECT_EQ(emblem.animation(), 1);
    EXPECT_FALSE(emblem.isAnimEnd());
}

TEST_F(VersusPageTest, AStageShowsItsBossOrItsMonsters) {
    const std::tuple<RoomType, int, Point> cases[] = {
        {RoomType::stage, 1, {1030, 360}}, {RoomType::tower, 2, {980, 220}}, {RoomType::heaven, 1, {960, 420}}};
    for (const auto& [type, stage, place] : cases) {
        GameRoom::shared().roomType = type;
        GameRoom::shared().mapId = stage;
        const auto page = make<VersusPage>(PlayerManage::shared(), GameRoom::shared());
        page->showRoster(PlayerManage::shared());
        // The boss or monster is drawn after the players, so it is the last actor found. The page
        // need not be in the scene, as the walk starts at the page itself.
        EXPECT_EQ(seenIn<Actor>(*page).back()->position(), place);
    }
}

using LeadActorTest = GameTest;

TEST_F(LeadActorTest, HintsAreSeenOncePaintedAndGoWithTheKeeper) {
    auto& lead = LeadActorManage::shared();
    lead.setLayer(&scene());
    lead.addOperatorArrowToLayer();
    lead.loadOperatorArrow();
    lead.setOperatorArrowLastAnim();
    // The arrow was added once before it was loaded and is added again here, yet there must be
    // just one, and it stays unseen until it is painted.
    lead.addOperatorArrowToLayer();
    EXPECT_TRUE(seenIn<Actor>(scene()).empty());
    lead.paintOperatorArrow({100, 200});
    EXPECT_EQ(seenIn<Actor>(scene()).at(0)->animation(), 0);

    for (const char* name : {"PromptAngle", "ClickHere"}) {
        lead.loadOperatorDialog(name);
        lead.addLastOperatorDialogFromLayer();
        lead.paintOperatorDialog(name, {300, 200});
    }
    lead.removeOperatorDialogFromLayer("PromptAngle");
    // The arrow and the remaining dialog ClickHere.
    EXPECT_EQ(seenIn<Actor>(scene()).size(), 2u);
    // Releasing the keeper has to take its hints out of the layer, which lives on.
    LeadActorManage::release();
    EXPECT_TRUE(seenIn<Actor>(scene()).empty());
}

TEST_F(LeadActorTest, TheGoddessSaysOneLineAtATimeAndTakesItWithHer) {
    auto& lead = LeadActorManage::shared();
    lead.setLayer(&scene());
    lead.addDialogToLayer("TXT_PVE_CHAT_NPLAYERGUIDE_2");
    lead.paintDialog();
    lead.setDialog("TXT_PVE_CHAT_NPLAYERGUIDE_3");
    lead.paintDialog();
    // Both lines were painted, but the second replaced the first, so the actors do not double and
    // one label is left.
    EXPECT_EQ(seenIn<Actor>(scene()).size(), 3u);
    ASSERT_EQ(seenIn<Label>(scene()).size(), 1u);
    EXPECT_EQ(seenIn<Label>(scene())[0]->text(), text("TXT_PVE_CHAT_NPLAYERGUIDE_3"));
    EXPECT_EQ(seenIn<Label>(scene())[0]->windowBox().y, 12);
    lead.removeDialogFromLayer();
    // Once removed, the dialog must not come back by being shown and painted again.
    lead.showDialog();
    lead.paintDialog();
    EXPECT_TRUE(seenIn<Actor>(scene()).empty() && seenIn<Label>(scene()).empty());
}

TEST_F(LeadActorTest, PromptsShareTheFirstSheetAndGoTogether) {
    auto& lead = LeadActorManage::shared();
    lead.setLayer(&scene());
    for (const char* name : {"PromptAngle", "second"}) {
        lead.loadPromptActor(name);
        lead.addPromptToLayer(name);
        lead.paintPrompt(name, {300, 200});
    }
    EXPECT_EQ(seenIn<Actor>(scene()).size(), 2u);
    // Takes no name and removes the prompts of both names at once.
    lead.removePromptFromActor();
    EXPECT_TRUE(seenIn<Actor>(scene()).empty());
}

}  // namespace
}  // namespace game
