/*
 * Checks the auction window against a server whose answers the tests set. The window asks for a
 * shelf with 8801 and gets it in 8802, bids leave as 8811, and items are put up with 8809. The
 * lists are kept in the shared AuctionManage and not in the window, so several tests look at what
 * is left there or arrives late. open() puts a new window in place of the old one and waits for
 * its list.
 */
#include "actors/players/PlayerManage.h"
#include "bag/details/PropDetailView.h"
#include "core/Texts.h"
#include "sandbox/server/SampleItems.h"
#include "shop/auction/AuctionCtrl.h"
#include "tests/support/GameTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class AuctionTest : public GameTest {
  protected:
    static constexpr Point kFirstCell{960, 596}, kSecondCell{1044, 596}, kSlot{980, 318};
    static constexpr Point kBaseBox{1166, 246}, kFlatlyBox{1166, 200}, kSearchBox{150, 606};
    static constexpr int kForge = 10;

    struct Lot {
        // By default the player can bid on the lot: it has another seller, no bidder, and a base
        // of 50 below its flatly of 200.
        int id = 1, item = sample::kRuby, seller = 2002, bidder = 0, bid = 0, flatly = 200, base = 50, seconds = 600;

        Fields fields() const {
            // The order is that of the packet. The second name stays empty while nobody has bid.
            return {id,   item,   ServerItem{item}.record(), seller, "Linh", bidder, bidder ? "Hoa" : "", bid, flatly,
                    base, seconds};
        }
    };

    void open() {
        scene().removeChildren();
        scene().add(make<AuctionCtrl>());
        awaitAnswers();
    }
    void openWith(const Lot& lot) {
        // Replaces the server's answer, so the list holds just this lot whenever the window asks
        // for it.
        server().answer(8801, {8802, i8(kForge), 1, lot.fields()});
        open();
    }
    static std::vector<int> idsOf(const AuctionProps& lots) {
        std::vector<int> ids;
        for (const AuctionProp& lot : lots) ids.push_back(lot.auctionId);
        return ids;
    }
    static const AuctionProps& forgeShelf() { return AuctionManage::shared().shelfList(AuctionShelfType::forge); }
    void tapTwice(Point at) {
        tap(at);
        tapAgain(at);
        run(0.4f);
    }
    void enter(Point box, std::string_view keys) {
        tap(box);
        type(keys);
    }
    void expectHint(const char* button, const char* key) {
        tap(button);
        EXPECT_TRUE(find(text(key))) << key;
        // Otherwise the next check could find this hint instead of its own.
        PopViewManager::shared().dismissAllPopView();
    }
};

