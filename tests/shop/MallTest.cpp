/*
 * Plays the mall from its tabs to the requests it sends: paging, searching, trying on, the cart,
 * presents and timed sales. The fixture puts a new MallCtrl into an emptied scene and waits for
 * the server's answers; a test that afterwards changes tables or switches has to call open again.
 * The cart is not part of the mall but lies in the shared GoodsManage, so tests fill and read it
 * directly while the windows work on the same entries. Answers come from the test server by
 * themselves, or by hand through receive after a request has been ignored, which is how late and
 * mixed-up answers are staged.
 */
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/GoodsManage.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "shop/mall/FittingRoom.h"
#include "shop/mall/MallCtrl.h"
#include "shop/mall/MallView.h"
#include "shop/mall/Offers.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class MallTest : public GameTest {
  protected:
    static constexpr Point kNextPage{925, 156}, kSearchBox{1143, 591}, kHatCell{62, 612};
    static constexpr Point kHideHat{371, 288};

    MallTest() { open(); }
    void open() {
        scene().removeChildren();
        mall = &scene().add(make<MallCtrl>());
        awaitAnswers();
    }

    // Offers lie in two columns, 393 apart, with rows 115 apart going down, which means towards
    // smaller y. Index 3 is column 1 of row 1, so (873, 328), and its icon is tapped at (926,
    // 391).
    static Point tile(int index) {
        return {480 + 393 * static_cast<float>(index % 2), 443 - 115 * static_cast<float>(index / 2)};
    }
    static Point icon(int index) { return tile(index) + Point{53, 63}; }
    static Point cartButton(int index) { return tile(index) + Point{330, 76}; }
    static Point buyButton(int index) { return tile(index) + Point{160, 25}; }
    static Point giveButton(int index) { return tile(index) + Point{295, 25}; }
    static std::vector<Goods>& cart() { return GoodsManage::shared().cart; }
    // The item must be on sale in the current goods table, since the found pointer is dereferenced
    // unchecked.
    static const Goods& offer(int item) { return *GoodsManage::shared().findGoodsByPropId(item); }

    bool shows(int item) { return find(offer(item).getProp()->name()); }
    // Reads the figure now on display, not the player's real equipment; 0 means that nothing is
    // shown on that part.
    int worn(Part part) { return mall->getMallLayer().fittingRoom().figure().outfit().shownParts()[part].sid; }
    void tapTwice(Point at) {
        tap(at);
        tapAgain(at);
        run(0.6f);
    }
    void showHats() {
        tap("Equipment");
        tap(Point{737, 591});
    }
    // Whether this hint is shown. Then waits until it has gone.
    bool hints(const char* key) {
        const bool isShown = find(text(key));
        run(3);
        return isShown;
    }
    // Exactly one such request was sent, with these fields.
    void expectSent(int request, const Fields& fields) {
        const auto requests = received(request);
        // A failed ASSERT leaves only this helper, which protects the access to the first request;
        // the calling test goes on.
        ASSERT_EQ(requests.size(), 1u);
        EXPECT_EQ(requests[0].body, fields.bytes);
    }

    // Set anew by each open, which first takes the former mall out of the scene.
    MallCtrl* mall = nullptr;
};

