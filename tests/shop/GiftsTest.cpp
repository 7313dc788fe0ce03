/*
 * Plays the gift popups as a player would, with taps, server replies and passing time, and checks
 * what is drawn and which requests leave the client. A case opens a popup through the base's open,
 * which first dismisses whatever is showing, feeds it a reply with receive and reads the request
 * bodies back with sent. Request bodies pile up during a test, so expectations count from its
 * start unless it forgets them. Cases that replace the gift or goods tables log in again before
 * opening a window; the first-charge table only needs a new window.
 */
#include "bag/details/PropDetailView.h"
#include "shop/gifts/ConsumeCtrl.h"
#include "shop/gifts/FCAwardView.h"
#include "shop/gifts/OnlineAwardsView.h"
#include "tests/shop/GiftWindowTest.h"
#include "tests/support/Popups.h"
#include "ui/widgets/RewardItemView.h"

namespace game {
namespace {

class GiftsTest : public GiftWindowTest {
  protected:
    using Tab = ConsumeCtrl::CsmType;
    static constexpr Point kTake{945, 140}, kRecharge{535, 488}, kFirstAward{325, 270};
    static constexpr const char *kLeft = "btn_consume_left_nor.png", *kRight = "btn_consume_right_nor.png";

    GiftsTest() {
        // These three get no automatic answer, so a case decides itself when a reply comes and
        // what it says.
        for (const int request : {8610, 8611, 8620}) server().ignore(request);
    }

    // Boxes come in tree order, a node before its children, so an index into them follows the
    // order in which the cells were added.
    std::vector<Rect> cells() {
        std::vector<Rect> boxes;
        collectCells(scene(), boxes);
        return boxes;
    }

