// The fight's scene and packets that are written by hand.
#include "actors/looks/PaperDoll.h"
#include "actors/players/SkillManage.h"
#include "battle/fight/FightCommands.h"
#include "battle/records/FightNews.h"
#include "core/Folders.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/base/Notifications.h"
#include "engine/system/Files.h"
#include "engine/system/Sound.h"
#include "session/GameRoom.h"
#include "social/chat/ChatRecordItem.h"
#include "social/chat/bubbles/ChatDialog.h"
#include "tests/battle/FightSceneTest.h"

namespace game {
namespace {

// Lets a test play the server by hand. The static helpers build packets, open() enters the scene,
// begin() also waits out the opening, and send() delivers replies and lets ticks pass. Tests then
// compare the fight's state and count(56), the request with which the client answers a finished
// playback.
class FightCommandsTest : public FightSceneTest {
  protected:
    static constexpr int kOwn = 1001, kFriend = 2002, kStranger = 2001, kBoss = 3;
    static constexpr int kTicksAPoll = 5;

    // Set before a scene opens, since the roster is read by the room's type. A test that needs
    // another type overwrites it before begin() or open().
    FightCommandsTest() { GameRoom::shared().roomType = RoomType::matchedArena; }

    // On the meadow, facing left.
    static Fields standAt(int x) { return {i16(x), i16(599), i8(1), 1000}; }
    // The entries begin with the uid, and standAt() ends with the hit points, 1000. The own player
    // has 240 energy and is on team 2 with the friend; the stranger is on team 1. The boss has
    // 1000 of 4000 hit points. The map comes last, so that a test can name one that doesn't exist.
    static Reply roster(int map = 1) {
        // The stranger brings his whole record along because open() registers just the friend
        // before the fight.
        const Fields stranger{kStranger, ServerPlayer::other(kStranger).otherRecord()};
        return {48,
                i8(4),
                Fields{kOwn, standAt(400), i16(240), i8(2), i8(1), i16(107)},
                Fields{stranger, standAt(1200), i16(200), i8(1), i8(0)},
                Fields{kFriend, standAt(100), i16(200), i8(2), i8(0)},
                Fields{kBoss, i16(3), standAt(1400), 4000, i8(4)},
                i16(map)};
    }
    // The i16 is the energy and the i8 after it the power that the player starts his turn with:
    // 240 and 20.
    static Reply turnOf(int uid) { return {53, uid, i16(240), i8(20), i8(-30)}; }
    // A shot of one bullet that is lost at once.
    static Reply shotOf(int uid) {
        // The track has a count of one point, at 300, 500. Further on the bullet lists no hits, so
        // playing it changes nobody's hit points.
        const Fields bullet{i16(1), i16(300), i16(500), i16(0), i8(2), i16(0), i8(0), i8(0)};
        return {55, uid, i8(0), i8(0), i8(0), i8(1), i16(1), i8(1), 0, i8(1), bullet, i8(0), kOwn, i8(0), 0};
    }
    // A shot that bursts where its victim stands.
    static Reply shotAt(int victim, int x, int shooter) {
        // Two points lead straight down from height 500 to 600 at the victim's x. The hit takes
        // 100 hit points and leaves him at x, 599, so a victim with 1000 ends at 900.
        const Fields track{i16(2), i16(x), i16(500), i16(0), i16(x), i16(600), i16(0)};
        const Fields hit{victim, i8(1), i8(0), 100, i16(0), i16(0), i16(x), i16(599), i8(0), i8(0)};
        const Fields bullet{track, i8(1), i16(0), i8(1), hit, i8(0)};
        return {55, shooter, i8(0), i8(0), i8(0), i8(1), i16(1), i8(1), 0, i8(1), bullet, i8(0), kOwn, i8(0), 0};
    }
    // The card's user is left with 150 energy and 30 power, whatever the type does besides.
    // Without hits the packet ends in a plain int 0, which is their count.
    static Reply card(int uid, const Fields& type, const Fields& hits = 0) {
        return {107, i8(1), uid, 101, i16(150), i8(30), type, hits};
    }

