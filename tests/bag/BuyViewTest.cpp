/*
 * Drives the purchase window and the cart row by taps on sprites found by image name, then
 * compares the shown texts, the sent requests and the player's state. Request 8520 is the ordinary
 * purchase, so an empty list of it shows that a tap was refused on the client. The row tests keep
 * a reference to the row's own goods and watch its count change.
 */
#include "actors/players/PlayerManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/GoodsCellView.h"
#include "bag/buying/GoodsManage.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

class BuyViewTest : public BagTest {
  protected:
    static constexpr const char *kMinus = "btn_decrease_small_nor.png", *kPlus = "btn_add_small_nor.png";
    static constexpr const char* kConfirm = "btn_revert_image_nor.png";

    // Returns a copy, so a test can change it without touching the shared offers. The item must be
    // on offer, because the result is dereferenced unchecked.
    static Goods offerOf(int item) { return *GoodsManage::shared().findGoodsByPropId(item); }
    GoodsCellView& showRow(int item) {
        return scene().add(make<GoodsCellView>(offerOf(item), GoodsCellView::Options::arrows));
    }
};

TEST_F(BuyViewTest, BuysForTheTimeThatIsChosenFromItsList) {
    EXPECT_FALSE(BuyView::offer(sample::kScrapIron));
    ASSERT_TRUE(BuyView::offer(sample::kFrostCrossbow));
    tap("btn_back_normal_nor.png");
    EXPECT_FALSE(find(kConfirm));

    // With no equipment left, the crossbow bought below must be the single slot.
    server().player.equipment = {};
    BuyView::offer(sample::kFrostCrossbow);
    tap("btn_dropdown_nor.png");
    // The open list covers the confirm button. This point is 5 inside the button's right edge but
    // at the height of "30 days", so the tap must choose the time and not buy.
    const Point overButton{find(kConfirm)->windowBox().right() - 5, find("30 days")->windowBox().centre().y};
    tap(overButton);
    run(0.1f);
    EXPECT_TRUE(find("135"));
    EXPECT_FALSE(find("For ever"));
    EXPECT_TRUE(received(8520).empty());
    tap(kConfirm);
    EXPECT_FALSE(find(kConfirm));
    awaitAnswers();
    EXPECT_EQ(ownPlayer().diamonds.amount, 2000 - 135);
    ASSERT_EQ(bag().slots(PackType::equipment).size(), 1u);
    EXPECT_EQ(bag().slots(PackType::equipment)[0]->prop->remainTime, 30 * 86400);
    // The choice belongs to the window; the shared offer keeps its first price.
    EXPECT_EQ(offerOf(sample::kFrostCrossbow).priceIndex, 0);
}

TEST_F(BuyViewTest, SendsNothingThatThePlayerCannotPay) {
    const struct {
        BuyType currency;
        int price, count;
        const char* told;
    } cases[] = {{BuyType::point, 2001, 1, "TXT_UNION_POINTNOTENOUGH"},
                 {BuyType::point, 1 << 30, 4, "TXT_UNION_POINTNOTENOUGH"},  // 0 in 32 bits
                 {BuyType::medal, 21, 2, "TXT_MALL_TIPS_MEDAL_NOT_ENOUGH"},
                 {BuyType::gifts, 301, 1, "TXT_MALL_WARN_GIFTS_NOT_ENOUGH"},
                 {BuyType::gold, 1, 1, nullptr}};
    // The whole sum counts, not the single price: two at 21 medals make 42 and are refused, while
    // the next test gets 40 through. Gold gives no hint, so only the window itself is shown.
    for (const auto& [currency, price, count, told] : cases) {
        make<BuyView>(Goods{.propId = sample::kRuby, .buyType = currency, .prices = {{price, -1}}, .count = count})
            ->show();
        tap(kConfirm);
        EXPECT_TRUE(find(kConfirm));
        EXPECT_EQ(PopViewManager::shared().shownPopups().size(), told ? 2u : 1u);
        EXPECT_TRUE(takeHint(told ? text(told) : kConfirm)) << price;
    }
    EXPECT_TRUE(received(8520).empty());
}

