/*
 * Tests the check-in, supply and lottery windows against a scripted server. A Reply starts with
 * its message number, followed by the fields; receive() delivers one unasked, while
 * server().answer() prepares one for a request of the game. The tests tap pictures or texts, let
 * time pass with run() and then check what is shown and, through received(), what has been sent.
 */
#include "activities/daily/CheckInManager.h"
#include "activities/daily/CheckInView.h"
#include "activities/daily/DailyCheckView.h"
#include "activities/daily/DailySupplyView.h"
#include "activities/daily/PrizeCell.h"
#include "activities/lottery/DailyLotteryManager.h"
#include "activities/lottery/DailyLotteryView.h"
#include "activities/lottery/NewDailyLotteryView.h"
#include "actors/players/PlayerManage.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class DailyTest : public GameTest {
  protected:
    static constexpr const char *kSpin = "daily_lottery_start_nor.png", *kRefresh = "daily_lottery_refresh_nor.png";

    template <class Window>
    Ref<Window> open() {
        const auto window = make<Window>();
        window->show();
        // Gives the window time to open before a test taps anything in it.
        run(0.5f);
        return window;
    }

    // Collects the cells depth first in the order of the children, and does not look inside a
    // cell. slotAt() depends on this order.
    static std::vector<const PrizeCell*> cellsIn(const Node& node) {
        if (const auto* cell = dynamic_cast<const PrizeCell*>(&node)) return {cell};
        std::vector<const PrizeCell*> cells;
        for (const auto& child : node.children()) std::ranges::copy(cellsIn(*child), std::back_inserter(cells));
        return cells;
    }
    // Counts cells, not pictures: a cell counts once if one of its direct children is a visible
    // sprite whose file name ends as given.
    int countShowing(const char* picture) {
        return static_cast<int>(std::ranges::count_if(cellsIn(scene()), [=](const PrizeCell* cell) {
            return std::ranges::any_of(cell->children(), [=](const auto& child) {
                const auto* mark = dynamic_cast<const Sprite*>(child.get());
                return mark && mark->isVisible() &&
                       TextureCache::shared().pathOf(mark->texture().get()).ends_with(picture);
            });
        }));
    }
    // The cells of the turntable's slots are the last eight cells of the window.
    const PrizeCell& slotAt(std::size_t position) {
        // Needs at least eight cells in the scene and a position from 0 to 7.
        return **(cellsIn(scene()).end() - 8 + static_cast<int>(position));
    }
    // A state of the wheel. The rule and the seconds are both sent twice, so one call changes the
    // terms of spinning and refreshing together.
    static Reply wheel(int rule, int seconds) {
        return {8621,   i8(3), i16(1), i8(0),     i8(0),     i16(999), i8(1),  i8(0),
                i16(2), i8(8), i8(0),  i16(rule), i16(rule), seconds,  seconds};
    }
};

// On day 5 four days are ticked before signing in and five after it. Month 13 does not exist and
// falls back to 30 cells.
TEST_F(DailyTest, TheCalendarHasTheMonthsDaysAndTicksThoseTaken) {
    open<DailyCheckView>();
    const struct {
        int isSigned, day, month, cells, taken, firstAward;
    } cases[] = {{0, 5, 7, 31, 4, 1}, {1, 5, 6, 30, 5, 6}, {0, 1, 13, 30, 0, 1}};
    // The same window gets the states one after the other, so each must fully replace the one
    // before.
    for (const auto& each : cases) {
        receive(Reply{5093, i8(each.isSigned), i8(each.day), i8(each.month), i8(0), i8(0), i8(0)});
        EXPECT_EQ(std::ssize(cellsIn(scene())), each.cells);
        EXPECT_EQ(cellsIn(scene()).front()->award().sid, each.firstAward);
        EXPECT_EQ(countShowing("havegetIcon.png"), each.taken);
        EXPECT_EQ(find("check_btn_dis.png") != nullptr, each.isSigned == 1);
        EXPECT_TRUE(find("restro_bt_dis.png"));
    }
    // The last case was not signed in, so the button must still be the active one.
    receive(Reply{5095, i8(1), i8(0)});
    EXPECT_TRUE(find("check_btn_nor.png")) << "a refusal changes nothing";
}

// With 5 as the last value of the state, making up a day costs 20. Day 5 without a sign-in has
// four ticks, and the day made up adds the fifth.
TEST_F(DailyTest, MakingUpDaysGetsDearer) {
    server().answer(5092, {5093, i8(0), i8(5), i8(7), i8(4), i8(2), i8(5)});
    open<DailyCheckView>();
    tap("restro_bt.png");
    EXPECT_TRUE(find("20"));
    tap("retroSurebtn.png");
    run(0.5f);
    EXPECT_EQ(countShowing("havegetIcon.png"), 5);
}