    // The others are removed first, so that nobody from the fight before is known when the roster
    // arrives. The friend must be known before the scene starts.
    void open() {
        PlayerManage::shared().removeOtherRoomPlayers();
        meetPlayer(kFriend, PlayerType::teammate);
        switcher().switchScene(kFightScene);
    }
    // Opens a fight and waits until the opening is over.
    void begin() {
        open();
        send(roster());
        // A failed ASSERT leaves just this helper, not the test that called it, so the checks
        // after begin() still run.
        ASSERT_TRUE(tickUntil([&] { return fight()->state.isCanParseFightCommand(); }));
    }
    // Sends the replies and lets the game poll once for each.
    void send(const Replies& replies) {
        // What is already under way arrives first. The replies are then pushed together and get
        // five ticks each: three replies mean fifteen ticks. Commands that have to wait may still
        // be queued afterwards.
        settle();
        for (const Reply& reply : replies) server().push(reply);
        tick(kTicksAPoll * sizeOf(replies));
    }
    // The fight must be open and the uid in it, as the pointer is dereferenced at once. Where
    // somebody may be gone, the tests ask getPlayer() itself.
    PlayerFighter& player(int uid) { return *fight()->fighters.getPlayer(uid); }
    bool isQueueEmpty() { return !NetWork::shared().getUnitForBuf(FightCommands::kQueue); }
    // Where a player on the map stands in the window.
    float xInWindow(int uid) { return fight()->field.toScreen(player(uid).position()).x; }
};

// ---- the start

TEST_F(FightCommandsTest, TheVersusPageWaitsForTheRosterAndForFiveSeconds) {
    open();
    // The ending 57 comes ahead of the roster and must not end the fight that follows. The two
    // replies take 10 ticks, so the page is still up after 120 ticks and gone after 135.
    send({Reply{57, i8(1)}, roster()});
    EXPECT_EQ(count(196), 1);
    tick(110);
    EXPECT_EQ(phase(), FightPhase::loadingPage);
    tick(15);
    EXPECT_EQ(phase(), FightPhase::othersAct);
    EXPECT_TRUE(Sound::shared().isMusicPlaying());

    // Here the roster is late. The 200 ticks without it already cover the page's least time, so
    // the page closes within 25 ticks of the roster's poll instead of staying for another full
    // wait.
    open();
    tick(200);
    EXPECT_EQ(phase(), FightPhase::created);
    send(roster());
    EXPECT_EQ(phase(), FightPhase::loadingPage);
    tick(25);
    EXPECT_EQ(phase(), FightPhase::othersAct);
}

TEST_F(FightCommandsTest, TheRosterPlacesEverybodyByTheRoomsType) {
    // The same roster is read three ways. The stranger is an opponent in two rooms and a teammate
    // on a stage, while his team flag stays 1. In the treasure room the own player faces right
    // although the packet says left.
    const std::tuple<RoomType, PlayerType, Face> cases[] = {{RoomType::matchedArena, PlayerType::other, Face::left},
                                                            {RoomType::treasure, PlayerType::other, Face::right},
                                                            {RoomType::stage, PlayerType::teammate, Face::left}};
    for (const auto& [room, stranger, face] : cases) {
        GameRoom::shared().roomType = room;
        open();
        send(roster());
        EXPECT_EQ(player(kStranger).type(), stranger);
        EXPECT_EQ(player(kStranger).player().teamFlag, 1);
        EXPECT_EQ(own().face(), face);
        EXPECT_EQ(own().position(), (Point{400, 599}));
        EXPECT_EQ(std::pair(own().maxHp(), own().sp()), std::pair(1000, 240));
        EXPECT_TRUE(own().isHaveResuceSpBufState());
        const Monster& boss = *fight()->fighters.getMonster(kBoss);
        EXPECT_EQ(std::pair(boss.hp(), boss.maxHp()), std::pair(1000, 4000));
    }
}

TEST_F(FightCommandsTest, TheOpeningVisitsThePlayersFromLeftToRightBeforeAnyTurn) {
    open();
    // The turn arrives together with the roster but has to wait for the camera. After 30 ticks the
    // view is still at the left edge, after 114 it is at the stranger and the own player is out of
    // sight, and by 134 the turn is open. The opening is no playback, so no 56 is sent.
    send({roster(), turnOf(kOwn)});
    ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::othersAct; }));
    tick(30);
    EXPECT_EQ(fight()->field.camera().offset().x, 0);
    tick(84);
    EXPECT_GT(xInWindow(kStranger), 640);
    EXPECT_LT(xInWindow(kOwn), 0);
    EXPECT_EQ(phase(), FightPhase::othersAct);
    tick(20);
    EXPECT_EQ(phase(), FightPhase::ownTurn);
    EXPECT_EQ(count(56), 0);
}

TEST_F(FightCommandsTest, AFightWithoutARosterOrAMapCanBeLeft) {
    tolerate("packet 48");
    // Request 151 asks to leave, and the prepared reply sends the player to scene 2. With a cut
    // roster this happens without a tap; on the unknown map 77 the turn still opens and the player
    // leaves by the button and its prompt.
    server().answer(151, Reply{152, i8(1), i16(2)});
    Reply cut = roster();
    cut.cutBody(30);
    open();
    send(cut);
    tick(10);
    EXPECT_EQ(switcher().currentScene(), 2);

    open();
    send({roster(77), turnOf(kOwn)});
    ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::ownTurn; }));
    tap(kExit);
    tick(10);
    tap("btn_popview_ok_nor.png");
    EXPECT_TRUE(tickUntil([&] { return switcher().currentScene() == 2; }));
}