TEST_F(MallTest, PagesAreTurnedByArrowsAndByDragsThatEndOnTheNearest) {
    const std::string stone = std::to_string(sample::kRoughStrongStone) + "|POINT|PROP|FORGE|5;-1";
    const std::string drill = std::to_string(sample::kGemDrill) + "|POINT|PROP|FORGE|30;-1";
    // Six stones fill the first page and the two drills go to the second, so the item on show
    // tells which page is open.
    writeTable("Goods.bin", "propId|buyType|superLabel|subLabel|price",
               {stone, stone, stone, stone, stone, stone, drill, drill});
    logIn();
    open();
    tap("Items");
    const auto page = [this] {
        run(0.5f);
        // Exactly one of the two items may be visible. Both or neither would mean that the list
        // came to rest between pages.
        EXPECT_NE(shows(sample::kRoughStrongStone), shows(sample::kGemDrill));
        return shows(sample::kGemDrill) ? 1 : 0;
    };
    EXPECT_TRUE(find("mall_btn_left_dis.png"));
    tap(kNextPage);
    EXPECT_EQ(page(), 1);
    EXPECT_TRUE(find("mall_btn_right_dis.png"));
    // There is no page beyond the last, so even this long drag has to spring back.
    drag({1200, 400}, {500, 400});
    EXPECT_EQ(page(), 1);
    // 300 to the right is less than half a page and falls back to the second page, while the 500
    // of the next drag reaches the first.
    drag(icon(0), icon(0) + Point{300, 0});
    EXPECT_EQ(page(), 1);
    drag(buyButton(0), buyButton(0) + Point{500, 0});
    EXPECT_EQ(page(), 0);
    EXPECT_TRUE(find("mall_btn_left_dis.png"));
    // The drags began on an icon and on a buy button, yet neither may count as a tap.
    EXPECT_FALSE(find("Confirm") || find("Description:"));
}

TEST_F(MallTest, ASearchIsRepeatedForTheOtherSexAndTellsWhenItFindsNothing) {
    tap("btn_search_nor.png");
    EXPECT_FALSE(find("Found"));
    tap(kSearchBox);
    type(offer(sample::kWitchHat).getProp()->name() + "\n");
    EXPECT_TRUE(find("Found") && find("mall_btn_left_dis.png") && find("mall_btn_right_dis.png"));
    EXPECT_TRUE(hints("TXT_MALL_PROMPT_NOT_SEARCH_RESULT"));
    // The words are not typed again: changing the sex repeats the search, which now has a result.
    tap("Female");
    EXPECT_TRUE(find("btn_goodsbg_nor.png"));
}

TEST_F(MallTest, WhatIsTriedOnShowsOnItsOwnFigureAndLiesInTheCartOnce) {
    const int ownHat = worn(Part::headDress);
    showHats();
    // A double tap tries the hat on at once, without the window that offers to do so.
    tapTwice(icon(0));
    EXPECT_FALSE(find("Try on"));
    tap(icon(1));
    run(0.6f);
    tap("Try on");
    tap("Female");  // while the hat's icon flies
    run(0.6f);
    // The helmet belongs to the male figure even though the switch came before its icon had
    // landed, so the female one stays bareheaded.
    EXPECT_EQ(worn(Part::headDress), 0);
    // Two hats were tried on, but the second took the place of the first in the cart, as both sit
    // on the same part.
    ASSERT_EQ(cart().size(), 1u);
    EXPECT_EQ(cart()[0].propId, sample::kKnightHelmet);

    tapTwice(icon(0));
    EXPECT_EQ(worn(Part::headDress), sample::kStrawHat);
    tap(kHideHat);
    EXPECT_EQ(worn(Part::headDress), 0);
    tap("Male");
    EXPECT_EQ(worn(Part::headDress), sample::kKnightHelmet);
    // Hiding the hat was chosen on the female figure and must not carry over to the male one.
    EXPECT_FALSE(find("btn_hidehat_sel.png"));
    tap(kHatCell);
    run(0.6f);
    tap("Take off");
    EXPECT_EQ(worn(Part::headDress), 0);
    tap("Own look");
    EXPECT_EQ(worn(Part::headDress), ownHat);
    tapTwice(kHatCell);
    EXPECT_EQ(worn(Part::headDress), 0);
    // All the trying on and taking off changed only the figure; the player still wears his own
    // hat.
    EXPECT_EQ(ownPlayer().getWearSid(WearType::hat), ownHat);
}

