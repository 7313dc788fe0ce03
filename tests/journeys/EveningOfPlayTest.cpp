/*
 * Plays whole evenings from the login through rooms and fights back to the hall, with a bot that
 * shoots for the player. The helpers of the fixture each cover one stretch of the way and expect
 * to start in the scene where the one before has ended. A fight must be seen to its end before a
 * card is drawn, and the card comes before the return to the room. Each journey adds its own way
 * in and checks the reward or scene that follows.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "battle/field/MapView.h"
#include "core/scenes/SceneNumbers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/battle/Match.h"
#include "sandbox/server/hall/ServerStages.h"
#include "tests/battle/FightBot.h"
#include "tests/journeys/PlayTest.h"

namespace game {
namespace {

class EveningOfPlayTest : public FightBot<PlayTest> {
  protected:
    // A player who hasn't arrived yet counts as not ready, so this can be asked repeatedly while
    // he is awaited.
    static bool isReady(int uid) {
        const Player* player = PlayerManage::shared().getPlayer(uid);
        return player && player->readyState == 1;
    }

    // Its assertions only leave this function, so callers wrap it in ASSERT_NO_FATAL_FAILURE to
    // stop as well.
    void fightToTheEnd() {
        ASSERT_TRUE(reaches(kFightScene));
        for (int steps = 0; fight(); ++steps) {
            // The limit turns a fight that never ends into a failure instead of an endless loop.
            ASSERT_LT(steps, 50000) << "the fight stalls";
            if (isOwnTurn()) {
                shoot(Match::latest()->arena());
                // Time runs on until the turn has passed; otherwise the next round of the loop
                // would shoot again in the same turn.
                tickUntil([&] { return !isOwnTurn(); });
            } else {
                tick();
            }
        }
        // The fight is gone from the client, and the server's match must be over as well.
        EXPECT_EQ(Match::latest()->waitsFor(), Match::Wait::over);
        EXPECT_EQ(Match::latest()->surplusCompletions(), 0);
    }

    void drawRewardCard() {
        constexpr Point kMiddleCard{770, 350};
        // Counted beforehand, because earlier fights of the same test have left their picks in the
        // record.
        const auto picks = gameServer().received(85).size();
        // The tap is repeated until the server has received a new pick, as a single one could come
        // before the cards can be chosen.
        EXPECT_TRUE(holdsWithin(15, [&] {
            tap(viewToWindow(kMiddleCard));
            settle();
            return gameServer().received(85).size() > picks;
        }));
    }

    void winAndGoBackToTheStages() {
        tap("txt_start_nor.png");
        ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
        // A lost fight would end the journey here, before the steps that need the victory.
        ASSERT_TRUE(Match::latest()->isWon());
        drawRewardCard();
        ASSERT_TRUE(reaches(kRoomScene));
        tap(kBack);
        ASSERT_TRUE(reaches(3));
    }

    // Goes back one scene at a time, from 2 to 1 to 0, and waits for each before the next tap.
    // Popups must be gone before the back key, so that it asks about the logout and doesn't meet
    // one of them.
    void goBackToTheHallAndLogOut() {
        tap(kBack);
        ASSERT_TRUE(reaches(2));
        await("Quick duel");
        tap(kBack);
        ASSERT_TRUE(reaches(1));
        await(kTown);
        awaitPopups(0);
        engine().pressBackKey();
        tap(kOk);
        ASSERT_TRUE(reaches(0));
    }
};

// The player first opens a room and the server finds opponents; then he is a guest in a room with free teams.
TEST_F(EveningOfPlayTest, FromTheLogosThroughAWholeFightToTheLogoutAndAllOfItAgain) {
    constexpr int kRoom = kRoomScene;
    // The second round logs in again in the same process, so it also shows that the first logout
    // left nothing that hinders a new game.
    for (const bool isHost : {true, false}) {
        SCOPED_TRACE(isHost ? "as host" : "as guest");
        logIn();
        tapHouse(House::arena);
        await("Quick duel");
        if (!isHost) {
            tap(text("TXT_MENU_ZIYOUMO"));
            await("Crater makers");
        }
        // The second tap comes before the room is reached and must do no harm.
        for (int impatiently = 0; impatiently < 2; ++impatiently)
            tap(isHost ? "btn_create_team_nor.png" : "Crater makers");
        ASSERT_TRUE(reaches(kRoom));
        // Only the host waits here: his opponent must be ready and the waiting packets handled
        // before he starts. A guest passes at once.
        ASSERT_TRUE(!isHost || holdsWithin(10, [] { return isReady(2001) && !NetWork::shared().hasWaitingPackets(); }));
        tap(isHost ? "txt_start_nor.png" : "txt_ready_nor.png");

        ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
        drawRewardCard();
        ASSERT_TRUE(reaches(kRoom));
        // The client's gold must match the server's after the fight.
        EXPECT_EQ(ownPlayer().gold.amount, gameServer().player.gold);
        EXPECT_TRUE(!isHost || holdsWithin(10, [] { return isReady(2001); })) << "for the next fight";
        ASSERT_NO_FATAL_FAILURE(goBackToTheHallAndLogOut());
    }
}

TEST_F(EveningOfPlayTest, AMonsterStageIsWonFromTheHallAndTheTasksAwardClaimed) {
    constexpr int kRoom = kRoomScene, kOneMoreStage = 401;
    logIn();
    tapHouse(House::stages);
    await("task_map.jpg");
    tap("ic_task_map_1_nor.png");
    await("Need one more");
    tap("btn_task_lobby_create_team.png");
    ASSERT_TRUE(reaches(kRoom));
    ASSERT_TRUE(holdsWithin(10, [] { return isReady(2002); }));
    ASSERT_NO_FATAL_FAILURE(winAndGoBackToTheStages());
    await("Need one more");
    tap(kBack);

    // Read after the stage is won, so that only the task's award can raise it.
    const int medals = ownPlayer().medals.amount;
    tapMenu(EMenuType::task);
    await("TXT_TASK_QUEST_401");
    tap(text("TXT_TASK_QUEST_401"));
    tap("btn_receiveaward_nor.png");
    EXPECT_TRUE(holdsWithin(5, [=] { return ownPlayer().medals.amount > medals; }));
    // The first request for an award must name the very task that was tapped.
    EXPECT_EQ(gameServer().received(7503).at(0).readInt(), kOneMoreStage);
}

TEST_F(EveningOfPlayTest, AFloorOfTheTowerIsWonAndThenAnInvitationToAStageFollowed) {
    constexpr int kRoom = kRoomScene;
    // Waits up to five seconds for the floor's label, built from the translated text with the
    // number in place of /d.
    const auto showsFloor = [this](int floor) {
        return holdsWithin(5, [&] { return find(fill(text("TXT_MENU_FLOOR_NUM"), {{"/d", floor}})) != nullptr; });
    };
    logIn();
    tapHouse(House::stages);
    await("task_map.jpg");
    tap("ic_task_map_5_nor.png");
    ASSERT_TRUE(showsFloor(4));
    tap("txt_enter_tower_nor.png");
    ASSERT_TRUE(reaches(kRoom));
    ASSERT_NO_FATAL_FAILURE(winAndGoBackToTheStages());
    // The victory on floor 4 has opened floor 5.
    EXPECT_TRUE(showsFloor(5));

    const ServerRoom& room = sampleStageRooms().front();
    // The invitation names a room that the server really has, so accepting it can lead there. The
    // casts i8 and i16 set the width of each field in the packet.
    gameServer().push({148, room.owner, "Bao", i8(0), i8(2), i8(1), 99, i16(room.map), i16(room.id), "Come!"});
    await("btn_accept_nor.png");
    tap("btn_accept_nor.png");
    ASSERT_TRUE(reaches(kRoom));
    tap("txt_ready_nor.png");
    EXPECT_TRUE(reaches(kFightScene));
}

TEST_F(EveningOfPlayTest, ThroughAFightOfTheSoloCupAndBack) {
    logIn();
    scrollToAndTap("icon_pvprank01.png");
    await("Lighthouse");
    tap("btn_start_qualifying.png");
    ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
    ASSERT_TRUE(reaches(30));
    await("Lighthouse");
    tap(kBack);
    EXPECT_TRUE(reaches(1));
}

TEST_F(EveningOfPlayTest, ACorpsIsFormedFightsInItsCupAndComesBack) {
    constexpr int kRoom = kRoomScene, kCup = 32;
    // Without a mate at the start, the player has to form the corps himself.
    gameServer().player.teamMate = 0;
    logIn();
    scrollToAndTap("icon_rank_battle_entrance01.png");
    tap("game_hall_pvp_solorank02.png");
    await("Lighthouse");
    tap("btn_p2vp_create_team.png");
    await("ic_invite_nor.png");
    tap("ic_invite_nor.png");
    tap(Point{640, 390});
    type("owls\n");
    tap("sr_ok_btn_nor.png");
    // Both are awaited together, the button and the name, which was typed in small letters and is
    // shown in capitals. Only then does the second tap confirm it.
    ASSERT_TRUE(holdsWithin(10, [this] { return find("sr_ok_btn_nor.png") && find("OWLS"); }));
    tap("sr_ok_btn_nor.png");
    tap("btn_back_normal_nor.png");

    tap("btn_start_qualifying.png");
    ASSERT_TRUE(reaches(kRoom));
    // The mate's number is read at each try, as it was 0 before the corps was formed.
    ASSERT_TRUE(holdsWithin(5, [this] { return isReady(gameServer().player.teamMate); }));
    tap("txt_start_nor.png");
    ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
    ASSERT_TRUE(reaches(kRoom));
    tap(kBack);
    ASSERT_TRUE(reaches(kCup));
    await("Lighthouse");
    tap(kBack);
    EXPECT_TRUE(reaches(1));
}

TEST_F(EveningOfPlayTest, TheWorldBossIsFoughtFromTheHallAndHisRankingShownThere) {
    const auto boxes = [] { return PackManage::shared().findPropCount(sample::kRoyalBox, PackType::items); };
    logIn();
    // Taken before the fight, so that the boss's reward shows as exactly one box more.
    const int before = boxes();
    scrollToAndTap("icon_worldboss01.png");
    await("btn_attend.png");
    tap(Point{825, 446});  // the first boss's button

    ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
    ASSERT_TRUE(Match::latest()->isWon());
    ASSERT_TRUE(reaches(kHallScene));
    await("title_world_boss.png");
    EXPECT_TRUE(holdsWithin(5, [&] { return boxes() == before + 1; }));
    // The fight has been used up, so the hall no longer offers the boss.
    EXPECT_FALSE(find("icon_worldboss01.png"));
}

TEST_F(EveningOfPlayTest, TheTreasureIsRepairedAndTakenAndItsShopSells) {
    const auto stones = [] { return PackManage::shared().findPropCount(sample::kPerfectStrongStone, PackType::items); };
    // Set before the login, so that the player enters the game as a member of a guild.
    gameServer().player.guild = 1;
    logIn();
    const int before = stones();
    for (const char* button :
         {"icon_crown01.png", "treasure_btn_start_repair.png", "treasure_btn_complete_immediately_nor.png", kOk}) {
        scrollToAndTap(button);
    }
    await("treasure_btn_start_fight.png");
    // A popup left from the repair could take the tap meant for the fight.
    awaitPopups(0);
    tap("treasure_btn_start_fight.png");

    ASSERT_NO_FATAL_FAILURE(fightToTheEnd());
    await("treasure_btn_buy_nor.png");
    tap(Point{542, 415});  // under the first offer
    tap(text("TXT_LOGIN_UPDATE_CONFIRM"));
    // The purchase must add exactly one stone to those counted after the login.
    EXPECT_TRUE(holdsWithin(5, [&] { return stones() == before + 1; }));
    awaitPopups(0);
    tap(kBack);
    EXPECT_TRUE(reaches(kHallScene));
}

}  // namespace
}  // namespace game