TEST_F(FightCommandsTest, AFightOnADamagedMapIsPlayedAndCanBeLeft) {
    server().answer(151, Reply{152, i8(1), i16(2)});
    const std::string tree = getResourcesPath() + std::string(kResourceTree);
    for (const char* file : {"BombData/hole1.bmp", "map/fightMap/PVP_Map/fightMapfront_1.png.bin",
                             "map/fightMap/PVP_Map/fightMapfront_1.png.phy.bin"}) {
        SCOPED_TRACE(file);
        const std::filesystem::path path = tree + file;
        std::filesystem::create_directories(path.parent_path());
        ASSERT_TRUE(Files::write(path, std::string(60, '\x7f')));
        int complaints = 0;
        // A bool is added as 0 or 1, so this counts the lines that say "damaged". The sink stays
        // until after the crater, because the hole's picture has to be tried as well, and each
        // damaged file must be reported exactly once.
        setLogSink([&](auto, auto, std::string_view line) { complaints += line.find("damaged") != line.npos; });
        begin();
        fight()->field.cutCrater("hole1", {400, 600});
        setLogSink({});
        std::filesystem::remove(path);
        EXPECT_EQ(complaints, 1);

        // The count runs on through the three fights of the loop, so the shot is measured against
        // the value before it.
        const int told = count(56);
        send({turnOf(kStranger), shotOf(kStranger), turnOf(kOwn)});
        ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::ownTurn; }));
        EXPECT_EQ(count(56), told + 1);
        press(kWalkLeft);
        tick(10);
        lift(kWalkLeft);
        tap(kExit);
        tick(10);
        tap("btn_popview_ok_nor.png");
        ASSERT_TRUE(tickUntil([&] { return switcher().currentScene() == 2; }));
    }
}

// ---- when a command is taken

TEST_F(FightCommandsTest, ImmediateCommandsInARowAreAllTakenAndUnknownOnesDropped) {
    begin();
    // One batch mixes a death, a departure, a refused 152 and a second roster. None may block the
    // queue, and neither the refusal nor the roster may move the fight out of its phase.
    send({Reply{2838, kOwn}, Reply{154, kFriend}, Reply{153, kStranger}, Reply{73, 5}, Reply{152, i8(0)}, roster()});
    EXPECT_TRUE(player(kFriend).isDead());
    EXPECT_EQ(player(kFriend).hp(), 0);
    EXPECT_FALSE(fight()->fighters.getPlayer(kStranger) || PlayerManage::shared().getPlayer(kStranger));
    EXPECT_TRUE(isQueueEmpty());
    EXPECT_EQ(phase(), FightPhase::othersAct);
}

TEST_F(FightCommandsTest, ImmediateCommandsMayComeWhileNothingIsBuiltYet) {
    const Replies immediate{Reply{52, i16(450), i16(599), i16(90)},
                            Reply{70, kOwn, 4, i8(0)},
                            Reply{70, kOwn, 5, i8(1), kFriend, i16(50)},
                            card(kOwn, {i16(0), 700, 599}, {1, kStranger, i16(1200), i16(599), i8(1), i8(1), 10}),
                            Reply{2836, kOwn, i16(4)},
                            Reply{2838, kOwn},
                            Reply{3734, kOwn, i16(640), i16(599), i8(0), 800, i16(120), i8(0), i8(0)},
                            Reply{154, kFriend},
                            Reply{153, kStranger}};
    // The list is sent once before any fighter exists and once behind the versus page. Nine
    // replies, the roster and nine more take 45 + 5 + 45 = 95 ticks, which is less than the page
    // lasts, so the second pass too meets an unfinished fight.
    open();
    send(immediate);
    send(roster());
    send(immediate);
    EXPECT_EQ(phase(), FightPhase::loadingPage);
    send(turnOf(kOwn));
    ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::ownTurn; }));
    EXPECT_TRUE(player(kFriend).isDead());
    EXPECT_FALSE(fight()->fighters.getPlayer(kStranger));
    EXPECT_EQ(count(56), 0);
}

TEST_F(FightCommandsTest, InTheOwnTurnTheNextRoundWaitsButTheOrderDoesNot) {
    begin();
    send({Reply{72, i8(1)}, turnOf(kOwn), Reply{2009, i8(1), kOwn}});
    EXPECT_TRUE(isQueueEmpty());
    EXPECT_EQ(own().power(), 20);
    // The round stays 1 for as long as the own turn is open. Passing closes the turn, and one poll
    // later the waiting command is taken.
    send(Reply{72, i8(2)});
    EXPECT_EQ(fight()->state.round, 1);
    tap(kPass);
    tick(kTicksAPoll);
    EXPECT_EQ(fight()->state.round, 2);
}