TEST_F(DailyTest, AnOpenQuestionIsAskedAnewWhenMakingUpHasGotDearer) {
    // Only the last value differs between the two states: 5 gives a price of 20, 6 a price of 25.
    const auto state = [](int retroUsed) { return Reply{5093, i8(0), i8(5), i8(7), i8(4), i8(2), i8(retroUsed)}; };
    server().answer(5092, state(5));
    open<DailyCheckView>();
    tap("restro_bt.png");
    // The new price arrives while the question with the old one is still open.
    receive(state(6));
    tap("retroSurebtn.png");
    // The first confirmation sends nothing and shows the new price; only the second one, given for
    // 25, sends the request.
    EXPECT_TRUE(find("25") && received(5101).empty());
    tap("retroSurebtn.png");
    EXPECT_EQ(received(5101).size(), 1u);
}

TEST_F(DailyTest, TheMedalSignInIsSentOnceAndOnlyForADayOfTheSeries) {
    constexpr const char* kReceive = "btn_check_in_receive_nor.png";
    // The shared manager is fetched before the first message, as no window has been opened yet.
    CheckInManager::shared();
    // Without an answer the sign-in stays pending, and the second window must not send it again.
    server().ignore(9026);
    receive(Reply{9029, i8(7)});
    for (int i = 0; i < 2; ++i) {
        open<CheckInView>();
        tap(kReceive);
    }
    EXPECT_EQ(received(9026).size(), 1u);
    // A refusal ends the wait, so that the next tap sends a second request.
    receive(Reply{5018, "Not now."});
    run(4);
    open<CheckInView>();
    tap(kReceive);
    EXPECT_EQ(received(9026).size(), 2u);
    // Day 7 still had the button; day 8 must not have it.
    receive(Reply{9029, i8(8)});
    open<CheckInView>();
    EXPECT_FALSE(find(kReceive));
}

TEST_F(DailyTest, TheSupplyScrollsToTheOwnLevelsAndCanBeClaimedAgainAfterARefusal) {
    // Only the first claim is refused, so the second pass of the loop below gets the server's
    // usual answer.
    server().answerOnce(5202, {5201, i8(0)});
    open<DailySupplyView>();
    run(1);
    const Node* own = find("Levels 20-29");
    ASSERT_TRUE(own);
    // Finding the row does not show that it has been scrolled into view, so its centre is tested
    // too.
    EXPECT_TRUE(own->isSeenAt(own->windowBox().centre()));
    for (int i = 0; i < 2; ++i) {
        tap("btn_get_dailysupply.png");
        run(0.5f);
    }
    EXPECT_FALSE(find("btn_get_dailysupply.png"));
}

TEST_F(DailyTest, TheLightStopsOnTheServersPrizeAndAnUnansweredDrawLetsThePlayerGo) {
    const auto window = open<DailyLotteryView>();
    tap("lottery_btn_start_nor.png");
    // Going back during a draw must do nothing: the window is used again further down.
    tap("btn_back_normal_nor.png");
    run(8);
    EXPECT_EQ(received(8615).size(), 1u);
    EXPECT_EQ(countShowing("lottery_cell_dis.png"), 3);

    // This state replaces what the draw has left behind, both the won places and the last prize.
    receive(Reply{8612, i16(0), i16(2), i16(4), i16(999), i16(1), 20});
    EXPECT_EQ(DailyLotteryManager::shared().wonIndexes, std::vector{3});
    EXPECT_EQ(DailyLotteryManager::shared().lastWinAwardId, -1);

    server().ignore(8614);
    tap("lottery_btn_start_nor.png");
    // Long enough for the window to give up waiting, after which the way back works again.
    run(16);
    tap("btn_back_normal_nor.png");
    EXPECT_FALSE(window->parent());
}

TEST_F(DailyTest, TheWheelStopsAtTheServersSlotWhateverArrivesMeanwhile) {
    open<NewDailyLotteryView>();
    // Taken before the first spin, this is the place where a winning slot must come to rest.
    const Point top = slotAt(0).position();
    std::size_t draws = 0;
    // 200 names none of the eight slots. Such a draw must still come to its end and send 8628.
    for (const int winner : {0, 5, 7, 200}) {
        server().answer(8622, wheel(2, 1));
        // State and result come joined in one reply to the draw.
        server().answer(8623, [=](Request&) { return wheel(2, 1) + Reply{8627, i8(1), i8(winner)}; });
        tap(kSpin);
        // Another message in the middle of the spin must not change where it stops.
        receive(Reply{8626, i8(1), i8(0)});
        run(5.5f);
        ASSERT_EQ(received(8628).size(), ++draws);
        if (winner < 8) {
            // Near the top of the wheel a small angle moves a slot mostly sideways, hence the
            // wider tolerance for x.
            EXPECT_NEAR(slotAt(static_cast<std::size_t>(winner)).position().x, top.x, 6);
            EXPECT_NEAR(slotAt(static_cast<std::size_t>(winner)).position().y, top.y, 1);
        }
    }
    // A refused draw must bring back the button without a full spin.
    server().answer(8623, {8627, i8(0)});
    tap(kSpin);
    run(0.3f);
    EXPECT_TRUE(find(kSpin));
}

