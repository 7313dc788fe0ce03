/*
 * Takes the arena's lobby and the guild war's through paging, searching, creating and entering
 * rooms, and through the list of players. Answers are scripted in the sandbox server before the
 * tap that calls for them; choose taps and then waits for them. Request 65 asks for a page of
 * rooms, 104 for players, 32 creates a room and 166 searches for one. Since received keeps the
 * requests of the whole test, its counts are totals.
 */
#include <fmt/core.h>

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/arena/GameArenaControl.h"
#include "sandbox/server/hall/ServerRoom.h"
#include "session/guide/GuideManage.h"
#include "social/friends/FriendControl.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class ArenaTest : public GameTest {
  protected:
    static constexpr const char *kNext = "mall_btn_right_nor.png", *kPrevious = "mall_btn_left_nor.png";
    static constexpr const char* kCreate = "btn_create_team_nor.png";
    static constexpr Point kSearchNumber{650, 405}, kSearchPassword{650, 315}, kOnlyPassword{640, 362};

    ArenaTest() {
        auto& switcher = SceneSwitchSetManage::shared();
        switcher.registerScene<GameArenaControl>(kArenaScene);
        switcher.registerScene<GuildWarLobby>(kGuildWarScene);
        // Bare layers stand in for the other scenes, so a switch there succeeds and shows only in
        // the scene's number.
        for (const int other : {1, 3, 6, 13}) switcher.registerScene<Layer>(other);
    }

    void open(int lobby = kArenaScene) {
        SceneSwitchSetManage::shared().switchScene(lobby);
        awaitAnswers();
    }
    void choose(std::string_view shown) {
        // Takes the key of a text as well as plain words or a picture's name: a known key is
        // replaced by its text first.
        tap(findText(shown) ? std::string_view(text(shown)) : shown);
        awaitAnswers(2);
    }
    void confirmInVain(const char* hint) {
        choose("TXT_LOGIN_UPDATE_CONFIRM");
        EXPECT_TRUE(find(text(hint)));
        // Four seconds pass, so that the next hint is not mistaken for this one.
        engine().runUnseen(4, 0.1f);
    }
    static int sceneNumber() { return SceneSwitchSetManage::shared().currentScene(); }

    static Fields room(int id, RoomType type = RoomType::matchedArena) {
        return ServerRoom{.id = id, .type = type, .name = fmt::format("Room {}", id), .map = 1}.entry();
    }
    static Fields rooms(int count) {
        Fields all{};
        for (int id = 1; id <= count; ++id) all += room(id);
        return all;
    }
    static Point onlineRow(int row) { return {150, 593 - 60.0f * static_cast<float>(row)}; }

    // Type and page of the last request for the arena's list.
    std::pair<int, int> askedPage() {
        // Reading moves on through the request, hence the copy; the braces guarantee that the type
        // is read before the page.
        Request last = received(65).back();
        return {last.readByte(), last.readByte()};
    }
};

TEST_F(ArenaTest, PagesAreTurnedByTheServerAndBeginAgainAfterAnEmptyOne) {
    open();
    choose(kPrevious);
    EXPECT_EQ(received(65).size(), 1u);
    choose(kNext);
    EXPECT_EQ(askedPage(), std::pair(2, 2));
    ASSERT_TRUE(find("Crater makers"));

    // The empty answer to page 3 leaves the rooms of page 2 on show, and the next step starts over
    // at page 1.
    server().answerOnce(65, {64, i8(0)});
    choose(kNext);
    EXPECT_TRUE(find("Crater makers"));
    choose(kNext);
    EXPECT_EQ(askedPage(), std::pair(2, 1));

    const auto asked = received(65).size();
    // In these twenty seconds the lobby renews its rooms three times and its players once, without
    // a tap.
    engine().runUnseen(20.1f, 0.1f);
    EXPECT_EQ(received(65).size(), asked + 3);
    EXPECT_EQ(received(104).size(), 2u);
}

TEST_F(ArenaTest, OnlyRoomsOfTheChosenModeShowEachOnce) {
    server().answer(65, {64, i8(5), room(1, RoomType::betting), room(2), room(3, RoomType::freeArena),
                         room(3, RoomType::freeArena), room(4, RoomType::freeArena)});
    open();
    const Rect firstPlace = find("Room 2")->windowBox();
    EXPECT_FALSE(find("Room 1") || find("Room 3"));

    choose(kNext);
    choose("TXT_MENU_ZIYOUMO");
    EXPECT_EQ(askedPage(), std::pair(1, 1)) << "each mode begins at its first page";
    EXPECT_FALSE(find("Room 2"));
    EXPECT_EQ(find("Room 3")->windowBox().centre(), firstPlace.centre());
    // Room 4 sits 467 to the right, in the second place, so the repeated room 3 has taken none.
    EXPECT_EQ(find("Room 4")->windowBox().centre(), (firstPlace.centre() + Point{467, 0}));

    // On the first page an empty list does clear the rooms, unlike the empty answer to a turned
    // page in the test above.
    receive(Reply{64, i8(0)});
    EXPECT_FALSE(find("Room 3")) << "there are none any more";
}

