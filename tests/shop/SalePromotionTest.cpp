/*
 * Tests the promotion window together with the shared SalePromotionNetwork, which keeps the lists
 * of discounts, VIP offers and counted sales and works out what a refresh costs. Opening a tab
 * asks the server for its list, so a test prepares the answer, or has the request ignored, before
 * it calls open. Much of the work is about timing: refreshes still under way, lists that never
 * come and lists that come after the tab or the window has changed.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/GoodsManage.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "shop/mall/sale/SalePromotionNetwork.h"
#include "shop/mall/sale/SalePromotionView.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class SalePromotionTest : public GameTest {
  protected:
    static constexpr const char *kDiscounts = "tab_mall_11_discount_nor.png", *kForVips = "tab_mall_11_vip_nor.png";
    static constexpr const char *kBuy = "mall_11_buy_nor.png", *kRefresh = "mall_11_refresh.png";

    // Without a tab the window stays on the one it starts with. The 0.3 seconds let the list
    // arrive.
    Ref<SalePromotionView> open(const char* tab = nullptr) {
        auto window = make<SalePromotionView>();
        window->show();
        if (tab) tap(tab);
        run(0.3f);
        return window;
    }
    static SalePromotionNetwork& sales() { return SalePromotionNetwork::shared(); }
};

TEST_F(SalePromotionTest, ADiscountIsBoughtWholeForItsOnePriceAndIsThenSoldOut) {
    // With an empty bag the 5 stones found later can only come from this purchase, and 60 diamonds
    // are exactly its price.
    server().player.items = {};
    server().player.diamonds = 60;
    logIn();
    // 3720 seconds are 62 minutes, shown as 01:02; one second later 3719 round down to 01:01. The
    // final 0 counts the refreshes made, so all 3 free ones are left.
    server().answerOnce(8631, Reply{8635, 1, i16(1), i8(0), 3720, 0});
    open(kDiscounts);
    EXPECT_TRUE(find("New offers in 01:02") && find("Free refreshes: 3/3"));
    run(1);
    EXPECT_TRUE(find("New offers in 01:01"));
    tap(kBuy);
    tap("Confirm");
    run(1);
    EXPECT_EQ(received(8563).at(0).body, (Fields{i16(1), i16(1), i16(-1)}.bytes));
    EXPECT_EQ(PackManage::shared().findPropCount(sample::kFineStrongStone, PackType::items), 5);
    EXPECT_EQ(ownPlayer().diamonds.amount, 0);
    // The same offer, now with its flag at 1 for bought.
    receive(Reply{8635, 1, i16(1), i8(1), 3720, 0});
    EXPECT_TRUE(find("mall_11_soldout.png"));
    EXPECT_FALSE(find(kBuy));
}

TEST_F(SalePromotionTest, ACountedSaleCostsInTheBuyWindowWhatItsTileSays) {
    open();
    tap("Sale");
    run(0.3f);
    EXPECT_TRUE(find("No limit") && find("Less than 2 days"));
    tap(Point{717, 305});  // the button that gives the first offer away
    EXPECT_FALSE(find("Confirm"));
    tap(Point{629, 305});  // the first offer's buy button: 120 diamonds at 75 per cent
    tap("btn_add_small_nor.png");
    // 75 per cent of 120 is 90, and the add button has made it two pieces.
    EXPECT_TRUE(find("180"));
    tap("Confirm");
    awaitAnswers();
    EXPECT_TRUE(find("1820"));
}

TEST_F(SalePromotionTest, RefreshesAreFreeAtFirstAndThenCostMoreUpToALimit) {
    // The reply's last number is the count of refreshes already made. Counts 0 to 2 leave the next
    // one free, 3 makes it cost 10, each further one adds 5, and from 7 on it stays at 30.
    for (int made = 0; const int cost : {0, 0, 0, 10, 15, 20, 25, 30, 30}) {
        PackageUnit list(8635, Fields{0, 60, made++}.bytes);
        sales().parseGoods(RefreshType::promotion, list);
        EXPECT_EQ(sales().getRefreshCost(), cost);
    }
    // Enough for the first paid refresh at 10 but not for the second at 15, as only 14 are left.
    server().player.diamonds = 24;
    logIn();
    open(kForVips);
    for (int i = 0; i < 4; ++i) {
        tap(kRefresh);
        run(0.5f);
    }
    // The fourth tap sends nothing yet: it opens the question whether to pay.
    EXPECT_EQ(received(8634).size(), 3u);
    tap("mall_11_alert_confirm.png");
    run(0.5f);
    tap(kRefresh);
    EXPECT_TRUE(find(text("TXT_UNION_POINTNOTENOUGH")));
    EXPECT_EQ(received(8634).size(), 4u);
}

TEST_F(SalePromotionTest, NoSecondRefreshIsOfferedAtThePriceOfOneThatIsUnderWay) {
    server().answerOnce(8631, Reply{8635, 0, 60, 3});
    server().ignore(8633);
    open(kDiscounts);
    tap(kRefresh);
    tap("mall_11_alert_confirm.png");
    // The paid refresh has no answer yet, so the client still knows only the old price of 10 and
    // must not offer it again.
    tap(kRefresh);
    EXPECT_FALSE(find("mall_11_alert_confirm.png"));
    receive(Reply{8635, 0, 60, 4});
    run(0.3f);
    tap(kRefresh);
    EXPECT_TRUE(find("mall_11_alert_confirm.png") && find("15"));
}

TEST_F(SalePromotionTest, AfterARefreshWithoutAnAnswerTheNextOneIsNotTakenToBeFree) {
    server().answerOnce(8631, Reply{8635, 0, 60, 2});
    server().ignore(8633);
    open(kDiscounts);
    EXPECT_TRUE(find("Free refreshes: 1/3"));
    tap(kRefresh);
    run(16);
    // The server may have counted the lost refresh, so the old number of free ones is no longer
    // shown.
    EXPECT_FALSE(find("Free refreshes: 1/3"));
    server().answerOnce(8631, Reply{8635, 0, 60, 3});
    // This tap only fetches the list again. It reports 3 refreshes made, so the next tap has to
    // ask for payment, and the one refresh request stays the only one.
    tap(kRefresh);
    run(0.3f);
    tap(kRefresh);
    EXPECT_TRUE(find("mall_11_alert_confirm.png"));
    EXPECT_EQ(received(8633).size(), 1u);
}

TEST_F(SalePromotionTest, ALateListChangesNeitherAnotherTabNorTheNextWindow) {
    for (const int request : {8631, 8632}) server().ignore(request);
    const auto window = open(kDiscounts);
    run(15);
    tap(kRefresh);  // the price of the refresh is unknown
    run(16);
    EXPECT_TRUE(received(8633).empty());
    tap(kForVips);
    const Reply late{8635, 1, i16(1), i8(0), 60, 0};
    // The discounts' list arrives while the VIP tab waits for its own, so the loading sign has to
    // stay.
    receive({late, Reply{8638, i16(0)}});
    EXPECT_TRUE(LoadingPopView::isLoading() && find(text("TXT_CHAT_3_NEWSHOP")));
    run(16);
    window->dismiss();
    // Arrives with no window open; the next window must not show it as its own list.
    server().push(late);
    run(0.3f);
    open(kDiscounts);
    EXPECT_FALSE(find(kBuy));
}

TEST_F(SalePromotionTest, OffersWithoutARowAnItemOrAPriceAreLeftOut) {
    // The first row names an unknown item and the second lacks one of its prices. The reply below
    // also lists offer 4, which has no row, so only the third is left.
    writeTable("VipGoods.bin", "sid|propSid|amount|buyType|price|presentCost|vipRank",
               {"1|29999|1|POINT|9;-1|5;-1|1", "2|22001|1|POINT|9;-1||1", "3|22001|1|POINT|9;-1|5;-1|2"});
    writeTable("Goods.bin", "sid|propId|isHotgoods|price", {"1|29999|1|5;-1"});
    logIn();
    open();
    tap("btn_mall_11_buy_dis.png");
    EXPECT_FALSE(find("Confirm"));

    // Builds one counted sale. Of the three closing numbers the middle one is read as the pieces
    // already bought, hence the 2 expected at the end.
    const auto counted = [](int item, const Fields& prices) {
        return Fields{i16(9), item, i16(8), i16(0),  i16(26), i16(25), i8(1), 0, i16(0),
                      0,      0,    0,      i8(100), prices,  1,       2,     3};
    };
    const Fields price{i8(1), i16(-1), 5};
    receive({Reply{8636, 4, i16(1), i8(0), i16(2), i8(0), i16(3), i8(0), i16(4), i8(0), 60, 0},
             Reply{8638, i16(3), counted(sample::kUnknownItem, price), counted(sample::kRuby, i8(0)),
                   counted(sample::kTopaz, price)}});
    ASSERT_EQ(sales().list(RefreshType::vip).offers.size(), 1u);
    EXPECT_EQ(sales().list(RefreshType::vip).offers[0].vipRank, 2);
    ASSERT_EQ(sales().getCountedSaleGoodsArray().size(), 1u);
    EXPECT_EQ(sales().getCountedSaleGoodsArray()[0].countedBought, 2);
}

TEST_F(SalePromotionTest, TheHotOffersAreShownOneByOneAndTheShownOneIsBought) {
    open();
    // More taps than there are offers to pass, so the row stops at its last one. The single tap
    // back then shows the last but one, whose sid the order must carry.
    for (int i = 0; i < 5; ++i) tap(Point{503, 225});
    tap(Point{147, 225});
    const auto& hot = GoodsManage::shared().getHotSaleGoods();
    tap("btn_exclamationmark.png");
    EXPECT_TRUE(find("Description:"));
    tap("btn_mall_11_buy_nor.png");
    tap("Confirm");
    EXPECT_FALSE(find("Description:"));
    EXPECT_EQ(received(8520).at(0).body, (Fields{i16(1), i16(hot[hot.size() - 2].sid), i16(1), i16(-1), i8(0)}.bytes));
}

}  // namespace
}  // namespace game