TEST_F(DailyTest, TurnsAreFreeAfterTheirCountdownOrElseNeedDiamonds) {
    // Too few for a paid turn, so the spin button may appear only when a turn is free.
    ownPlayer().diamonds.amount = 4;
    open<NewDailyLotteryView>();
    receive(wheel(2, 75));
    // Time for one tick: 75 seconds become 01:14.
    run(1.1f);
    EXPECT_TRUE(find("Free in 01:14"));
    EXPECT_FALSE(find(kSpin) || find(kRefresh));
    // The clock jumps past the remaining 74 seconds without any ticks, and the next tick must
    // notice it.
    Clock::advance(80);  // the app is in the background
    run(1.1f);
    EXPECT_TRUE(find("Free today: 2/3") && find("Free today: 1/2") && find(kSpin) && find(kRefresh));

    // Now the turn costs 40, which 4 diamonds do not cover.
    receive(wheel(900, 0));
    EXPECT_TRUE(find("40") && !find("Free") && !find(kSpin));
    receive(wheel(-3, 0));
    EXPECT_TRUE(find("Free today: 3/3"));
}

// Two refreshes are free, each after its waiting time, and the third costs 10 diamonds.
TEST_F(DailyTest, ATurnThatIsShownAsFreeCostsNothing) {
    open<NewDailyLotteryView>();
    const int diamonds = ownPlayer().diamonds.amount;
    for (const char* offer : {"Free today: 3/3", "Free today: 2/3"}) {
        EXPECT_TRUE(find(offer));
        tap(kRefresh);
        awaitAnswers();
        // Moves past the wait that follows a free turn; the run afterwards lets the window tick.
        Clock::advance(301);
        run(1.1f);
    }
    EXPECT_EQ(ownPlayer().diamonds.amount, diamonds);
    tap(kRefresh);
    awaitAnswers();
    EXPECT_EQ(ownPlayer().diamonds.amount, diamonds - 10);
}

TEST_F(DailyTest, ADrawWhoseWindowClosesIsPaidOutAtOnceAndOnlyOnce) {
    const auto window = open<NewDailyLotteryView>();
    tap(kSpin);
    // Closing the window in the middle of the draw must send 8628 at once, without waiting for the
    // wheel.
    window->dismiss();
    EXPECT_EQ(received(8628).size(), 1u);
    // A window closed without a draw has nothing to collect, so the count stays at 1.
    open<NewDailyLotteryView>()->dismiss();
    EXPECT_EQ(received(8628).size(), 1u);
}

TEST_F(DailyTest, AMessageDuringADrawDoesNotCostItsPrize) {
    // Neither draw gets an answer, so the unrelated 5018 is the only message that could wrongly be
    // taken for a refusal.
    for (const int draw : {8614, 8623}) server().ignore(draw);
    open<NewDailyLotteryView>();
    tap(kSpin);
    receive(Reply{5018, "About something else."});
    run(4);
    EXPECT_EQ(received(8628).size(), 1u);
    open<DailyLotteryView>();
    tap("lottery_btn_start_nor.png");
    receive(Reply{5018, "About something else."});
    run(4);
    EXPECT_EQ(received(8615).size(), 1u);
}

TEST_F(DailyTest, AWheelWhoseStateWasRefusedCanAskAgain) {
    server().answerOnce(8622, Reply{5018, "Not now."});
    open<NewDailyLotteryView>();
    run(4);
    EXPECT_FALSE(find(kSpin));
    // Without a state this button asks for one instead of refreshing, which is why no 8624 may
    // have been sent.
    tap(kRefresh);
    awaitAnswers();
    EXPECT_TRUE(find(kRefresh) && find(kSpin));
    EXPECT_EQ(received(8624).size(), 0u);
}

TEST_F(DailyTest, ARefreshWaitsForItsOwnAnswer) {
    server().ignore(8624);
    open<NewDailyLotteryView>();
    tap(kRefresh);
    // This message does not answer the refresh, so both buttons stay away until a new state
    // arrives.
    receive(Reply{8626, i8(1), i8(0)});
    EXPECT_FALSE(find(kRefresh) || find(kSpin));
    receive(wheel(2, 0));
    EXPECT_TRUE(find(kRefresh) && find(kSpin));
}

TEST_F(DailyTest, AWheelThatIsAllLockedCannotBeRefreshed) {
    open<NewDailyLotteryView>();
    for (std::size_t position = 0; position < 8; ++position) {
        // Checked before each tap, so the button must still be there with seven slots locked and
        // go only with the eighth.
        EXPECT_TRUE(find(kRefresh));
        tap(slotAt(position));
        awaitAnswers();
    }
    EXPECT_EQ(countShowing("daily_lottery_lock.png"), 8);
    EXPECT_FALSE(find(kRefresh));
}

}  // namespace
}  // namespace game