TEST_F(ArenaTest, ALockedRoomAsksOnceForItsPasswordAndAFightingOneTakesNoTap) {
    open();
    choose("No pets, please");
    EXPECT_TRUE(received(34).empty());

    // Two quick taps must open a single popup: one touch on back is enough to be rid of it.
    tap("Skylarks only");
    choose("Skylarks only");
    choose("btn_back_normal_nor.png");
    EXPECT_FALSE(find("txt_input_psw.png"));

    choose("Skylarks only");
    confirmInVain("TXT_MENU_ROOMPWD_INPUTTIP");
    EXPECT_TRUE(received(166).empty());
    tap(kOnlyPassword);
    type("1234\n");
    choose("TXT_LOGIN_UPDATE_CONFIRM");
    EXPECT_EQ(sceneNumber(), 13);
    EXPECT_EQ(GameRoom::shared().roomId, 7);
}

TEST_F(ArenaTest, TheSearchSendsDigitsAndOnlyATickedPassword) {
    server().answer(166, Reply{5018, "There is no such room."});
    open();
    for (const bool isTicked : {false, true}) {
        choose("TXT_MENU_SEARCH");
        tap(kSearchNumber);
        type("ab\n");
        confirmInVain("TXT_CHAT_INPUT_ERROR");
        tap(kSearchNumber);
        // The letter is dropped and the field is full after three digits: 0, 0 and 7 remain, which
        // is 7, and the 9 finds no room.
        for (const char* key : {"0", "x", "0", "7", "9", "\n"}) type(key);
        if (isTicked) {
            tap("checkbox_uncheck.png");
            confirmInVain("TXT_CHAT_INPUT_ERROR");
        }
        tap(kSearchPassword);
        type("key\n");
        choose("TXT_LOGIN_UPDATE_CONFIRM");

        ASSERT_EQ(received(166).size(), isTicked ? 2u : 1u);
        Request sent = received(166).back();
        EXPECT_EQ(sent.readShort(), 7);
        EXPECT_EQ(sent.readString(), isTicked ? "key" : "");
        run(4);  // until the refusal has been read
    }
}

TEST_F(ArenaTest, ABettingRoomIsCreatedWithItsStakeAndNeverANegativeOne) {
    open();
    choose("TXT_GAMEMODE_SAVOR_DANTIAOMOSHI");
    EXPECT_FALSE(find(text("TXT_MENU_KSUJIA")));
    choose(kCreate);
    server().answerOnce(32, Reply{5018, "Not now."});
    post("BettingInputFinishNotify", box(-5));
    run(4);
    choose("TXT_LOGIN_UPDATE_CONFIRM");

    auto sent = received(32);
    ASSERT_EQ(sent.size(), 2u);
    for (std::size_t i = 0; i < 2; ++i) {
        EXPECT_EQ(sent[i].readShort(), 6);
        // The notified stake of -5 goes out as 0; the second request, made with the button,
        // carries 100.
        EXPECT_EQ(sent[i].readInt(), i == 0 ? 0 : 100);
    }
    EXPECT_EQ(sceneNumber(), 13);
}

TEST_F(ArenaTest, TheLobbyIsLeftOnlyForItsOwnWaysOutAndWithAWholeRoomHead) {
    // Scene 2 is the arena itself. The flag 0 stops the switch to 1, while 6 and 13 are registered
    // scenes but no ways out of here. The 33 breaks off after one byte. Only 113 leads away, to
    // scene 3.
    for (const auto& [reply, scene] : {std::pair{Reply{23, i8(0), i16(1)}, 2},
                                       {Reply{23, i8(1), i16(6)}, 2},
                                       {Reply{23, i8(1), i16(13)}, 2},
                                       {Reply{33, i8(0)}, 2},
                                       {Reply{23, i8(1), i16(113)}, 3}}) {
        tolerate("packet 33");
        open();
        receive(reply);
        EXPECT_EQ(sceneNumber(), scene);
    }
    open();
    post("event_key_back_clicked");
    awaitAnswers();
    EXPECT_EQ(sceneNumber(), 1);
}