TEST_F(AuctionTest, ListsAreSortedAndEndWhereTheyCannotBeRead) {
    const auto stone = [](int id, int quality, int seconds, int price) {
        return Lot{.id = id, .item = sample::soulStone(quality, 1), .flatly = price, .seconds = seconds}.fields();
    };
    // Higher quality comes first, then the shorter time, then the lower price: lots 3 and 4 share
    // quality 5 and 50 seconds, and the price of 8 puts 4 ahead.
    receive(
        Reply{8802, i8(kForge), 4, stone(1, 3, 10, 9), stone(2, 5, 100, 9), stone(3, 5, 50, 9), stone(4, 5, 50, 8)});
    receive({Reply{8802, i8(4), 1, Lot{}.fields()}, Reply{8802, i8(14), 0}, Reply{8802, i8(255), 0}});
    EXPECT_EQ(idsOf(forgeShelf()), (std::vector{4, 3, 2, 1}));

    tolerate("packet 8806");
    // An unknown item ends the reading, so lot 3 behind it is lost too. The count of two billion
    // in the next packet is not believed: lot 5 is kept and the cut one dropped.
    receive(Reply{8804, i8(3), Lot{}.fields(), Lot{2, sample::kUnknownItem}.fields(), Lot{3}.fields()});
    receive(Reply{8806, 2'000'000'000, Lot{5}.fields(), 6, sample::kRuby, ServerItem{sample::kRuby}.record(), 2002});
    EXPECT_EQ(idsOf(AuctionManage::shared().saleList()), std::vector{1});
    EXPECT_EQ(idsOf(AuctionManage::shared().bidList()), std::vector{5});

    // Hours and minutes, with at least one minute shown: 7200 seconds are 2 hours and 0 minutes
    // but read "2 : 01".
    for (const auto& [seconds, shown] : {std::pair{3599, "0 : 59"}, {7200, "2 : 01"}, {30, "0 : 01"}}) {
        EXPECT_EQ(AuctionProp{.remainingTime = seconds}.remainingTime2String(), shown);
    }
}

TEST_F(AuctionTest, TheBidThatIsShownIsSent) {
    // Without a bid the base is offered. Otherwise it is one more than bid times factor, as in 100
    // * 1.1 + 1 = 111, but at most flatly: 190 would give 210, so 200 is sent. Two billion times
    // 1.1 does not fit an int and must still end at flatly.
    const std::tuple<const char*, Lot, int> cases[] = {
        {"1.1", {}, 50},
        {"1.1", {.bid = 100}, 111},
        {"1.1", {.bid = 190}, 200},
        {"1.05", {.bid = 100}, 106},
        {"1.1", {.bid = 2'000'000'000, .flatly = 2'100'000'000}, 2'100'000'000}};
    for (const auto& [factor, lot, price] : cases) {
        setSwitches({std::string("Auction_Bid_Up|") + factor});
        openWith(lot);
        ownPlayer().diamonds.amount = price;
        tap("btn_bid_nor.png");
        EXPECT_TRUE(find(std::to_string(price)));
        receive(Reply{8802, i8(kForge), 0});  // the popup has its own copy of the lot
        tap(text("TXT_LOGIN_UPDATE_CONFIRM"));
        EXPECT_EQ(received(8811).back().body, (Fields{i8(kForge), 1, price}.bytes));
        awaitAnswers();
    }
}

TEST_F(AuctionTest, ALotIsAskedForByShelfAndIdAndAListThatCameLateIsNotShownAtTheNextVisit) {
    receive(Reply{8802, i8(kForge), 1, Lot{7}.fields()});
    server().answer(8807, {8808, Lot{8}.fields()});
    // The answer is about lot 8, which is not on the shelf, so the shelf must stay as it is.
    AuctionManage::shared().sendGetAuctionProp(forgeShelf().front());
    awaitAnswers();
    EXPECT_EQ(received(8807).back().body, (Fields{i8(kForge), 7}.bytes));
    EXPECT_EQ(idsOf(forgeShelf()), std::vector{7});

    server().ignore(8801);
    open();
    EXPECT_FALSE(find("btn_bid_nor.png"));
}

TEST_F(AuctionTest, NobodyBuysHisOwnLotOutbidsHimselfOrSpendsWhatHeLacks) {
    openWith({.seller = ownPlayer().uid});
    expectHint("btn_bid_nor.png", "TXT_MALL_BUNENGPAI");
    expectHint("btn_auctionbuy_nor.png", "TXT_MALL_BUNENGPAI");
    openWith({.bidder = ownPlayer().uid, .bid = 60, .flatly = 2001});
    expectHint("btn_bid_nor.png", "TXT_MALL_DIANJINGPAI");
    tap("btn_auctionbuy_nor.png");
    expectHint(text("TXT_LOGIN_UPDATE_CONFIRM").c_str(), "TXT_CHAT_WARN_POINT_NOT_ENOUGH");
    EXPECT_TRUE(received(8811).empty());

    tap(Point{409, 551});
    EXPECT_TRUE(dynamic_cast<PropDetailView*>(PopViewManager::shared().getCurPopView()));
}

TEST_F(AuctionTest, AfterABidTheNextOneWaitsForAListThatIsNewer) {
    openWith({});
    for (const int request : {8801, 8811}) server().ignore(request);
    const auto askForList = [] { AuctionManage::shared().sendGetAuctionList(AuctionShelfType::forge); };
    // This question is still open when the bid is made, so the first list to come may be older
    // than the bid and must not offer another. The list for the question asked after the bid may.
    askForList();
    tap("btn_bid_nor.png");
    tap(text("TXT_LOGIN_UPDATE_CONFIRM"));
    const auto offersABid = [this](const Lot& lot) {
        receive(Reply{8802, i8(kForge), 1, lot.fields()});
        tap("btn_bid_nor.png");
        return find("auction_bid_text.png") != nullptr;
    };
    EXPECT_FALSE(offersABid({}));
    askForList();
    EXPECT_TRUE(offersABid({.bidder = 2003, .bid = 60}));
    EXPECT_EQ(received(8811).size(), 1u);
}

TEST_F(AuctionTest, ASearchLastsUntilAListHasNoMatchOrTheShelfChanges) {
    open();
    enter(kSearchBox, "Ruby!\n");
    EXPECT_TRUE(find("Linh"));  // nothing was found, so the shelf is still shown
    // Deletes the "!", so "Ruby" is searched for and the lot that does not match goes. It has to
    // stay away while time passes and the list is renewed.
    enter(kSearchBox, "\b\n");
    EXPECT_FALSE(find("Linh"));
    run(5.5f);
    EXPECT_TRUE(find("Hoa") && !find("Linh"));
    // With a search on, a term without a match empties the page. The next list has no match
    // either, which ends the search.
    enter(kSearchBox, "!\n");
    EXPECT_FALSE(find("btn_bid_nor.png"));
    run(5);
    EXPECT_TRUE(find("Linh"));

    tap(text("TXT_MALL_ARMS"));
    EXPECT_FALSE(find("btn_bid_nor.png"));
    EXPECT_EQ(received(8801).back().body, i8(0).bytes);
    scene().removeChildren();
    EXPECT_TRUE(forgeShelf().empty());
}

TEST_F(AuctionTest, TheServerIsAskedAtMostOnceASecondAndTheListStaysWhereItIs) {
    // Without the switch no list is asked for within 3 seconds. An interval of 0.01 gives 3
    // requests in that time, so it is raised to a second.
    for (const auto& [row, requests] : {std::pair{"other|1", 0u}, {"Auction_Refresh_Time|0.01", 3u}}) {
        setSwitches({row});
        open();
        server().forgetRequests();
        run(3);
        EXPECT_EQ(received(8801).size(), requests);
    }
    drag({700, 150}, {700, 560});
    run(3);
    const Point last = find("btn_bid_nor.png")->windowBox().centre();
    run(2);
    EXPECT_EQ(find("btn_bid_nor.png")->windowBox().centre(), last);
}

TEST_F(AuctionTest, OnlyAnUnboundItemWithItsDepositAndSoundPricesIsPutUp) {
    auto& player = server().player;
    player.equipment = {{0, {.sid = sample::kBatWings, .bound = true}},
                        {1, {.sid = sample::kStrawHat, .secondsLeft = 0}}};
    player.items = {{3, {sample::kScrapIron, 7}}, {9, {sample::kGoldenKey, 11}}};
    logIn();
    open();
    tap("btn_auctionsale_nor.png");
    const char* sell = "btn_beginauction_nor.png";
    expectHint(sell, "TXT_MALL_WUPINFANGRU");
    // The bound wings and the hat with no time left are not offered, so the cells hold the iron
    // and the keys. The second choice replaces the first. The deposit is two gold a piece: 7 make
    // 14, and 11 make 22.
    tapTwice(kSecondCell);
    tapTwice(kFirstCell);
    EXPECT_TRUE(find("14"));
    tapTwice(kSlot);
    EXPECT_FALSE(find("14"));
    tapTwice(kSecondCell);
    ownPlayer().gold.amount = 21;
    expectHint(sell, "TXT_MALL_YAJIN");
    ownPlayer().gold.amount = 22;
    expectHint(sell, "TXT_MALL_SHURUJIAGE");
    // The x is dropped, which leaves 50. A flatly of 50 is then refused, as it is not above the
    // base. The box keeps six digits, so 12345 typed after 50 gives 501234.
    enter(kBaseBox, "5x0");
    enter(kFlatlyBox, "50");
    expectHint(sell, "TXT_MALL_YIKOUJIA");
    enter(kFlatlyBox, "12345");
    tap(sell);
    ASSERT_EQ(received(8809).size(), 1u);
    EXPECT_EQ(received(8809)[0].body, (Fields{i8(0), i16(9), i16(11), 50, 501234}.bytes));

    // The bag changes while another page is shown. The item that lay in the slot may have gone.
    awaitAnswers();
    // The iron goes into the slot. Its place in the bag then holds keys, so the slot must be empty
    // on the return, and the four keys cost a deposit of 8.
    tapTwice(kFirstCell);
    tap("btn_auctionview_nor.png");
    player.items = {{3, {sample::kGoldenKey, 4}}};
    receive(player.list(PackType::items));
    tap("btn_auctionsale_nor.png");
    expectHint(sell, "TXT_MALL_WUPINFANGRU");
    tapTwice(kFirstCell);
    EXPECT_TRUE(find("8"));

    tap("btn_cancelauction_nor.png");
    EXPECT_EQ(received(8810).size(), 1u);
}

}  // namespace
}  // namespace game