TEST_F(MallTest, TheCartTakesThirtyOneEntriesAndOpensOnlyWhenAllHaveLanded) {
    tap("Cart");
    EXPECT_TRUE(hints("TXT_MALL_WARN_CART_EMPTY"));
    // Filled directly up to one below the limit, so that the next entry is the last to fit.
    cart().assign(30, offer(sample::kFrostCrossbow));
    tap("Equipment");
    tap(icon(0));
    tap(icon(0));  // a weapon is not tried on
    // Tapped while the new entry is still on its way. The window waits for it and then shows all
    // 31.
    tap("Cart");
    run(0.6f);
    ASSERT_EQ(cart().size(), 31u);
    EXPECT_FALSE(cart().back().isTriedOn);
    EXPECT_TRUE(find("1380"));
    tap("btn_back_normal_nor.png");
    tap(cartButton(0));
    EXPECT_TRUE(hints("TXT_MALL_WARN_CART_FULL"));
    EXPECT_EQ(cart().size(), 31u);
}

TEST_F(MallTest, TheCartBuysOnceWhatItsRowsShowAndStaysAfterARefusal) {
    Goods onSale = offer(sample::kButterflyWings);  // 120 for 30 days or 400, at 70 per cent
    cart() = {offer(sample::kGemDrill), onSale, offer(sample::kRuby), offer(sample::kPlaster)};
    tap("Cart");
    // Moves the wings on from the 30 days for 120 to the lasting price: 400 at 70 per cent gives
    // the 280 expected below.
    tap("btn_right_small_nor.png");
    tap(Point{866, 576});  // deletes the first row
    // Refuses the first order only. The cart has to keep its three rows, and buying again gets the
    // server's usual answer.
    server().answerOnce(8520, Reply{8522, i8(0)});
    tap("Buy");
    tap("Buy");
    EXPECT_TRUE(find("280") && find("20") && find("15"));
    // Two taps on the button make one order. It holds the number of rows, then sid, count and term
    // for each, then a closing byte; the wings go out with -1, the lasting term, and the plaster
    // with 7 days.
    expectSent(8520, {i16(3), i16(902), i16(1), i16(-1), i16(53), i16(1), i16(-1), i16(52), i16(1), i16(7), i8(0)});
    run(4);
    EXPECT_EQ(cart().size(), 3u);
    tap("Buy");
    awaitAnswers(16);
    EXPECT_TRUE(cart().empty());
    EXPECT_FALSE(find("Empty"));
    EXPECT_TRUE(find("1720"));
}

TEST_F(MallTest, TheLateAnswerToASinglePurchaseLeavesTheCartAlone) {
    cart() = {offer(sample::kGemDrill)};
    server().ignore(8520);
    tap(buyButton(0));
    tap("Confirm");
    tap("Cart");
    receive(Reply{8522, i8(125)});
    EXPECT_EQ(cart().size(), 1u);
    // This button belongs to the cart's window, so finding it proves that the window was not
    // closed by the other order's answer.
    EXPECT_TRUE(find("Empty"));

    // A single purchase was ordered first, then the cart: the first answer belongs to the purchase.
    run(4);  // the hint has gone
    tap("btn_back_normal_nor.png");
    tap(buyButton(0));
    tap("Confirm");
    tap("Cart");
    tap("Buy");
    run(0.5f);
    // An answer carries only a result and no order number, so orders and answers are matched by
    // their sequence. This refusal ends the single purchase; the cart's order is still open, and
    // the next tap must not send it twice. The success that follows then empties the cart.
    receive(Reply{8522, i8(0)});
    tap("Buy");
    EXPECT_EQ(received(8520).size(), 3u) << "a single one twice, and the cart";
    receive(Reply{8522, i8(125)});
    EXPECT_TRUE(cart().empty());
}

TEST_F(MallTest, WhatIsSoldLeavesTheCartAlsoWhenItsWindowHasClosed) {
    server().ignore(8520);
    cart() = {offer(sample::kGemDrill)};
    tap("Cart");
    tap("Buy");
    tap("btn_back_normal_nor.png");
    // Added after the order went out, so the answer may remove the drill but must leave the ruby.
    cart().push_back(offer(sample::kRuby));
    receive(Reply{8522, i8(125)});
    ASSERT_EQ(cart().size(), 1u);
    EXPECT_EQ(cart()[0].propId, sample::kRuby);

    // The server refuses only by a message. The next answer belongs to another order.
    server().answer(8520, Reply{5018, "Not now."});
    tap("Cart");
    tap("Buy");
    run(2);
    // The message has already ended the cart's order, so this success must not be taken for it.
    receive(Reply{8522, i8(125)});
    EXPECT_EQ(cart().size(), 1u);
}

