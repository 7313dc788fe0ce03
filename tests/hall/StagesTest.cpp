/*
 * Plays the stage lobby against a scripted server, from the map through the hall of a stage into a
 * room. A test enters the lobby plainly or leaves a stage in PVEConfigManage first, which makes
 * the lobby open that stage's hall by itself. The hall of the crater lists rooms, page by page
 * with request 88, and sells entries; that of the tower shows the own record and a ranking, which
 * comes with request 189. By holding back, refusing or repeating answers the tests check what is
 * asked again and which buttons stay blocked meanwhile.
 */
#include <fmt/core.h>

#include "activities/missions/SpeedActionController.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "bag/details/PropDetailView.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/stages/GameTaskLobbyControll.h"
#include "sandbox/server/hall/ServerStages.h"
#include "session/guide/GuideManage.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class StagesTest : public GameTest {
  protected:
    static constexpr const char *kBack = "ic_back_big_nor.png", *kCreate = "btn_task_lobby_create_team.png";
    static constexpr const char *kOk = "btn_popview_ok_nor.png", *kRooms = "title_task_roomlist.png";
    // Two stages: the crater, which has every kind of difficulty, and the tower.
    static constexpr int kCrater = 3, kTower = 5;

    StagesTest() {
        auto& switcher = SceneSwitchSetManage::shared();
        switcher.registerScene<GameTaskLobbyControll>(kStageLobbyScene);
        // Bare layers are enough for the places around the lobby: 1 behind the back key, 6 in a
        // packet that must be ignored and 13 for a room.
        for (const int other : {1, 6, 13}) switcher.registerScene<Layer>(other);
    }

    void enterLobby() {
        SceneSwitchSetManage::shared().switchScene(kStageLobbyScene);
        awaitAnswers();
    }
    void openHall(int stage) {
        // Has to be set before the switch, since the lobby looks for it when it is entered.
        PVEConfigManage::shared().stageToOpen = stage;
        enterLobby();
    }
    // Takes the key of a text as well as a text or picture as it is shown: whatever is not a known
    // key is passed to tap unchanged.
    void choose(std::string_view shown) {
        tap(findText(shown) ? std::string_view(text(shown)) : shown);
        awaitAnswers(3);
    }
    void pullList() {
        // Drags upwards, as y grows towards the top, to pull the list beyond its last row.
        drag({900, 420}, {900, 715});
        awaitAnswers();
        run(0.6f);
    }
    static int sceneNumber() { return SceneSwitchSetManage::shared().currentScene(); }
    // The tabs stand 114 apart, so tab 4 is tapped at x = 607 + 456 = 1063.
    static Point tab(int index) { return {607 + 114 * static_cast<float>(index), 305}; }

    static Fields room(int id, bool isFighting = false) {
        return ServerRoom{
            .id = id, .type = RoomType::stage, .name = fmt::format("Room {}", id), .map = 999, .isFighting = isFighting}
            .entry();
    }
    // Stage and first row of the last request for rooms.
    std::pair<int, int> askedRooms() {
        Request last = received(88).back();
        // The braces make sure that the byte is read before the short. Arguments in parentheses
        // could be read in either order.
        return {last.readByte(), last.readShort()};
    }
};

TEST_F(StagesTest, TheMapIsDraggedUpToItsEdgesAndAStageOpensWhereverItStands) {
    enterLobby();
    drag({700, 200}, {1200, 600});
    // A shift by 500 and 400 would pull the map off the corner, so it stops at 0, 0. The finger
    // has crossed the map without opening a stage.
    EXPECT_EQ(find("task_map.jpg")->windowBox().origin(), (Point{0, 0}));
    EXPECT_EQ(popupCount(), 0u);
    drag({1200, 600}, {700, 200});
    choose("ic_task_map_6_nor.png");
    // The number in the picture's name is not that of the stage: picture 6 leads to stage 9.
    EXPECT_EQ(askedRooms(), std::pair(9, 0));
}