  private:
    static void collectCells(const Node& node, std::vector<Rect>& boxes) {
        if (dynamic_cast<const RewardItemView*>(&node)) boxes.push_back(node.windowBox());
        for (const auto& child : node.children()) collectCells(*child, boxes);
    }
};

TEST_F(GiftsTest, AGiftIsClaimedOnlyWhenItsOwnTotalIsReachedAndTheServerListsIt) {
    writeTable("ChargeGifts.bin", "sid|amount", {"7|1000"});
    writeTable("ConsumeGifts.bin", "sid|amount", {"7|1000"});
    logIn();
    // Each row gives the other total a misleading value: 400 recharged stays 400/1000 with 600 to
    // go although 5000 was spent. In the last row 1200 is enough and is shown capped as 1000/1000,
    // but the server lists gift 8 instead of 7, so the gift counts as already taken.
    const struct {
        Tab tab;
        int recharged, spent, listed;
        const char *button, *progress, *remaining;
        std::size_t claims;
    } cases[] = {{Tab::recharge, 400, 5000, 7, "btn_consume_get_dis.png", "400/1000", "600", 0},
                 {Tab::spending, 5000, 999, 8, "btn_consume_get_dis.png", "999/1000", "1", 0},
                 {Tab::recharge, 1000, 0, 7, "btn_consume_get_nor.png", "1000/1000", "-", 1},
                 {Tab::spending, 0, 1200, 8, "btn_consume_hasget_nor.png", "1000/1000", "-", 0}};
    for (const auto& each : cases) {
        open<ConsumeCtrl>(each.tab);
        receive(Reply{8609, each.recharged, each.spent, i8(1), i16(each.listed)});
        for (const char* shown : {each.button, each.progress, each.remaining}) EXPECT_TRUE(find(shown)) << shown;
        EXPECT_FALSE(find(kLeft) || find(kRight));
        settle();
        server().forgetRequests();
        tap(kTake);
        // The parentheses choose the constructor that repeats a value: 0 claims make an empty
        // list, 1 makes a single body with sid 7.
        EXPECT_EQ(sent(8610), Bodies(each.claims, i16(7).bytes)) << each.progress;
    }
}

TEST_F(GiftsTest, ALevelGiftNeedsItsLevelAndItsPrice) {
    open<ConsumeCtrl>(Tab::level);
    receive(Reply{8609, 0, 0, i8(2), i16(302), i16(303)});
    tap(kTake);  // this gift was bought before
    tap(kRight);
    tap(kRight);
    run(0.5f);
    EXPECT_TRUE(find(kLeft) && !find(kRight));
    tap(kTake);  // this gift needs level 30
    tap(kLeft);
    run(0.5f);
    // One diamond short of the price of 120, so the tap may only bring up the warning.
    ownPlayer().diamonds.amount = 119;
    tap(kTake);
    EXPECT_TRUE(find(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH")));
    EXPECT_EQ(sent(8610), Bodies{});

    ASSERT_TRUE(runUntil([this] { return !find(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH")); }));
    ownPlayer().diamonds.amount = 120;
    tap(kTake);
    EXPECT_EQ(sent(8610), Bodies{i16(302).bytes});
}

TEST_F(GiftsTest, TheAnswerToAnEarlierQuestionDoesNotLetAClaimThroughAgain) {
    const Reply claimable{8609, 9000, 0, i8(1), i16(101)};
    open<ConsumeCtrl>(Tab::recharge);
    receive(claimable);
    run(0.5f);
    open<ConsumeCtrl>(Tab::recharge);
    tap(kTake);
    // One claim leaves by the first round. The reply received after it still answers a question
    // asked before the claim, so the second round must not send again; only the reply after that
    // makes the gift claimable once more, which gives 2.
    for (const std::size_t sentSoFar : {1u, 1u, 2u}) {
        run(0.5f);
        tap(kTake);
        EXPECT_EQ(sent(8610).size(), sentSoFar);
        receive(claimable);
    }
}

TEST_F(GiftsTest, ASwipeFromAnAwardTurnsOnlyTheShownTabWhichKeepsItsPage) {
    open<ConsumeCtrl>(Tab::recharge);
    receive(Reply{8609, 9000, 9000, i8(3), i16(101), i16(201), i16(202)});
    tap("btn_consume_allconsumption_nor.png");
    // The swipe starts on an award and travels 476 to the left. It must turn the page without
    // opening that award's details, which the plain tap at the end does open.
    drag(kFirstAward + Point{156, 0}, kFirstAward - Point{320, 0});
    run(1);
    ASSERT_TRUE(topPopup<ConsumeCtrl>());
    for (const char* tab : {"btn_consume_allrecharge_nor.png", "btn_consume_allconsumption_nor.png"}) {
        tap(tab);
        tap(kTake);
    }
    // Gift 101 comes from the recharge tab, still on its first page, and 202 from the second page
    // of the spending tab, which switching away and back has not reset.
    EXPECT_EQ(sent(8610), (Bodies{i16(101).bytes, i16(202).bytes}));
    EXPECT_EQ(sent(8611).size(), 1u);
    tap(kFirstAward);
    EXPECT_TRUE(topPopup<PropDetailView>());
}

TEST_F(GiftsTest, TheMonthCardShowsItsDaysAndGivesOneRewardADay) {
    awaitAnswers();
    open<ConsumeCtrl>(Tab::monthCard);
    EXPECT_TRUE(find("18/30") && find("1500"));
    EXPECT_EQ(cells().size(), 3u);
    tap(kTake);
    awaitAnswers();
    EXPECT_TRUE(find("btn_consume_hasget_nor.png"));
    open<ConsumeCtrl>(Tab::monthCard);
    awaitAnswers();
    EXPECT_TRUE(find("18/30") && find("btn_consume_hasget_nor.png"));
    // The reopened window already shows the reward as taken, and only the one request was ever
    // sent.
    EXPECT_EQ(sent(5098).size(), 1u);
}

TEST_F(GiftsTest, WithoutACardOnSaleOrGiftsThePagesStayEmpty) {
    writeTable("Goods.bin", "sid", {});
    writeTable("ChargeGifts.bin", "sid", {});
    logIn();
    receive(Reply{8629, i8(0)});
    open<ConsumeCtrl>(Tab::recharge);
    EXPECT_FALSE(find(kLeft) || find(kRight));
    tap("btn_consume_monthcard_nor.png");
    EXPECT_TRUE(find(text("TXT_VIP_YUEKA_06")));
    EXPECT_TRUE(cells().empty());
}

TEST_F(GiftsTest, RechargeButtonsShowOnlyWhileRechargingIsOpen) {
    open<ConsumeCtrl>(Tab::spending);
    tap(kRecharge);
    EXPECT_EQ(recharges(), 1);
    setSwitches({"BUY_SWITCH|0"});
    open<ConsumeCtrl>(Tab::recharge);
    // Shown without open, so that the gift window stays beneath it and one check covers the
    // recharge buttons of both.
    make<FCAwardView>()->show();
    EXPECT_FALSE(find("btn_consume_recharge_nor.png") || find("btn_recharge_immediately.png"));
}

TEST_F(GiftsTest, TheFirstChargeListsTheKnownAwardsFromTheEighthCellOnInRowsOfFour) {
    writeTable("FirstCharge.bin", "a|b|c|d|e|f|g", {"1|2|3|4|5|6|7"});
    open<FCAwardView>();
    EXPECT_TRUE(cells().empty());

    // Counting from the eighth cell the row holds 1, 2, 999, 3, 0, 4, 5. The unknown 999 and the 0
    // are dropped without leaving a gap, so five cells remain: four in the first row and the fifth
    // below the first.
    writeTable("FirstCharge.bin", "a|b|c|d|e|f|g", {"1|2|3|4|5|6|7|1|2|999|3|0|4|5"});
    open<FCAwardView>();
    const auto boxes = cells();
    ASSERT_EQ(boxes.size(), 5u);
    EXPECT_EQ(boxes[3].centre() - boxes[0].centre(), (Point{3 * 128, 0}));
    EXPECT_EQ(boxes[4].centre() - boxes[0].centre(), (Point{0, -155}));
    tap(boxes[4].centre());
    EXPECT_TRUE(topPopup<PropDetailView>());
}

TEST_F(GiftsTest, TheOnlineGiftIsClaimedWhenItsTimeIsUpAndTheNextOneFollows) {
    writeTable("OnlineGifts.bin", "sid|awardId", {"1|1", "2|2"});
    logIn();
    open<OnlineAwardsView>();
    EXPECT_EQ(sent(8620).size(), 1u);
    EXPECT_TRUE(cells().empty());
    // Gift 1 is due in 2 seconds, so the tap that follows must send nothing.
    receive(Reply{8619, i16(1), 2});
    tap("btn_vip_accept_dis.png");

    // A tap that lasts over a second of the countdown still counts.
    const Point award = cells().at(0).centre();
    press(award);
    run(1.2f);
    lift(award);
    ASSERT_TRUE(topPopup<PropDetailView>());
    topPopup()->dismiss();
    // Together with the press of 1.2 seconds this makes 2.2, past the 2 the server gave.
    run(1);
    tap("btn_vip_accept_nor.png");
    EXPECT_EQ(sent(8610), Bodies{i16(1).bytes});

    receive(Reply{8619, i16(2), 300});
    EXPECT_TRUE(find("X3") && !find("X5") && find("btn_vip_accept_dis.png"));
    // A gift number of -1 means that none is left: the cells go and the button stays disabled.
    receive(Reply{8619, i16(-1), 0});
    EXPECT_TRUE(cells().empty() && find("btn_vip_accept_dis.png"));
}

}  // namespace
}  // namespace game