TEST_F(MallTest, WithoutEnoughMoneyNothingIsBoughtOrGiven) {
    const auto costing = [](int item, int price, int count) {
        Goods goods = offer(item);
        goods.prices = {{price, Price::kForEver}};
        goods.count = count;
        return goods;
    };
    // 4 times 2^30 is 2^32, which would wrap to 0 in 32 bits and seem affordable.
    const Goods beyond32Bits = costing(sample::kGemDrill, 1 << 30, 4), medals = costing(sample::kRuby, 41, 1);
    const Goods coupons = costing(sample::kPlaster, 301, 1);
    // The first three rows fix the order of the warnings: points come before coupons, and coupons
    // before medals. The fourth shows that goods sold for medals cannot be given away, whatever
    // the player owns.
    const std::tuple<std::vector<Goods>, const char*, const char*> cases[] = {
        {{medals, coupons, beyond32Bits}, "Buy", "TXT_UNION_POINTNOTENOUGH"},
        {{medals, coupons}, "Buy", "TXT_MALL_WARN_GIFTS_NOT_ENOUGH"},
        {{medals}, "Buy", "TXT_MALL_TIPS_MEDAL_NOT_ENOUGH"},
        {{offer(sample::kRuby)}, "Give", "TXT_PACKAGE_WARN_NOT_SEND_GIFTS"},
        {{beyond32Bits}, "Give", "TXT_UNION_POINTNOTENOUGH"}};
    for (const auto& [entries, button, told] : cases) {
        cart() = entries;
        tap("Cart");
        tap(button);
        EXPECT_TRUE(hints(told)) << told;
        while (find("btn_back_normal_nor.png")) tap("btn_back_normal_nor.png");
    }
    EXPECT_TRUE(received(8520).empty() && received(8521).empty());
}

TEST_F(MallTest, APresentGoesToAFriendWithAMessageOfAtMostFiftyCharacters) {
    receive(Reply{6502, i16(1), 2001, "Minh", i8(1), i16(9), i8(0), i8(0), 0, i8(1), i8(3), 0, i8(0), i8(0), 0});
    // Exactly the half price of 80, so the present is just affordable.
    ownPlayer().diamonds.amount = 40;
    tap("Sale");
    awaitAnswers();
    tap(giveButton(0));  // 80 at half the price
    tap("Confirm");
    EXPECT_TRUE(hints("TXT_MALL_ACCEPTER"));
    tap("btn_friendslist_nor.png");
    tap("Minh");
    tap("mall_message_bg.png");
    // The emoji and the rest of this input are dropped, which leaves only the accented letter. Of
    // the 60 letters typed next 49 fit, because the limit counts characters and not the 51 bytes
    // they take.
    type("à😀lost");
    type(std::string(60, 'x'));
    tap("Confirm");
    expectSent(8521, {i16(1), i16(901), i16(1), i16(-1), 2001, "Minh", "à" + std::string(49, 'x')});
}

TEST_F(MallTest, TheCartIsGivenToAStrangerWithTheUsualWords) {
    cart() = {offer(sample::kGemDrill)};
    tap("Cart");
    tap("Give");
    tap(Point{650, 438});
    type("Stranger\n");
    tap("Confirm");
    // A typed name goes out with the player number 0, and an untouched message is replaced by the
    // standard text.
    expectSent(8521, {i16(1), i16(12), i16(1), i16(-1), 0, "Stranger", text("TXT_MALL_SEZ_CASE")});
    awaitAnswers();
    EXPECT_TRUE(cart().empty());
}

