/*
 * Plays the treasury view against a sandbox server and checks what the player sees and which
 * packets go out. A test enters in a chosen phase, replaces server answers or pushes state
 * replies, lets time run, then looks for pictures and counts requests by number. Request 22 is the
 * measure of leaving: the back button sends it when the view lets the player go.
 */
#include "activities/treasury/TreasureView.h"
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "engine/base/Clock.h"
#include "sandbox/server/activities/ServerTreasury.h"
#include "session/GameRoom.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class TreasuryTest : public GameTest {
  protected:
    static constexpr const char *kRepair = "treasure_btn_start_repair.png", *kAgree = "btn_popview_ok_nor.png",
                                *kFinish = "treasure_btn_complete_immediately_nor.png",
                                *kExpedition = "treasure_btn_expedition.png";

    void enter(TreasuryState phase) {
        server().answer(22, [](Request&) { return Reply{23, i8(0), i16(1)}; });
        openTreasury(server(), phase);
        scene().add(make<TreasureView>());
        awaitAnswers(5);
    }
    bool canLeave() {
        // Counts are compared because earlier successful calls leave their own request 22 in the
        // record. A true result means that the view has really asked to leave.
        const auto before = received(22).size();
        tap("ic_back_big_nor.png");
        return received(22).size() > before;
    }
};

TEST_F(TreasuryTest, EachPhaseHasItsButtonsAlsoForAnUnknownTreasure) {
    enter(TreasuryState::shopClosed);
    using enum TreasuryState;
    for (const int treasure : {1, 99}) {
        for (const TreasuryState phase : {repair, attack, shop, shopClosed}) {
            receive(treasuryStateReply(phase, -1, treasure));
            awaitAnswers();
            EXPECT_EQ(find(kRepair) != nullptr, phase == repair);
            EXPECT_EQ(find(kExpedition) && find("treasure_btn_rank.png"), phase == attack);
            EXPECT_EQ(find("treasure_btn_buy_nor.png") != nullptr, phase == shop);
            EXPECT_EQ(find("vip_item_sel.png") != nullptr, phase != repair);
        }
    }
}

TEST_F(TreasuryTest, TheCountdownRoundsUpFollowsTheClockAndAsksAgainAtItsEnd) {
    enter(TreasuryState::shop);
    receive(treasuryStateReply(TreasuryState::shop, 3662));
    // 3662 seconds are 61 minutes and 2 seconds, which round up to 62 minutes, hence "01" and
    // "02". After the jump of 70 seconds a little less than 60 minutes remain, which round up to
    // "01" and "00".
    run(1.1f);
    EXPECT_TRUE(find("01") && find("02"));
    Clock::advance(70);
    run(1.1f);
    EXPECT_TRUE(find("01") && find("00"));
    EXPECT_EQ(received(8720).size(), 1u);
    Clock::advance(3600);
    run(3);
    EXPECT_EQ(received(8720).size(), 2u);
}

TEST_F(TreasuryTest, ARepairKeepsThePlayerUntilItEndsHoweverItDoes) {
    enter(TreasuryState::repair);
    server().answerOnce(8724, {8725, i8(0), "No."});
    tap(kRepair);
    EXPECT_FALSE(canLeave());
    run(4);
    EXPECT_TRUE(canLeave()) << "refused";

    // An empty list of replies leaves the request open, so the player is held until the wait for
    // an answer runs out.
    server().answerOnce(8724, [](Request&) { return Replies(); });
    tap(kRepair);
    run(15.5f);
    EXPECT_TRUE(canLeave()) << "unanswered";

    // Both one-time answers are used up, so the sandbox's standing answer now starts a real
    // repair.
    tap(kRepair);
    run(0.6f);
    EXPECT_TRUE(find(kFinish) && find("5"));
    EXPECT_FALSE(canLeave());
    receive(treasuryStateReply(TreasuryState::shop, 60));
    awaitAnswers();
    EXPECT_TRUE(canLeave()) << "another phase";
}

TEST_F(TreasuryTest, ARunningRepairGoesOnFromWhereItIsAndIsAskedAboutAtItsEnd) {
    enter(TreasuryState::repair);
    // This standing answer reports no running repair, while the reply pushed below starts one.
    // When that repair ends and the view asks again, it gets this answer and goes back to the
    // start button and 0.00%.
    server().answer(8737, {8738, i8(0)});
    receive(Reply{8738, i8(1), 100, 104});
    run(0.6f);
    EXPECT_TRUE(find("95.00%"));
    EXPECT_EQ(received(8737).size(), 1u);
    run(2.5f);
    EXPECT_GT(received(8737).size(), 1u);
    EXPECT_TRUE(find(kRepair) && find("500") && find("0.00%"));
}

TEST_F(TreasuryTest, ATreasureWithoutHealthHasNoSharesAndFloodsNobody) {
    enter(TreasuryState::repair);
    server().answer(8729, {8730, 0, 0});
    server().answer(8731, {8732, 0, i16(1), "Minh", 50});
    run(8);
    EXPECT_TRUE(find("0.0000%"));
    EXPECT_EQ(received(8720).size(), 4u);
}

TEST_F(TreasuryTest, TheCatapultLeavesOnceForWhoCanPayAndARefusedAttackChangesNoScene) {
    enter(TreasuryState::attack);
    ownPlayer().diamonds.amount = 49;
    tap(kExpedition);
    run(0.1f);
    EXPECT_TRUE(find(text("TXT_TREA_BAOKU_05")));
    run(4);
    ownPlayer().diamonds.amount = 50;
    // The first attack is refused, and its button must return because the second round taps it
    // again. The second attack gets the sandbox's own answer, after which the button stays away.
    server().answerOnce(8722, {8723, i8(0), "Not now."});
    for (int i = 0; i < 2; ++i) {
        tap(kExpedition);
        tap(kAgree);
        EXPECT_FALSE(find(kExpedition));
        run(4);
    }
    EXPECT_EQ(received(8722).size(), 2u);
    EXPECT_FALSE(find(kExpedition));

    server().answer(8728, {8739, i8(0)});
    tap("treasure_btn_start_fight.png");
    awaitAnswers();
    EXPECT_EQ(GameRoom::shared().mapId, -1);
    EXPECT_TRUE(canLeave());
}

TEST_F(TreasuryTest, TheRankingShowsTheOwnRankBetweenItsNeighbours) {
    enter(TreasuryState::attack);
    tap("treasure_btn_rank.png");
    awaitAnswers();
    EXPECT_TRUE(find("The best of this week"));
    for (const auto& [own, expected] : {std::pair(1, "AB"), {3, "BCD"}, {4, "CD"}, {-1, ""}}) {
        // The second name has a further line, yet "B" alone must be found. Rank 3 shows "BCD",
        // rank 1 has no neighbour above it, and -1 means that the player has no rank.
        receive(Reply{8736, i16(own), 0, "", i16(4), "A", 9, "B\nA line more", 8, "C", 7, "D", 6});
        std::string shown;
        for (const char* name : {"A", "B", "C", "D"}) shown += find(name) ? name : "";
        EXPECT_EQ(shown, expected);
        EXPECT_EQ(find(text("TXT_TREA_BAOKU_09")) != nullptr, own == -1);
    }
}

}  // namespace
}  // namespace game
