/*
 * Tests the practice window's three tabs and the warrior training window by tapping their buttons
 * and comparing the screen with the requests sent and the player's own state. Several cases turn
 * on timing: a second tap before the answer, a price that changes while the question is open, or
 * an answer that does not come. Server answers are replaced or ignored where a test needs a state
 * that the sample data does not give.
 */
#include "activities/practice/PracticeView.h"
#include "activities/practice/WarriorTrainingView.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class PracticeViewsTest : public GameTest {
  protected:
    // Larger values are higher on the screen. The node must be on show, since the result of the
    // search is not checked.
    float heightOf(std::string_view shown) { return find(shown)->windowBox().centre().y; }
};

TEST_F(PracticeViewsTest, AFinishedTaskIsClaimedOnceAndLeavesTheList) {
    make<PracticeView>()->show();
    EXPECT_GT(heightOf("100/100"), heightOf("212/500")) << "what can be claimed comes first";
    // The point is fixed before the first tap, so the second lands on the same spot whatever the
    // first has done to the button. Just one claim may leave.
    const Point claim = find("img_practicecompleted.png")->windowBox().centre();
    tap(claim);
    tap(claim);
    auto claims = received(7503);
    ASSERT_EQ(claims.size(), 1u);
    // Goes back to the start of the body, so that the reads follow the order of writing: the task
    // as an int, then a short.
    claims[0].rewind();
    EXPECT_EQ(claims[0].readInt(), 601);
    EXPECT_EQ(claims[0].readShort(), 126);
    awaitAnswers();
    EXPECT_FALSE(find("100/100"));
    EXPECT_TRUE(find("212/500"));
}

TEST_F(PracticeViewsTest, TheSheetSumsTheAwardsAndPreviewsATaskUntilTheTabChanges) {
    // Four awards are owned, with 1 and 2 listed twice each, so the sheet has to add up repeated
    // ones as well.
    server().answer(7520, {7521, i16(4), i16(1), i16(1), i16(2), i16(2)});
    make<PracticeView>(PracticeView::kAwardsTab)->show();
    awaitAnswers();
    EXPECT_TRUE(find("100") && find("16") && find("10.0%"));
    tap("btn_seedetail_nor.png");
    EXPECT_TRUE(find("img_attributeup.png") && find("8") && !find("2.5%"));
    // The same image name now leads to another preview: 2.5% replaces 8, and a button in its
    // normal look is on show again.
    tap("btn_seedetail_nor.png");
    EXPECT_TRUE(find("btn_seedetail_nor.png") && find("2.5%"));
    EXPECT_FALSE(find("8")) << "the second preview takes the place of the first";
    tap("btn_accumulateaward_sel.png");
    awaitAnswers();
    EXPECT_FALSE(find("img_attributeup.png"));
}

TEST_F(PracticeViewsTest, OnlyAnOwnedTitleIsWornAndTakenOff) {
    make<PracticeView>(PracticeView::kTitlesTab)->show();
    awaitAnswers();
    EXPECT_GT(heightOf("mall_v11_possess.png"), heightOf("mall_v11_nothave.png"));
    tap("mall_v11_nothave.png");
    EXPECT_TRUE(find("mall_v11_use_dis.png"));
    tap("mall_v11_possess.png");
    tap("mall_v11_use.png");
    EXPECT_EQ(ownPlayer().wornTitle, 1002);
    EXPECT_TRUE(find("mall_v11_hasbeenused.png"));
    tap("mall_v11_remove_title.png");
    EXPECT_EQ(ownPlayer().wornTitle, -1);
    EXPECT_EQ(received(7524).size(), 2u);
    tap("category_stages.png");
    EXPECT_TRUE(find("txt_category_stages.png") && find("mall_v11_use_dis.png"));
}

TEST_F(PracticeViewsTest, TrainingTakesAnItemOrDiamondsAndOffersWhatIsMissing) {
    receive(server().player.give({sample::kTrainingManual, 1}));
    make<WarriorTrainingView>()->show();
    awaitAnswers();
    tap("btn_trainingcommon_nor.png");
    awaitAnswers();
    EXPECT_TRUE(find("Training: 500/1000"));

    // One diamond short of the price. The question is still asked, but agreeing sends nothing, so
    // the count of 6103 requests below stays at the one paid with the manual.
    ownPlayer().diamonds.amount = 49;
    tap("btn_trainingdevil_nor.png");
    EXPECT_TRUE(find("Train up to the end for 50 diamonds?"));
    tap("btn_popview_ok_nor.png");
    run(4);
    tap("btn_trainingcommon_nor.png");
    EXPECT_TRUE(dynamic_cast<BuyView*>(&*PopViewManager::shared().shownPopups().back()));
    EXPECT_EQ(received(6103).size(), 1u);
}

TEST_F(PracticeViewsTest, DiamondsArePaidOnlyAtThePriceThatThePlayerHasRead) {
    const auto state = [](int experience) { return Reply{6101, i8(4), experience, i16(1), i16(5), i8(0)}; };
    constexpr const char *kDiamonds = "btn_trainingdevil_nor.png", *kAgree = "btn_popview_ok_nor.png";
    server().ignore(6103);
    make<WarriorTrainingView>()->show();
    awaitAnswers();
    tap(kDiamonds);
    // New experience arrives while the question is open, so the first agreement sends nothing and
    // brings the question again for 50 diamonds. Only the second one sends the request.
    receive(state(500));
    tap(kAgree);
    EXPECT_TRUE(find("Train up to the end for 50 diamonds?") && received(6103).empty());
    tap(kAgree);
    EXPECT_EQ(received(6103).size(), 1u);

    server().ignore(6104);
    run(15.5f);
    EXPECT_FALSE(find(kDiamonds)) << "whether he has paid is unknown";
    receive(state(0));
    EXPECT_TRUE(find(kDiamonds));
}

TEST_F(PracticeViewsTest, AnUnknownMasterGetsARowOfHisOwnAndUnknownAttributesNone) {
    make<WarriorTrainingView>()->show();
    awaitAnswers();
    // Takes the share of training out of the luck computed from what is worn, so that the total
    // can be checked whatever the sample player wears.
    const int untrainedLuck = getHeroInfoFromEquipments(ownPlayer().wears).luck - ownPlayer().training.luck;
    // Master 40 is unknown and goes in front of the masters 0 to 10. Two attributes follow: type
    // 11 with 9 is read and ignored, and type 8 with 7 becomes the luck.
    receive(Reply{6101, i8(40), 0, i16(0), i16(0), i8(2), i8(11), 9, i8(8), 7});
    EXPECT_EQ(WarriorTrainingMgr::shared().attributeTypes, (std::vector{40, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
    EXPECT_EQ(ownPlayer().training.luck, 7);
    EXPECT_EQ(ownPlayer().totals.luck, untrainedLuck + 7);
    EXPECT_EQ(ownPlayer().training.life, 0);
    EXPECT_TRUE(find("shengming.png") && find("btn_trainingsenior_dis.png") && find("btn_trainingdevil_dis.png"));
}

}  // namespace
}  // namespace game