TEST_F(MallTest, GoodsForCouplesAndGuildLeadersAreSoldOnlyToThem) {
    tap("Wedding");
    tap(buyButton(0));
    EXPECT_TRUE(hints("TXT_VIP_NOT_BUY_MARRY"));
    tap("Guild");
    tap(buyButton(0));
    EXPECT_TRUE(hints("TXT_VIP_NOT_BUY_UNION"));
    // Changed while the mall is open: the right to buy is checked at the tap, so no new window is
    // needed.
    ownPlayer().guildPost = 4;
    tap(buyButton(0));
    EXPECT_TRUE(find("Confirm"));
}

TEST_F(MallTest, TheOperatorsSwitchOffPresentsWeddingsAndRecharging) {
    setSwitches({"GET_OFF_ON|0"});
    open();
    cart() = {offer(sample::kGemDrill)};
    tap("Cart");
    // Shows that the cart's window is open; otherwise the missing buttons below would prove
    // nothing.
    EXPECT_TRUE(find("Empty"));
    EXPECT_FALSE(find("Give") || find("Wedding") || find("btn_recharge_nor.png"));
}

TEST_F(MallTest, ASaleListThatComesLateNeitherHoldsThePlayerNorTurnsHisPage) {
    server().ignore(8557);
    tap("Sale");
    EXPECT_TRUE(LoadingPopView::isLoading());
    // Outlasts the wait for the answer, after which the sale tab shows the offers it already has.
    run(16);
    EXPECT_TRUE(find("No limit") && find("Less than 2 days"));
    tap("Items");
    tap(kNextPage);
    // By now the second page of another tab is open, and the late list must leave it there.
    receive(Reply{8558, i16(0)});
    run(0.5f);
    EXPECT_TRUE(shows(sample::kGemDrill));
}

TEST_F(MallTest, TheCountdownOfASaleIsRoundedUpToItsNextStep) {
    constexpr int kMinute = 60, kHour = 3600, kDay = 86400;
    // A time exactly on a step belongs to the next larger one: 12 hours read as less than a day,
    // one second less as less than 12 hours. Below 10 minutes whole minutes are shown, rounded
    // down, so 599 seconds give 9, and anything under a minute counts as over.
    const std::pair<int, const char*> cases[] = {{6 * kDay, "More than 6 days"},
                                                 {6 * kDay - 1, "Less than 6 days"},
                                                 {kDay, "Less than 2 days"},
                                                 {12 * kHour, "Less than 1 days"},
                                                 {12 * kHour - 1, "Less than 12 hours"},
                                                 {3 * kHour, "Less than 6 hours"},
                                                 {2 * kHour, "Less than 3 hours"},
                                                 {kHour, "Less than 2 hours"},
                                                 {30 * kMinute, "Less than 1 hours"},
                                                 {15 * kMinute, "Less than 30 minutes"},
                                                 {10 * kMinute, "Less than 15 minutes"},
                                                 {10 * kMinute - 1, "9 minutes"},
                                                 {59, "The sale is over"},
                                                 {-kDay, "The sale is over"}};
    // Ten days long, so that even 6 days before the end the sale has long begun and the texts for
    // its start do not interfere.
    const Goods sale{.startTime = 10 * kDay, .endTime = 20 * kDay};
    for (const auto& [left, shown] : cases) EXPECT_EQ(saleCountdown(sale, sale.endTime - left), shown);
    EXPECT_EQ(saleCountdown(sale, sale.startTime - 4 * kHour), "Starts within 6 hours");
    EXPECT_EQ(saleCountdown(sale, sale.startTime - 1), "It begins!");
}

TEST_F(MallTest, ASceneThatCannotBeOpenedLeavesTheMallAlive) {
    tolerate("scene 99");
    receive(Reply{23, i8(1), i16(99)});
    tap("Items");
    EXPECT_TRUE(shows(sample::kRoughStrongStone));
    server().ignore(22);
    post("event_key_back_clicked");
    // The mall still listens to the back key after the failed change of scene and asks once to
    // leave.
    expectSent(22, i16(1));
}

}  // namespace
}  // namespace game
