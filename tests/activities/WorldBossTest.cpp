/*
 * Checks how a player joins a world boss, returns to it after a defeat and sees its ranking.
 * Packet 9901 opens bosses and can bring up the window for a return, request 9902 asks for entry,
 * and 9903 answers it. The tests push the server's packets themselves and compare the bytes of the
 * last entry request, so they control when an entry is refused or stays unanswered.
 */
#include "activities/boss/WorldBossManager.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "tests/support/GameTest.h"
#include "tests/support/Popups.h"

namespace game {
namespace {

class WorldBossTest : public GameTest {
  protected:
    static constexpr const char *kClose = "ic_back_big_nor_2.png", *kAgree = "btn_popview_ok_nor.png";
    static constexpr Point kFreeStyle{476, 259};

    WorldBossTest() {
        CommonManage::shared().popupsAllowed = true;
        SceneSwitchSetManage::shared().setCurrentScene(kHallScene);
        // No reply comes by itself, so an entry stays pending until a test pushes 9903 or the wait
        // runs out. The checks on double taps and on closing the window depend on this.
        server().answer(9902, [](Request&) { return Replies(); });
    }

    static Reply openBoss(int sid, int reviveSeconds) { return {9901, i8(2), i8(99), i8(sid), i16(reviveSeconds)}; }
    std::string lastEntry() { return received(9902).empty() ? "" : received(9902).back().body; }
    static std::string entry(int boss, int style) { return Fields{i8(boss), i8(style)}.bytes; }
};

TEST_F(WorldBossTest, JoinEntersTheBossOfItsRowWhenTheLevelAllowsIt) {
    receive(Reply{9901, i8(2), i8(2), i8(5), i16(0)});
    WorldBossManager::shared().showEntranceView();
    tap(Point{825, 311});
    run(0.1f);
    EXPECT_TRUE(find("You need level 30 for this."));
    run(5);
    tap(Point{825, 176});  // this boss is not open
    EXPECT_EQ(lastEntry(), "");

    tap(Point{825, 446});
    // The second tap comes while the first entry is pending and must not send another. The room is
    // already set for the boss at this point, and the refusal below has to undo that.
    tap(Point{825, 446});
    EXPECT_EQ(received(9902).size(), 1u);
    EXPECT_EQ(lastEntry(), entry(2, 0));
    EXPECT_EQ(GameRoom::shared().mapId, 2);
    EXPECT_EQ(GameRoom::shared().roomType, RoomType::stage);
    receive(Reply{9903, i8(0)});
    EXPECT_EQ(GameRoom::shared().mapId, -1);
    run(0.3f);

    for (const std::size_t requests : {2u, 3u}) {  // after the refusal, and after no answer
        tap(Point{825, 446});
        EXPECT_EQ(received(9902).size(), requests);
        run(15.5f);
    }
}

TEST_F(WorldBossTest, TheFreeReturnWaitsForItsTimeWhichAlsoPassesInTheBackground) {
    CommonManage::shared().popupsAllowed = false;
    // Both packets arrive while popups are forbidden. The offer is kept for later, and the two
    // must end up as one window.
    receive({openBoss(2, 90), openBoss(2, 90)});
    EXPECT_EQ(popupCount(), 0u);
    CommonManage::shared().popupsAllowed = true;
    run(0.8f);
    EXPECT_EQ(popupCount(), 1u);
    EXPECT_TRUE(find(text("TXT_GAMEMODE_FUHUO") + "00:01:29"));
    tap(kFreeStyle);
    EXPECT_EQ(lastEntry(), "");

    // The clock jumps without any frames being run, as it does for a game in the background. The
    // countdown must therefore follow the clock and not add up frame times.
    Clock::advance(90);
    run(0.6f);
    tap(kFreeStyle);
    EXPECT_EQ(lastEntry(), entry(2, 0));
}

TEST_F(WorldBossTest, ElsewhereNobodyIsOfferedAReturnThatOnlyTheHallCanBegin) {
    SceneSwitchSetManage::shared().setCurrentScene(kArenaScene);
    receive(openBoss(2, 90));
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(WorldBossTest, ARefusedOrUnansweredReturnLeavesAWindowThatCloses) {
    receive(openBoss(2, 90));
    tap("btn_relive_strong.png");
    tap(kAgree);
    EXPECT_EQ(lastEntry(), entry(2, 2));
    // The entry is still unanswered, so the close button has no effect yet.
    tap(kClose);
    EXPECT_EQ(popupCount(), 1u);

    receive(Reply{9903, i8(0)});
    run(0.3f);
    tap(kFreeStyle);
    tap("btn_relive_now.png");
    tap(kAgree);
    // Two requests in total: the strong return and this one. The tap on the free return before it
    // sent nothing, since its 90 seconds have not passed.
    EXPECT_EQ(received(9902).size(), 2u);
    EXPECT_EQ(lastEntry(), entry(2, 1));
    run(15.5f);
    tap(kClose);
    EXPECT_EQ(popupCount(), 0u);

    receive(openBoss(5, 90));  // the player's level is too low for this boss
    tap("btn_relive_now.png");
    tap(kAgree);
    run(5);
    tap(kClose);
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(WorldBossTest, ASecondRankingTakesThePlaceOfTheFirstInTheOpenWindow) {
    const Fields minh{1, 2001, "Minh", 900}, own{77, 1001, "Lan", 123};
    receive(Reply{9905, i8(1), i8(2), 1, minh, own, Fields{2, 2002, "Bao", 5}});
    for (const char* shown : {"Minh", "900", "77", "123", "King Cap", "Bao"}) EXPECT_TRUE(find(shown)) << shown;

    tolerate("packet 9905");  // the next ranking is cut off
    // The packet announces 0x7fffffff rows but ends inside the second. The complete row of Hoa is
    // still shown, and nothing of the first ranking may remain, the own row included.
    receive(Reply{9905, i8(0), i8(2), 0x7fffffff, Fields{1, 2003, "Hoa", 800}, 2});
    EXPECT_EQ(popupCount(), 1u);
    EXPECT_TRUE(find("Hoa"));
    for (const char* gone : {"Minh", "77", "Bao"}) EXPECT_FALSE(find(gone)) << gone;
}

}  // namespace
}  // namespace game
