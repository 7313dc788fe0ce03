/*
 * Plays the two cup screens through taps, drags and server replies, then checks which requests
 * leave the client and which scene is current. The fixture registers the real controls for the
 * solo and corps scenes but plain layers for scenes 1 and 7, so a test can see that a switch
 * happened without building what lies behind it. The helpers act and then wait, so a check after
 * them sees the answers already handled. A test that needs a reply late, missing or out of order
 * first tells the server to ignore the request and then sends its own.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/cups/Pvp2v2RankingView.h"
#include "hall/rankings/RankingParts.h"
#include "hall/town/RankBattleEntrance.h"
#include "tests/support/GameTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class CupsTest : public GameTest {
  protected:
    static constexpr int kSolo = kSoloCupScene, kCorps = kTeamCupScene;
    static constexpr const char *kStart = "btn_start_qualifying.png", *kCancel = "btn_cancel_qualifying.png";

    CupsTest() {
        auto& switcher = SceneSwitchSetManage::shared();
        switcher.registerScene<PersonalQualifyingControl>(kSolo);
        switcher.registerScene<Pvp2v2RankingView>(kCorps);
        for (const int other : {1, 7}) switcher.registerScene<Layer>(other);
        Pvp2v2NetworkHander::shared();
    }
    void open(int number) {
        SceneSwitchSetManage::shared().switchScene(number);
        awaitAll();
    }
    void awaitAll() { awaitAnswers(30); }
    void choose(std::string_view shown) {
        tap(shown);
        awaitAll();
    }
};

TEST_F(CupsTest, EachCupOpensAtItsOwnLevel) {
    // Request 22 goes unanswered, so the entrance stays on screen for the second button.
    server().ignore(22);
    open(1);
    make<RankBattleEntrance>()->show();
    for (const auto& [button, level, cup] :
         {std::tuple("game_hall_pvp_solorank01.png", 15, kSolo), {"game_hall_pvp_solorank02.png", 18, kCorps}}) {
        // Both passes share one request log. Without this the second cup would still find the
        // first one's request 22.
        server().forgetRequests();
        // One level short must send nothing. For the solo cup that is a tap at 14 with no request,
        // then one at 15 with a single request naming the scene.
        ownPlayer().level = level - 1;
        tap(button);
        EXPECT_TRUE(received(22).empty());
        run(3);  // until the hint has gone
        ownPlayer().level = level;
        tap(button);
        run(3);
        ASSERT_EQ(received(22).size(), 1u);
        EXPECT_EQ(received(22).back().readShort(), cup);
    }
}

TEST_F(CupsTest, AMatchFoundWhileThePlayerCancelsIsFoughtAndLeavesNothingBehind) {
    server().answer(11000, {11001, i8(1)});
    // The cancel request gets no answer of its own, which holds the screen in the cancelling state
    // until the test speaks.
    server().ignore(11002);
    open(kSolo);
    choose(kStart);
    choose("ic_back_big_nor.png");
    EXPECT_TRUE(received(22).empty());
    choose(kCancel);
    EXPECT_TRUE(find(kCancel)) << "until the server agrees";
    // The match arrives first, and then a refused cancel, an agreed cancel and a search reply.
    // None of the later three may undo the switch to scene 7.
    receive({Reply{49, i8(1)}, Reply{11003, i8(0)}, Reply{11003, i8(1)}, Reply{11001, i8(1)}});
    EXPECT_EQ(SceneSwitchSetManage::shared().currentScene(), 7);

    open(kSolo);
    // While searching, this button sent no request 22. That it now leads to scene 1 shows that the
    // search state did not survive the fight.
    choose("ic_back_big_nor.png");
    EXPECT_EQ(SceneSwitchSetManage::shared().currentScene(), 1);
}

TEST_F(CupsTest, TheLastRowAsksForTheNextPageOnceHoweverOftenItShows) {
    open(kSolo);
    server().ignore(11004);
    // Opening the cup has already fetched some pages, so the count starts from there. From here
    // on, the next page is asked for but never comes.
    const auto before = received(11004).size();
    // Each round pulls the list three times towards its end and once back, so the last row comes
    // into view again while its request is still open.
    for (int i = 0; i < 3; ++i) {
        for (int pull = 0; pull < 2; ++pull) drag({300, 170}, {300, 540});
        drag({300, 170}, {300, 540});
        drag({300, 540}, {300, 170});
    }
    ASSERT_EQ(received(11004).size(), before + 1);
    // The offset is ten rows for each request already made: after one earlier request the next
    // asks from 10.
    EXPECT_EQ(received(11004).back().readInt(), 10 * static_cast<int>(before));
}

TEST_F(CupsTest, AMaskedPlayerShowsStarsAndACardThatNeverComesIsGivenUp) {
    open(kSolo);
    EXPECT_TRUE(find("75.51%"));
    choose(maskedName());
    EXPECT_TRUE(find("***"));
    // Set only after the first card has been shown, so just the player's own card stays
    // unanswered.
    server().ignore(11013);
    choose("btn_my_info.png");
    EXPECT_FALSE(LoadingPopView::isLoading());
    awaitAnswers(72);
    EXPECT_TRUE(find(text("TXT_UNION_GERENPAIWEI_5")));
}

TEST_F(CupsTest, ACorpsRowAsksForWhatMayBeSeenOfIt) {
    open(kCorps);
    choose(maskedName());
    EXPECT_FALSE(find("btn_detail.png"));
    EXPECT_TRUE(received(11040).empty());
    choose("btn_myteam_info.png");
    EXPECT_EQ(received(11038).size(), 2u);
    EXPECT_TRUE(find("btn_detail.png"));

    choose("Two Comets");
    // The leading 8 is the same number that request 11029 carries after its zero byte, so both
    // requests must be about the tapped row.
    const Fields asked{8, "Two Comets", 7008, "An", 7511, "Bao", 2, "Lighthouse"};
    EXPECT_EQ(received(11040).at(0).body, asked.bytes);
    EXPECT_EQ(received(11029).back().body, Fields({i8(0), 8}).bytes);
}

TEST_F(CupsTest, ARepeatedRankReplacesItsRowWhateverTheCountSays) {
    const auto row = [](const char* name) { return Fields{1, 1, "Harbour", 5, name, 21, "A", 22, "B", 100, 0}; };
    // The count claims 1073741824 rows while two follow. Reading has to end with the data, and as
    // both rows carry the same rank, the later one takes the place of the earlier.
    server().answer(11025, {11026, i8(1), 0, 1, 1 << 30, row("Earlier"), row("Later")});
    open(kCorps);
    EXPECT_FALSE(find("Earlier"));
    EXPECT_TRUE(find("Later"));
}

TEST_F(CupsTest, AnInvitationIsAnsweredByEitherButtonAndDroppedInAFight) {
    const Reply invitation{11021, 2001, "Bao", "OWLS"};
    open(1);
    for (const auto& [button, accepts] : {std::pair("btn_back_small_nor.png", 0), {"sr_ok_btn_nor.png", 1}}) {
        server().push(invitation);
        awaitAll();
        choose(button);
        // The answer echoes the id and both texts of the invitation behind the accept flag, 0 for
        // the first button and 1 for the second.
        EXPECT_EQ(received(11022).back().body, Fields({i8(accepts), 2001, "Bao", "OWLS"}).bytes);
    }
    open(7);
    server().push(invitation);
    awaitAll();
    EXPECT_FALSE(find("OWLS"));
}

}  // namespace
}  // namespace game