TEST_F(FightCommandsTest, AShotWaitsForItsAttackerUnlessHeIsDeadOrGone) {
    begin();
    // The shot is queued behind a walk to x 900. It stays there until he has arrived, which is why
    // his position is checked as soon as the bullets play.
    send({turnOf(kStranger), Reply{51, kStranger, i16(900), i16(599), i8(1)}, shotOf(kStranger)});
    EXPECT_FALSE(isQueueEmpty());
    ASSERT_TRUE(tickUntil([&] { return fight()->bullets.isPlaying(); }));
    EXPECT_EQ(player(kStranger).position().x, 900);
    EXPECT_TRUE(tickUntil([&] { return count(56) == 1; }));

    // A dead shooter's walk would never end, so the shot is played without it and still answered.
    // For a shooter who has left the fight, the shot below is dropped and no 56 follows.
    send({Reply{154, kStranger}, Reply{51, kStranger, i16(100), i16(599), i8(1)}, shotOf(kStranger)});
    EXPECT_TRUE(tickUntil([&] { return count(56) == 2; }));

    send({Reply{153, kStranger}, shotOf(kStranger)});
    tick(100);
    EXPECT_TRUE(isQueueEmpty());
    EXPECT_EQ(count(56), 2);
}

TEST_F(FightCommandsTest, AShotWhoseShooterIsDeadLosesNothingToTheNext) {
    begin();
    send(turnOf(kStranger));
    settle();
    // The replies are pushed back to back instead of through a helper call for each, so the death
    // lies between two shots of the same man. Both must keep their effects: each victim falls from
    // 1000 to 900 and has a hole under him at height 630.
    for (const Reply& reply : {shotAt(kOwn, 400, kStranger), Reply{154, kStranger}, shotAt(kFriend, 100, kStranger)}) {
        server().push(reply);
    }
    ASSERT_TRUE(tickUntil([&] { return count(56) == 2; }));
    for (const int uid : {kOwn, kFriend}) {
        EXPECT_EQ(player(uid).hp(), 900);
        EXPECT_TRUE(fight()->field.mask().isFree({player(uid).position().x, 630})) << uid;
    }
    tick(100);
    EXPECT_EQ(count(56), 2);
}

TEST_F(FightCommandsTest, AShooterWhoIsKnockedBackBeforeHeFliesStillEndsHisShot) {
    begin();
    send(turnOf(kStranger));
    // The first bullet hits the shooter himself and pushes him to x 900; the second carries him to
    // 700. Both start from the same point at once, so the push and the flight compete. He must end
    // at 700, and the shot must still be answered.
    const Fields hit{kStranger, i8(1), i8(0), 100, i16(0), i16(0), i16(900), i16(599), i8(0), i8(0)};
    const Fields point{i16(1), i16(700), i16(599), i16(0)}, landing{i16(700), i16(599), i8(1)};
    const Fields bursting{point, i8(1), i16(0), i8(1), hit, i8(0)},
        carrying{point, i8(8), i16(0), landing, i8(0), i8(0)};
    const Fields round{i16(1), i8(1), 0, i8(2), bursting, carrying};
    send(Reply{55, kStranger, i8(0), i8(0), i8(0), i8(1), round, i8(0), kOwn, i8(0), 0});
    EXPECT_TRUE(tickUntil([&] { return count(56) == 1; }));
    EXPECT_EQ(player(kStranger).position().x, 700);
}

TEST_F(FightCommandsTest, AStalledFightSaysOnceWhatHoldsIt) {
    begin();
    fight()->state.isTransforming = true;  // its end will never come
    std::vector<std::string> errors;
    setLogSink([&](LogLevel level, auto, std::string_view line) {
        if (level == LogLevel::error) errors.emplace_back(line);
    });
    send({turnOf(kStranger), shotOf(kStranger), Reply{72, i8(5)}});
    tick(70 * 25);
    // The sink writes to a local vector, so it is removed before the ASSERT, which may leave the
    // test.
    setLogSink({});
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("phase 3, process 5, next command 72, held by a transformation"), std::string::npos)
        << errors[0];
}

TEST_F(FightCommandsTest, WhoLeavesWhileMonstersAppearGoesAfterwards) {
    begin();
    // The departure arrives while the monster is still appearing and is held back: the friend is
    // still there ten ticks later. He goes once the playback is answered, and the 129 that follows
    // makes the stranger the room's owner.
    send({Reply{89, i8(1), 4, i16(1), i16(900), i16(599), i8(1), 300, i8(1)}, Reply{153, kFriend}});
    EXPECT_TRUE(fight()->fighters.getPlayer(kFriend));
    ASSERT_TRUE(tickUntil([&] { return count(56) == 1; }));
    send(Reply{129, kFriend, kStranger});
    tick(2 * kTicksAPoll);
    EXPECT_FALSE(fight()->fighters.getPlayer(kFriend));
    EXPECT_EQ(GameRoom::shared().ownerUid, kStranger);
}