TEST_F(ArenaTest, PullingThePlayersPastTheirEndLoadsMoreAndKeepsThePlace) {
    open();
    drag(onlineRow(7), onlineRow(0));
    ASSERT_EQ(received(104).size(), 2u);
    EXPECT_EQ(received(104).back().readShort(), 10);
    run(1);

    tap(onlineRow(0));
    // The list may come to rest a little higher or lower, so any player from 2002 to 2007 will do,
    // but not one from its start.
    const int shown = FriendControl::shared().getSelectedProson().value().playerId;
    EXPECT_GT(shown, 2001);
    EXPECT_LT(shown, 2008);
}

TEST_F(ArenaTest, TheGuidesFriendStandsAboveThePlayersUntilTheGuideEnds) {
    server().player.level = 5;
    logIn();
    GuideManage::shared().setTaskStatus(8);
    open();
    GuideManage::shared().hideArrow();
    tap(onlineRow(2));
    // With the friend on top, row 2 holds 2001; once the friend is gone the rows move up and it
    // holds 2002.
    EXPECT_EQ(FriendControl::shared().getSelectedProson().value().playerId, 2001);
    tap(Point{900, 60});

    ownPlayer().level = 11;
    post(GuideManage::kStateUpdated, box(std::string(GuideManage::kGuideEnd)));
    tap(onlineRow(2));
    EXPECT_EQ(FriendControl::shared().getSelectedProson().value().playerId, 2002);
}

TEST_F(ArenaTest, TheGuildWarCutsItsOwnPagesAndKeepsItsRoomsWhenTheWarEnds) {
    ownPlayer().guildId = 7;
    server().answer(8705, {8703, i8(1), 5000, i16(9), rooms(9)});
    open(kGuildWarScene);
    EXPECT_TRUE(find(fill(text("TXT_UNION_GUILD_FIGFTING"), {{"/s", Utils::localTimeWithGMT_DateAndTime(5000)}})));
    EXPECT_TRUE(find("Room 8") && !find("Room 9"));
    // The nine rooms are cut into a page of eight and a page of one, and paging goes round in a
    // circle.
    for (const char* shown : {"Room 9", "Room 1", "Room 9"}) {
        choose(kNext);
        EXPECT_TRUE(find(shown));
    }

    // This state comes without a room count, so the rooms stay and the first page is shown again;
    // the arena's list 64 is ignored here. The count of 0 in the later reply does empty the list.
    receive({Reply{8703, i8(2), 5000}, Reply{64, i8(1), room(77)}});
    EXPECT_TRUE(find("Room 1") && !find("Room 77"));
    receive(Reply{8703, i8(6), 5000, i16(0)});
    EXPECT_FALSE(find("Room 1"));
}

TEST_F(ArenaTest, AGuildWarRoomNeedsAGuildAndARunningWar) {
    const struct {
        int guild, state;
        const char* hint;
    } cases[] = {{0, 1, "TXT_UNION_NOT_EXIST_UNION"},
                 {7, 7, "TXT_UNION_GUILD_FIGHT_LUNKONG"},
                 {7, 3, "TXT_UNION_GUILD_FIGHT_START_NOT"},
                 {7, 6, nullptr}};
    // The order of the cases matters, as requests add up: the case without a guild comes first
    // because 8714 must not have been sent yet, and the one that creates a room comes last.
    // Without a guild the state is 50, whatever the server has ready.
    for (const auto& [guild, state, hint] : cases) {
        ownPlayer().guildId = guild;
        server().answer(8705, {8703, i8(state), 0, i16(0)});
        open(kGuildWarScene);
        EXPECT_EQ(static_cast<int>(UnionWarRoom::shared().warState), guild ? state : 50);
        EXPECT_EQ(received(8714).empty(), guild == 0);
        receive(Reply{214, i16(15)});
        choose(kCreate);
        EXPECT_EQ(received(32).empty(), hint != nullptr);
        EXPECT_TRUE(!hint || find(text(hint))) << hint;
    }
}

TEST_F(ArenaTest, ThePersonalWarLocksTheButtonsAndAsksForItsOwnState) {
    ownPlayer().guildId = 7;
    open(kGuildWarScene);
    receive(Reply{214, i16(16)});
    choose(kCreate);
    EXPECT_TRUE(received(32).empty());
    EXPECT_TRUE(find("txt_personalwar_rule.png"));

    // By now the lobby has asked again by itself, and the answer brings the state of the personal
    // war.
    engine().runUnseen(20.1f, 0.1f);
    awaitAnswers();
    EXPECT_TRUE(find(text("TXT_UNION_PERSONAL_WAR_READY")));
}

}  // namespace
}  // namespace game