TEST_F(StagesTest, TheHallOpensAgainAfterARoomButNotAfterItsBackButtonOrTheTown) {
    openHall(kCrater);
    choose(kCreate);
    ASSERT_EQ(sceneNumber(), 13);
    enterLobby();
    ASSERT_TRUE(find(kRooms));

    // Neither a refusal nor a permission for scene 6 takes the player out of the lobby.
    receive({Reply{23, i8(0), i16(1)}, {23, i8(1), i16(6)}});
    EXPECT_EQ(sceneNumber(), 3);
    choose(kBack);
    // These packets find the hall already closed. They must not bring it back, now or on the next
    // visit.
    receive({Reply{33, sampleStageRooms().front().packetFor(sampleStageRooms().front().owner)},
             {64, i16(0), i8(0)},
             {195}});
    enterLobby();
    EXPECT_FALSE(find(kRooms));

    openHall(kCrater);
    // The back key leaves the whole lobby although the hall is open, and the hall is forgotten as
    // well.
    post("event_key_back_clicked");
    awaitAnswers();
    EXPECT_EQ(sceneNumber(), 1);
    enterLobby();
    EXPECT_FALSE(find(kRooms));
}

TEST_F(StagesTest, PullingAsksForOnePageAndARoomThatComesAgainMovesToTheEnd) {
    server().answerOnce(88, {64, i16(0), i8(2), room(1), room(2)});
    openHall(kCrater);
    server().ignore(88);
    pullList();
    pullList();
    // One request came from opening the hall and one from the first pull; the second pull finds
    // that one still unanswered.
    ASSERT_EQ(received(88).size(), 2u);
    EXPECT_EQ(askedRooms(), std::pair(kCrater, 2));

    // Room 1 is taken from its old place and put behind Room 2, which therefore stands higher,
    // with a larger y.
    receive(Reply{64, i16(2), i8(2), room(1), room(3, true)});
    EXPECT_GT(find("Room 2")->windowBox().y, find("Room 1")->windowBox().y);
    choose("Room 3");
    EXPECT_TRUE(find(text("TXT_CHAT_SYS_FIGHTR")));
    EXPECT_TRUE(received(34).empty());

    engine().runUnseen(20, 0.1f);
    ASSERT_EQ(received(88).size(), 3u);
    // The two pages held four entries but three different rooms, so the next page starts at row 3.
    EXPECT_EQ(askedRooms(), std::pair(kCrater, 3));
    // A page from row 0 starts the list afresh, and the rooms that it does not name are gone.
    receive(Reply{64, i16(0), i8(1), room(4)});
    EXPECT_TRUE(find("Room 4") && !find("Room 2"));
}

TEST_F(StagesTest, ALevelThatIsTooLowBarsTheButtonsButNotTheListedRooms) {
    openHall(kCrater);
    tap(tab(4));
    ASSERT_TRUE(find("22-32"));
    for (const char* button : {kCreate, "TXT_MENU_KSUJIA", "TXT_MENU_SEARCH"}) {
        choose(button);
        EXPECT_TRUE(find(fill(text("TXT_CHAT_LEVEL_NOT_ENOUGH"), {{"/s", 22}}))) << button;
        // Lets the hint disappear, so that the next button has to bring its own.
        engine().runUnseen(4, 0.1f);
    }
    EXPECT_TRUE(received(32).empty() && received(155).empty() && popupCount() == 1);

    // This listed room still asks for its password, although the tab's level bars the buttons
    // above.
    choose("Friends only");
    ASSERT_TRUE(find("txt_input_psw.png"));
    choose("btn_back_normal_nor.png");
    tap(tab(2));
    choose(kCreate);
    EXPECT_EQ(received(32).at(0).readShort(),
              PVEConfigManage::shared().getPveConfigWithPveIndex(kCrater, kHardStage, 0)->sId);
    EXPECT_EQ(GameRoom::shared().roomType, RoomType::stage);
}

TEST_F(StagesTest, ATabMakesARoomOfItsDifficultyThoughTheOneBeforeItHasSeveralLevels) {
    // The simple difficulty has two rows and the hard one a single row. Taking the second row for
    // the second tab would give 2, where the hard stage is 3.
    writeTable("PVEMap.bin", "sId|pveIndex|levelIndex|Simple|Hard", {"1|3|1|1|0", "2|3|1|1|0", "3|3|1|0|1"});
    // Drops the tables that may already be loaded, so that the next use reads the new one.
    PVEConfigManage::release();
    server().ignore(32);
    openHall(kCrater);
    choose("TXT_MENU_INSTANCE_HARD");
    choose(kCreate);
    EXPECT_EQ(received(32).at(0).readShort(), 3);
}