TEST_F(FightCommandsTest, ACutPlaybackIsNotPlayedButAnswered) {
    for (const int cut : {53, 55, 70, 89, 96, 97, 101}) tolerate("packet " + std::to_string(cut));
    begin();
    send(turnOf(kStranger));
    int told = 0;
    for (const int command : {55, 89, 96, 97, 101}) {
        // The body is too short for any of these five playbacks. None begins, but each is answered
        // at once, as the server would otherwise wait for a 56 that never comes.
        send(Reply{command, i8(1), i16(0)});
        EXPECT_FALSE(fight()->isPlayingBack()) << command;
        EXPECT_EQ(count(56), ++told) << command;
    }
    // These two aren't playbacks, so they cost no answer. The skill announces two targets but
    // holds one; it is dropped whole, and the energy stays at 240 instead of paying for half a
    // skill.
    send({Reply{53, kOwn}, Reply{70, kOwn, 6, i8(0), i16(50), i8(2), kOwn}});
    EXPECT_EQ(phase(), FightPhase::othersAct);
    EXPECT_EQ(own().sp(), 240);
    EXPECT_EQ(count(56), told);
}

TEST_F(FightCommandsTest, ADebtThatNothingIsLeftToPayIsPaid) {
    begin();
    // A playback is begun by hand with nothing to play. The fight must notice that nothing is left
    // to wait for, send its 56 and return to idle.
    fight()->state.beginPlayback(FightProcess::shot);
    tick(2);
    EXPECT_EQ(count(56), 1);
    EXPECT_EQ(fight()->state.process(), FightProcess::idle);
}

TEST_F(FightCommandsTest, TheDeathOfWhoHadTheLastTurnCostsNoPlaybackItsOneAnswer) {
    const Fields newcomer{i8(1), 4, i16(1), i16(900), i16(599), i8(1), 300, i8(1)};
    begin();
    send(turnOf(kStranger));
    int told = 0;
    for (const Reply& playback :
         {Reply{89, newcomer}, Reply{96, kBoss, "", newcomer}, Reply{101, i8(1), kOwn, i8(2), i16(10), i8(1)}}) {
        // The playback and the death of the man who had the last turn come together. The death
        // must neither bring the answer forward, checked right after the send, nor add a second
        // one, checked 250 ticks later.
        send({playback, Reply{154, kStranger}});
        EXPECT_EQ(count(56), told);
        tick(250);
        EXPECT_EQ(count(56), ++told);
        EXPECT_TRUE(fight()->state.isCanParseFightCommand());
    }
    // Of the three playbacks, the last one takes 10 hit points from the own player: 1000 - 10 =
    // 990.
    EXPECT_EQ(own().hp(), 990);
}

// ---- what they do

TEST_F(FightCommandsTest, SkillsHealHideAndCostTheOwnPlayerEnergy) {
    begin();
    // Everybody starts the fight at full health, so both are lowered first; a heal would not show
    // otherwise.
    for (const int uid : {kOwn, kFriend}) player(uid).updateRoleBlood(100);
    send({turnOf(kOwn), Reply{70, kOwn, 5, i8(0), kFriend, i16(500)}});
    EXPECT_EQ(own().sp(), 240 - SkillManage::getSkillMana(5));
    // Skill 6 lists three targets, and 4711 belongs to nobody: he must be skipped without losing
    // the friend behind him. The friend ends at 100 + 500 + 30 = 630. His energy stays at 200,
    // since the client charges just the own player for a skill.
    send({Reply{70, kFriend, 6, i8(1), i16(30), i8(3), kOwn, 4711, kFriend},
          Reply{70, kFriend, 8, i8(1), kFriend, i8(100)}});
    EXPECT_EQ(std::pair(own().hp(), player(kFriend).hp()), std::pair(130, 630));
    EXPECT_TRUE(player(kFriend).isAngry());
    EXPECT_EQ(player(kFriend).sp(), 200);

    // Skill 10 hides both, but not alike: a hidden teammate remains visible at opacity 60 and
    // doesn't count as hidden, while an opponent vanishes completely.
    send({Reply{70, kFriend, 14, i8(96)}, Reply{70, kFriend, 10, i8(2), i8(2), kFriend, kStranger}});
    EXPECT_EQ(player(kFriend).power(), 0);
    EXPECT_EQ(std::pair(player(kFriend).figure().opacity(), player(kFriend).isHidden()), std::pair(60, false));
    EXPECT_EQ(std::pair(player(kStranger).figure().opacity(), player(kStranger).isHidden()), std::pair(0, true));
    send({Reply{2837, kStranger, i16(16)}, Reply{70, kOwn, 11, i8(2)}});
    EXPECT_EQ(player(kStranger).figure().opacity(), 255);
    EXPECT_EQ(fight()->hud.dial()->range().maximum, 90);
}

