/*
 * Checks the shop's lists, sale, cart and orders. A small goods table is written before the login;
 * the tests then query the shared shop, feed it a sale packet, fill its cart and compare the
 * orders sent to the server. Sale and cart live in that one shared object and are emptied by a
 * login, so each test begins with the login in the fixture's constructor.
 */
#include "bag/buying/GoodsManage.h"
#include "sandbox/server/SampleItems.h"
#include "tests/bag/BagTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class GoodsTest : public BagTest {
  protected:
    using Sids = std::vector<int>;
    static constexpr int kGirl = 0, kBoy = 1;

    GoodsTest() {
        // Each price cell is an amount and its days, with -1 for ever: offer 1 costs 10 for 7 days
        // or 50 for good. Offer 2 has its labels in small letters and must still be listed beside
        // offer 1. Offer 5 has no price, so it must not be found.
        writeTable("Goods.bin", "sid|propId|buyType|superLabel|subLabel|canPresent|isHotgoods|price|price",
                   {"1|2001|POINT|EQUIPMENT|HAT|1|0|10;7|50;-1", "2|2002|gifts|equipment|hat|0|0|20;-1",
                    "3|2501|POINT|EQUIPMENT|HAT|1|0|20;-1|", "4|29999|POINT|EQUIPMENT|HAT|1|0|20;-1",
                    "5|2502|POINT|EQUIPMENT|HAT|1|0||", "6|22001|POINT|RECOMMENT|HOT|1|1|5;-1",
                    "7|22001|MEDAL|PROP|FORGE|1|0|5;-1", "8|22011|POINT|PROP|FORGE|1|1|5;-1",
                    "9|22002|POINT|RECOMMENT|NEW|1|0|9;-1", "10|25101|POINT|PROP|FUNCTION|1|0|9;7",
                    "11|3|POINT|EQUIPMENT|WEAPON|1|0|9;-1", "12|6001|POINT|BEAUTY|WING|1|0|9;-1"});
        logIn();
    }

    static GoodsManage& shop() { return GoodsManage::shared(); }
    static Sids sidsOf(const std::vector<Goods>& offers) {
        Sids sids;
        for (const Goods& goods : offers) sids.push_back(goods.sid);
        return sids;
    }
    static Sids onSale() { return sidsOf(shop().filterGoods({}, GoodsShowLabel::limitedSale, kBoy)); }
    static void addToCart(int sid, bool isTriedOn = false) {
        // Works on a copy, so that the mark stays out of the shop's own list. The sid must be one
        // that findGoodsById knows, which rules out 4, 5 and 8.
        Goods goods = *shop().findGoodsById(sid);
        goods.isTriedOn = isTriedOn;
        shop().addGoodsIntoShoppingCar(goods);
    }
};

TEST_F(GoodsTest, ListsHoldWhatThePlayerCanBuyAndUse) {
    using enum GoodsShowLabel;
    EXPECT_EQ(sidsOf(shop().filterGoods(equipment, hat, kGirl)), Sids{3});
    EXPECT_TRUE(shop().filterResult()[0].permanentOnly());
    EXPECT_EQ(sidsOf(shop().filterGoods(equipment, hat, kBoy)), (Sids{1, 2}));
    EXPECT_TRUE(shop().isGoodsExist({.propId = sample::kKnightHelmet, .buyType = BuyType::gifts}));
    EXPECT_FALSE(shop().isGoodsExist({.propId = sample::kKnightHelmet, .buyType = BuyType::point}));
    EXPECT_EQ(sidsOf(shop().getHotSaleGoods()), (Sids{6, 8}));

    // Offers 6 and 7 sell the same ruby; the search and the lookup by item both pass over 6, the
    // recommended one. The search minds capitals.
    EXPECT_EQ(sidsOf(shop().search("Rub", kBoy)), Sids{7});
    EXPECT_EQ(sidsOf(shop().search("RUB", kBoy)), Sids{});

    EXPECT_EQ(shop().findGoodsByPropId(sample::kRuby)->sid, 7);
    EXPECT_EQ(shop().findGoodsByPropId(sample::kSapphire)->sid, 8);
    // Offer 8 is hot: its item leads to it above, but its own number does not.
    for (const int sid : {4, 5, 8}) EXPECT_EQ(shop().findGoodsById(sid), nullptr) << sid;
}