TEST_F(StagesTest, TheStoryUnfoldsAndARewardShowsItsDetails) {
    openHall(kCrater);
    choose("TXT_PVE_STAGE_CRATER_BRIEF");
    // The same field turns back to the brief with the second tap.
    choose("TXT_PVE_STAGE_CRATER_STORY");
    EXPECT_TRUE(find(text("TXT_PVE_STAGE_CRATER_BRIEF")));
    tap(Point{470, 125});  // an empty frame
    EXPECT_EQ(popupCount(), 1u);
    tap(Point{120, 125});
    EXPECT_TRUE(topPopup<PropDetailView>());
}

TEST_F(StagesTest, EntriesAreBoughtAtThePriceOfTheirModeOnceTheStagesCountsHaveCome) {
    constexpr Point kBuyForGuild{1218, 211};
    // Three numbers for each of three modes. The guild's come last: no more than 4 entries can be
    // bought, at 20 each.
    const Fields counts{i16(1), i16(9), i16(5), i16(2), i16(9), i16(7), i16(3), i16(4), i16(20)};
    // The first answer names another stage, so its counts must not open the purchase here.
    server().answer(13006, {13007, kCrater + 1, counts});
    openHall(kCrater);
    tap(kBuyForGuild);
    EXPECT_EQ(popupCount(), 1u);

    receive(Reply{13007, kCrater, counts});
    tap(kBuyForGuild);
    ASSERT_TRUE(find(text("TXT_PVE_GOUMAI_UNION")));
    choose(kOk);
    EXPECT_EQ(popupCount(), 2u) << "nothing to pay for";
    // The fifth tap changes nothing: the number stops at 4, and 4 times 20 gives 80.
    for (int i = 0; i < 5; ++i) tap("btn_add_small_nor.png");
    EXPECT_TRUE(find("80"));
    // The first tap only leads to a question, and the second one answers it.
    choose(kOk);
    choose(kOk);
    Request bought = received(13008).at(0);
    // The modes are counted from 0, so the guild's is 2.
    EXPECT_EQ((std::vector{bought.readInt(), bought.readByte(), bought.readShort()}), (std::vector{kCrater, 2, 4}));
    EXPECT_EQ(popupCount(), 1u);
}

TEST_F(StagesTest, EntriesAreNeverBoughtAtAPriceThatThePlayerHasNotRead) {
    constexpr Point kBuyForGuild{1218, 211};
    // The three plain ints fill the room of six shorts, the numbers of the other two modes.
    const auto offer = [](int price) { return Reply{13007, kCrater, 0, 0, 0, i16(3), i16(4), i16(price)}; };
    server().answer(13006, offer(20));
    server().ignore(13008);
    openHall(kCrater);
    tap(kBuyForGuild);
    tap("btn_add_small_nor.png");
    tap(kOk);
    // The new price comes while the question about the old one is open. The next tap must
    // therefore send nothing, and only the one after it buys.
    receive(offer(30));
    tap(kOk);
    EXPECT_TRUE(received(13008).empty());
    tap(kOk);
    EXPECT_EQ(received(13008).size(), 1u);
    EXPECT_EQ(popupCount(), 1u);

    // The purchase is unanswered, so the button stays blocked until new counts arrive. After a
    // while the hall asks for them by itself.
    tap(kBuyForGuild);
    EXPECT_EQ(popupCount(), 1u) << "the price may change";
    const auto asked = received(13006).size();
    run(15.5f);
    EXPECT_EQ(received(13006).size(), asked + 1) << "nobody knows what has been bought";
}

TEST_F(StagesTest, TheTowerShowsTheOwnRecordAndIsResetAndEntered) {
    openHall(kTower);
    const auto floor = [this](int number) { return find(fill(text("TXT_MENU_FLOOR_NUM"), {{"/d", number}})); };
    EXPECT_TRUE(floor(6) && floor(4) && find("17th"));
    for (const auto& [rank, shown] : {std::pair<int, std::string>{0, text("TXT_PVE_TOWER_RANK")}, {2, "2nd"}}) {
        // Rank 0 means that there is none yet, and a text takes its place.
        receive(Reply{192, i16(6), 0, i16(rank), i16(4), 3});
        EXPECT_TRUE(find(shown)) << rank;
    }
    server().answer(194, {195});
    choose("txt_reset_progress.png");
    // The reset moves the player from floor 4 back to 1, while the record of 6 stays.
    EXPECT_TRUE(floor(6) && floor(1) && !floor(4));

    engine().runUnseen(21, 0.1f);
    // The crater's hall asks for its rooms again after such a time, but the tower has none to
    // list.
    EXPECT_TRUE(received(88).empty());
    server().answerOnce(193, {23, i8(0)});
    choose("txt_enter_tower_nor.png");
    run(0.4f);
    choose("txt_enter_tower_nor.png");
    EXPECT_EQ(sceneNumber(), 13) << "a refusal leaves the button alive";
    EXPECT_EQ(GameRoom::shared().roomType, RoomType::tower);
}