TEST_F(FightCommandsTest, CardsOfEveryTypeTakeEffect) {
    GameRoom::shared().roomType = RoomType::skillCards;
    begin();
    const FightState& state = fight()->state;
    send(turnOf(kOwn));
    send(card(kOwn, {i16(10), 40}));
    EXPECT_EQ(std::tuple(own().sp(), own().power(), state.skillCostReduction), std::tuple(150, 30, 40));
    // The first card replaces the reduction of 40 by an allowance for movement, the second narrows
    // the dial to 70, and the third takes the power to 0 although its packet says 30. The last
    // reply is a refusal and changes nothing.
    send({card(kOwn, {i16(11), 90}), card(kOwn, {i16(14), i16(70)}), card(kOwn, i16(5)), Reply{107, i8(0)}});
    EXPECT_EQ(std::tuple(state.skillCostReduction, state.movementAllowance, own().power()), std::tuple(0, 90, 0));
    EXPECT_EQ(fight()->hud.dial()->range().maximum, 70);

    const Fields hitOnStranger{1, kStranger, i16(1200), i16(599), i8(1), i8(0), 10};
    // Four ways to end hiding: a card of his own, one that names him, one whose list also has the
    // unknown 4711, and a hit. He is hidden anew before each. The hit also costs him 10 hit
    // points, which count further down.
    for (const Reply& reveal : {card(kStranger, i16(13)), card(kOwn, {i16(15), i8(1), kStranger}),
                                card(kOwn, {i16(16), i8(2), 4711, kStranger}), card(kOwn, i16(8), hitOnStranger)}) {
        send(card(kStranger, {i16(12), i8(1)}));
        EXPECT_TRUE(player(kStranger).isHidden());
        EXPECT_EQ(player(kStranger).figure().opacity(), 0);
        send(reveal);
        EXPECT_FALSE(player(kStranger).isHidden());
    }

    // Negative damage heals. The stranger lost 10 to the hit above and gets 4 back: 1000 - 10 + 4
    // = 994.
    const Fields heal{kStranger, i16(1180), i16(599), i8(1), i8(0), -4},
        kill{kFriend, i16(100), i16(599), i8(0), i8(1), 1000};
    send(card(kOwn, {i16(0), 700, 599}, {3, heal, kill, kBoss, i16(0), i16(0), i8(1), i8(1), 250}));
    tick(50);
    EXPECT_EQ(own().position(), (Point{700, 599}));
    EXPECT_EQ(std::pair(player(kStranger).hp(), player(kStranger).position().x), std::pair(994, 1180.0f));
    EXPECT_TRUE(player(kFriend).isDead());
    EXPECT_EQ(fight()->fighters.getMonster(kBoss)->hp(), 750);
    EXPECT_EQ(count(56), 0);
}

TEST_F(FightCommandsTest, SmallCommandsChangeWhatTheyName) {
    begin();
    // Two of these name 4711, who isn't in the fight, and must pass without effect. The energy is
    // read as signed, so -100 stays -100.
    send({Reply{52, i16(450), i16(599), i16(-100)}, Reply{2836, kBoss, i16(2)}, Reply{2900, i8(1), kOwn, i8(0)},
          Reply{9907, kBoss, 70, 90}, Reply{2836, 4711, i16(2)}, Reply{184, 4711, i8(2)}});
    const Monster& boss = *fight()->fighters.getMonster(kBoss);
    EXPECT_EQ(std::tuple(own().position().x, own().sp(), own().face()), std::tuple(450.0f, -100, Face::left));
    EXPECT_FALSE(own().isHaveResuceSpBufState());
    EXPECT_EQ(std::tuple(boss.hp(), boss.maxHp(), boss.states().isHaveState(2)), std::tuple(70, 90, true));
    send({Reply{2837, kBoss, i16(2)}, Reply{197, i16(77)}});
    EXPECT_FALSE(boss.states().isHaveState(2));
    EXPECT_EQ(std::pair(own().sp(), own().maxSp()), std::pair(77, 77));

    // Some states make the fight do something. No playback begins with them.
    send({Reply{2836, kOwn, i16(14)}, Reply{2836, kBoss, i16(101)}});
    EXPECT_TRUE(own().states().isHaveState(14) && boss.isChanging());
    send(Reply{2837, kOwn, i16(14)});
    EXPECT_FALSE(own().states().isHaveState(14));
    // The end of the boss's transformation is answered with one 56 although no playback was open,
    // and the process stays idle.
    ASSERT_TRUE(tickUntil([&] { return boss.isTransformed; }));
    EXPECT_EQ(count(56), 1);
    EXPECT_EQ(fight()->state.process(), FightProcess::idle);

    const auto nodes = [&] { return fight()->field.layer().children().size(); };
    // The node count is taken before the three commands. The first lists two places and adds one
    // node for each; the other two add none to the layer.
    const std::size_t before = nodes();
    send(Reply{102, i8(2), i8(1), i8(200), i16(500), i16(400), i8(2), i8(9), i16(600), i16(400)});
    send({Reply{182, i8(1), i8(200)}, Reply{184, kFriend, i8(2)}});
    EXPECT_EQ(nodes(), before + 2);
}