TEST_F(BuyViewTest, ASaleOrAPromotionNeedsNoMoreThanThePriceThatItShows) {
    // Two at 40 with a discount of 50 cost 40 in the sale. The promotion asks 40 for both
    // together, has no plus button and is sent as 8563.
    Goods sale{.propId = sample::kRuby, .buyType = BuyType::medal, .prices = {{40, -1}}, .count = 2};
    Goods promotion = sale;
    sale.subLabel = GoodsShowLabel::limitedSale;
    sale.discount = 50;
    promotion.isPromotion = true;
    server().ignore(8563);
    for (const Goods& goods : {sale, promotion}) {
        make<BuyView>(goods)->show();
        EXPECT_TRUE(find("40"));
        EXPECT_EQ(find(kPlus) == nullptr, goods.isPromotion);
        tap(kConfirm);
        EXPECT_EQ(received(goods.isPromotion ? 8563 : 8520).size(), 1u);
    }
}

TEST_F(BuyViewTest, TheCountWrapsAndRunsOnWhileAButtonIsHeld) {
    const Goods& goods = showRow(sample::kRuby).goods();
    tap(kMinus);
    EXPECT_EQ(goods.count, 99);
    EXPECT_TRUE(find("1485"));
    tap(kPlus);
    EXPECT_EQ(goods.count, 1);

    const Point plus = find(kPlus)->windowBox().centre();
    // A held button does nothing by 0.45 s and has made three steps by 0.75 s, from 1 to 4.
    // Sliding off it ends the repeating.
    press(plus);
    run(0.45f);
    EXPECT_EQ(goods.count, 1);
    run(0.3f);
    EXPECT_EQ(goods.count, 4);
    move(plus + Point{0, 100});
    run(0.5f);
    EXPECT_EQ(goods.count, 4);
}

TEST_F(BuyViewTest, AnotherButtonThatIsHeldRightAfterAStepIsNotRepeated) {
    int deletions = 0;
    showRow(sample::kRuby).addDeleteButton(slot(&scene(), [&deletions] { ++deletions; }));
    tap(kPlus);
    press(find("btn_delete_small_nor.png")->windowBox().centre());
    run(1);
    EXPECT_EQ(deletions, 0);
}

TEST_F(BuyViewTest, OnlyACountThatAStackHoldsCanBeTyped) {
    const Goods& goods = showRow(sample::kRuby).goods();
    tap("1");
    // The keys build on each other: 1 and "2" make 12, a further "3" would make 123 and is
    // dropped. Neither a zero nor an emptied field changes the count.
    const std::pair<const char*, int> cases[] = {{"2", 12},  {"3", 12},  {"x", 12},  {"\b", 1},
                                                 {"\b0", 1}, {"\b7", 7}, {"\b\n", 7}};
    for (const auto& [keys, count] : cases) {
        type(keys);
        EXPECT_EQ(goods.count, count) << keys;
    }
    EXPECT_TRUE(find("7") && find("105"));
}

TEST_F(BuyViewTest, ARowOfTheCartStepsThroughItsOptionsAndTellsItsOwner) {
    auto& row = showRow(sample::kGunnerCap);
    std::vector<int> days;
    row.onValueChanged(
        slot(&scene(), [&days](GoodsCellView& changed) { days.push_back(changed.goods().getUintTime()); }));
    row.addDeleteButton(slot(&scene(), [](GoodsCellView& deleted) { deleted.remove(); }));
    tap("btn_left_small_nor.png");
    // The third tap finds the row already at -1, the last option: it stays there without wrapping,
    // yet the owner is told again.
    for (int i = 0; i < 3; ++i) tap("btn_right_small_nor.png");
    EXPECT_EQ(days, (std::vector{7, 30, -1, -1}));
    tap("btn_delete_small_nor.png");
    EXPECT_FALSE(find("For ever"));
}

}  // namespace
}  // namespace game