TEST_F(StagesTest, TheRankingGrowsWhenPulledAndARowOpensItsPlayer) {
    const auto climber = [](int uid, const char* name) {
        return Fields{uid, name, i16(0), i8(0), 0, i16(8), 4567, i16(0)};
    };
    server().answerOnce(189, {190, i16(0), i8(1), climber(2001, "Ada")});
    openHall(kTower);
    // The 4567 counts hundredths of a percent and is shown cut to whole ones.
    EXPECT_TRUE(find("45%") && find("rank_no1.png"));
    server().answerOnce(189, {190, i16(1), i8(1), climber(2002, "Bo")});
    pullList();
    EXPECT_EQ(received(189).at(1).readShort(), 1);
    EXPECT_TRUE(find("Ada") && find("rank_no2.png"));
    choose("Bo");
    EXPECT_EQ(received(5008).at(0).readInt(), 2002);
    PopViewManager::shared().getCurPopView()->dismiss();

    server().answer(189, Reply{5018, "Not now."});
    pullList();
    run(4);
    pullList();
    // The four are the opening, the page with Bo, the refused pull and the one after it.
    EXPECT_EQ(received(189).size(), 4u) << "a refused page can be asked for again";
}

TEST_F(StagesTest, WhoComesForTheRaceFindsOneHallWithItsDifficultyChosenAndStamped) {
    const Reply opened{5213, 2, i8(1)}, closed{5213, 2, i8(0)};  // the second difficulty of the first stage
    receive(opened);
    SpeedActionController::shared().jumpToStage = true;
    openHall(kCrater);
    // Both the chosen stage and the race ask for a hall. Only one may open, and it is the race's
    // first stage, not the crater.
    EXPECT_EQ(popupCount(), 1u);
    EXPECT_TRUE(find("task_manifest_1.jpg") && find("5-15"));
    EXPECT_FALSE(SpeedActionController::shared().jumpToStage);

    // Opens the race a second time, because the stamps have to come back after they were taken
    // away.
    for (const bool isOpen : {true, false, true}) {
        receive(isOpen ? opened : closed);
        for (const char* stamp : {"time_limited.png", "time_limited_pass.png"})
            EXPECT_EQ(find(stamp) != nullptr, isOpen) << stamp;
    }
    choose(kBack);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(StagesTest, ExpeditionsAreOfferedFromLevelTenWhileThereAreSome) {
    constexpr const char* kExpedition = "game_hall_pvecall01.png";
    ownPlayer().lastLevel = 9;
    enterLobby();
    EXPECT_FALSE(find(kExpedition));

    ownPlayer().lastLevel = 10;
    enterLobby();
    choose(kExpedition);
    EXPECT_TRUE(find("btn_expeditionary_call_sel.png") && find("btn_main_nor.png"));
    // The list is now empty, and the entry disappears without a new visit.
    receive(Reply{7501, i16(0)});
    EXPECT_FALSE(find(kExpedition));
}

TEST_F(StagesTest, TheGuidesOpeningsLeadThroughTheFirstStageIntoARoom) {
    constexpr int kStageSequence = 3;
    ownPlayer().level = 3;
    auto& guide = GuideManage::shared();
    guide.setTaskStatus(kStageSequence);
    // This call uses up the step that belongs to the town, so that the lobby gets the next one.
    guide.getNextGuideLayer();  // the house in the town
    openHall(kCrater);
    EXPECT_FALSE(find(kRooms));
    for (const Point opening : {Point{940, 200}, {1105, 66}}) {
        run(1);
        tap(opening);  // sends the guide's figure away
        run(0.6f);
        tap(opening);
        awaitAnswers();
    }
    // The guide's first stage wins over the crater, which was asked for when the lobby was
    // entered.
    EXPECT_EQ(askedRooms(), std::pair(1, 0));
    EXPECT_EQ(sceneNumber(), 13);
}

}  // namespace
}  // namespace game