TEST_F(FightCommandsTest, ADeathEndsTheOwnTurnAndARevivalBringsHimBack) {
    GameRoom::shared().roomType = RoomType::stage;
    GameRoom::shared().mapId = 2;
    begin();
    send({turnOf(kOwn), Reply{3731, 20, 1, i8(1), 10}});
    // He dies with the fire button held down. Letting go afterwards must send neither a shot nor a
    // pass, because the turn ended with his death.
    press(kFire);
    send(Reply{154, kOwn});
    lift(kFire);
    EXPECT_EQ(phase(), FightPhase::othersAct);
    EXPECT_EQ(count(54) + count(71), 0);

    tick(10);
    // The prompt's button sends 3733, but he stays dead until the server's 3734 arrives with his
    // new place, 800 hit points and 120 energy.
    tap("btn_relive_ok_1.png");
    EXPECT_EQ(count(3733), 1);
    send(Reply{3734, kOwn, i16(640), i16(599), i8(0), 800, i16(120), i8(9), i8(2), i16(1), i16(2)});
    EXPECT_FALSE(own().isDead());
    EXPECT_EQ(std::tuple(own().hp(), own().sp(), own().position().x), std::tuple(800, 120, 640.0f));
    EXPECT_EQ(own().fightAnim(), FightAnim::stand);
    EXPECT_TRUE(fight()->field.miniMap().marker(kOwn));
}

// A revival comes on a queue of its own, which no playback holds up.
TEST_F(FightCommandsTest, ARevivalWaitsForTheDeathThatItUndoes) {
    begin();
    send(turnOf(kStranger));
    settle();
    const Reply revival{3734, kFriend, i16(640), i16(599), i8(0), 800, i16(120), i8(0), i8(0)};
    // If the revival were taken on arrival, the shot would still be playing and the death behind
    // it would kill him again. He must end alive with the revival's 800, not with what the shot
    // left him.
    for (const Reply& reply : {shotAt(kFriend, 100, kStranger), Reply{154, kFriend}, revival}) server().push(reply);
    ASSERT_TRUE(tickUntil([&] { return count(56) == 1; }));
    tick(2 * kTicksAPoll);
    EXPECT_FALSE(player(kFriend).isDead());
    EXPECT_EQ(player(kFriend).hp(), 800);
}

TEST_F(FightCommandsTest, ABeginnerWhoseChargeHasRunOutShootsInHisNextTurn) {
    ownPlayer().level = 2;
    begin();
    // Held for 210 ticks, the charge runs out and no shot is sent. The second turn, with 10 ticks,
    // must start afresh: over both turns there is one 54 and no 71.
    for (const int heldFor : {210, 10}) {
        send(turnOf(kOwn));
        press(kFire);
        tick(heldFor);
        lift(kFire);
    }
    EXPECT_EQ(std::pair(count(71), count(54)), std::pair(0, 1));
}

// ---- the end