TEST_F(GoodsTest, TheSaleIsWhatTheServerSentLastAndWhole) {
    shop().requestSaleGoods();
    awaitAnswers();
    EXPECT_EQ(onSale(), (Sids{901, 902, 903, 904}));

    const auto offer = [](int sid, const Fields& prices) {
        return Fields{i16(sid), sample::kSapphire,
                      i16(4),   i8(1),
                      i8(0),    i16(0),
                      i16(22),  i8(0),
                      1,        i16(2),
                      3,        100,
                      200,      i8(75),
                      prices,   -1};
    };
    // The packet breaks off inside its third offer, so the complaint has to be allowed before it
    // arrives. Offer 20 has no prices and is dropped, 22 is incomplete, and 21 alone replaces the
    // four offers from before.
    tolerate("packet 8558");
    receive(Reply{8558, i16(-1), offer(20, i8(0)), offer(21, {i8(2), i16(7), 10, i16(-1), 50}), i16(22), 7});
    EXPECT_EQ(onSale(), Sids{21});
    const Goods& goods = *shop().findGoodsByPropId(sample::kSapphire);  // the table's offer is found before the hot one
    EXPECT_EQ(std::tie(goods.buyType, goods.canPresent, goods.startTime, goods.endTime, goods.remainCount),
              std::tuple(BuyType::medal, false, 100, 200, -1));
    // The first price is 10 for 7 days; at 75 percent that is 7.5, cut to 7.
    EXPECT_EQ(std::tuple(goods.getUintTime(), goods.getUintDiscountPrice(), goods.prices[1].days),
              std::tuple(7, 7, -1));

    addToCart(21);
    logIn();
    EXPECT_TRUE(onSale().empty() && shop().cart.empty());
}

TEST_F(GoodsTest, TheCartStacksOnlyWhatStacksAndLastsForEver) {
    // Offer 7 is stacked. Offer 10 lasts 7 days and offer 11 is a weapon, so their second copies
    // get entries of their own.
    for (const int sid : {7, 10, 11, 2, 7, 10, 11, 2}) addToCart(sid);
    EXPECT_EQ(sidsOf(shop().cart), (Sids{7, 10, 11, 2, 10, 11}));
    EXPECT_EQ(shop().cart[0].count, 2);

    shop().cart = {shop().cart[0]};
    // 2 + 99 = 101 pieces: the first entry stops at 99 and the other 2 open a new one.
    for (int i = 0; i < 99; ++i) addToCart(7);
    ASSERT_EQ(shop().cart.size(), 2u);
    EXPECT_EQ(std::pair(shop().cart[0].count, shop().cart[1].count), std::pair(99, 2));
}

TEST_F(GoodsTest, WhatIsTriedOnReplacesWhatWasOnlyTriedOnInItsPlace) {
    // Hat 2 takes the place of hat 1, and then of itself, while the wing 12 stays because it is
    // worn elsewhere.
    for (const int sid : {1, 12, 2, 2}) addToCart(sid, true);
    EXPECT_EQ(sidsOf(shop().cart), (Sids{12, 2}));
    // Once hat 2 is also added plainly it is no longer only tried on, so hat 1 now joins it
    // instead of replacing it.
    addToCart(2);
    addToCart(1, true);
    EXPECT_EQ(sidsOf(shop().cart), (Sids{12, 2, 1}));
}

TEST_F(GoodsTest, OrdersNameEachOfferWithItsCountAndDays) {
    std::vector offers{*shop().findGoodsById(1), *shop().findGoodsById(7)};
    offers[1].count = 30;
    // The number of offers, then sid, count and days of each: 1, 1, 7 and 7, 30, -1.
    const Fields order{i16(2), i16(1), i16(1), i16(7), i16(7), i16(30), i16(-1)};
    bag().sendBuyGoods({});
    expectRequest(8500, 8520, {order, i8(0)}, [&] { bag().sendBuyGoods(offers); });
    expectRequest(8500, 8521, {order, 1002, "Bao", "Hi"}, [&] { bag().sendGiftGoods(offers, 1002, "Bao", "Hi"); });
    // One promoted offer turns the whole order into 8563, which carries no counts.
    offers[0].isPromotion = true;
    expectRequest(8500, 8563, {i16(2), i16(1), i16(7), i16(7), i16(-1)}, [&] { bag().sendBuyGoods(offers); });
    // The empty order sent nothing, and the promoted one went out under another number.
    EXPECT_EQ(received(8520).size(), 1u);
}

}  // namespace
}  // namespace game