TEST_F(FightCommandsTest, EachEndingLeadsToItsScene) {
    // keepsRoom says whether the friend is still known in the next scene, showsPrompt whether the
    // fight is still there two ticks after the ending.
    struct Case {
        Replies ending;
        const char* scene;
        bool keepsRoom = true, showsPrompt = true;
        RoomType room = RoomType::matchedArena;
    };
    const Case cases[] = {
        {Reply{57, i8(1)}, "FightReward"},
        {Reply{216, i8(0)}, "GameRoom"},
        {{Reply{216, i8(0)}, Reply{57, i8(1)}}, "SCENE_UNION_WAR_ROOM_NAME", true, true, RoomType::personalWar},
        {Reply{11033, i8(1)}, "SCENE_2V2_RANK_NAME", true, true, RoomType::corpsCup},
        {Reply{217, i8(1), i16(3)}, "GameTaskLobby", false},
        {Reply{217, i8(1), i16(16)}, "GameUnionWar", false},
        {Reply{217, i8(1), i16(99)}, "GameHall", false},
        {Reply{9906, i8(0)}, "GameHall", false},
        {Reply{11010, i8(1)}, "SCENE__PERSONAL_QUALIFYING_NAME", false},
        {Reply{8740, i8(1), i16(2)}, "GameArena", false, false},
        {Reply{152, i8(1), i16(31)}, "GameHall", false, false},  // a scene that the game doesn't have
    };
    bool isInOwnTurn = false;
    for (const Case& one : cases) {
        SCOPED_TRACE(&one - cases);
        GameRoom::shared().roomType = one.room;
        begin();
        EXPECT_TRUE(isQueueEmpty());
        // exchange() returns the old value while storing its opposite, so the cases alternate: the
        // first ends in the others' turn, the second in the own turn, and so on.
        if (std::exchange(isInOwnTurn, !isInOwnTurn)) send(turnOf(kOwn));
        send(one.ending);
        tick(2);
        ASSERT_EQ(fight() != nullptr, one.showsPrompt);
        if (fight()) {
            EXPECT_FALSE(fight()->controls.turn().isOpen());
            // These commands would reach the next fight.
            ASSERT_TRUE(tickUntil([&] { return phase() == FightPhase::leaving; }));
            // Pushed at the last moment, when the fight is already leaving. The check for an empty
            // queue after the next begin() shows that they were not carried over.
            server().push(Reply{107, i8(0)});
            server().push(Reply{57, i8(0)});
            tick();
        }
        EXPECT_EQ(switcher().currentSceneName(), one.scene);
        EXPECT_EQ(PlayerManage::shared().getPlayer(kFriend) != nullptr, one.keepsRoom);
        // A stranger would stand on the next versus page. Only the reward screen still needs him, to name who picks a
        // card.
        EXPECT_EQ(PlayerManage::shared().getPlayer(kStranger) != nullptr, switcher().currentScene() == kReward);
        EXPECT_FALSE(Sound::shared().isMusicPlaying());
    }
}

TEST(FightNewsTest, AnyResultButZeroIsAVictory) {
    for (const int command : {57, 216, 217, 8740, 9906, 11010, 11033}) {
        for (const int result : {0, 1, 2, 255}) {
            PackageUnit in(command, Fields{i8(result), i16(1)}.bytes);
            EXPECT_EQ(readFightEnding(in)->isWon, result != 0) << command;
        }
        // A body without a single byte still yields an ending, and it counts as a defeat.
        PackageUnit cut(command, "");
        EXPECT_FALSE(readFightEnding(cut)->isWon) << command;
    }
}

TEST_F(FightCommandsTest, LateRepliesToTheLastRewardScreenDoNotReachTheNext) {
    // The server is kept from answering 82 itself, so the replies to the reward screen are the
    // ones written here. The first two arrive before there is a fight, with no reward screen to
    // take them.
    server().ignore(82);
    send({Reply{98, i8(2), i8(0)}, Reply{99, i8(0)}});
    begin();
    send(Reply{57, i8(1)});
    ASSERT_TRUE(tickUntil([&] { return switcher().currentScene() == kReward; }));
    send(Reply{98, i8(1), i8(9), i8(1)});
    EXPECT_TRUE(find("FightRewardGeste.jpg"));
}

TEST_F(FightCommandsTest, APostedRequestToLeaveAsksThePlayerFirst) {
    begin();
    post("event_key_back_clicked");
    tick(10);
    // Request 151 must not go out with the key itself, but after the prompt is confirmed.
    EXPECT_EQ(count(151), 0);
    tap("btn_popview_ok_nor.png");
    tick(10);
    EXPECT_EQ(count(151), 1);
}

TEST_F(FightCommandsTest, AChatLineIsABubbleUnlessItsSpeakerHides) {
    begin();
    send(Reply{70, kStranger, 9, i8(0), kStranger});
    // The bubbles on the layer are counted in total, so the two silent speakers come first: the
    // hidden stranger and 4711, who isn't in the fight. The friend's line then makes the count
    // exactly 1.
    for (const auto& [uid, bubbles] : {std::pair{kStranger, 0}, std::pair{4711, 0}, std::pair{kFriend, 1}}) {
        const auto line = make<ChatRecordItem>(EChatRecordType::current);
        line->senderUid = uid;
        line->content = "Good luck!";
        post("NotificationGameFightChat", line);
        const auto isBubble = [](const auto& node) { return dynamic_cast<ChatDialog*>(node.get()) != nullptr; };
        EXPECT_EQ(std::ranges::count_if(fight()->field.layer().children(), isBubble), bubbles);
    }
}

}  // namespace
}  // namespace game
