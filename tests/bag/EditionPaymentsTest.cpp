/*
 * Follows payments from the order, through the call to the device, to the receipt that the server
 * has to confirm. The fixture logs in a chosen player with a chosen strategy, buy() places the
 * order and endPayment() plays the device's result. The tables compare the wording of the
 * strategies; the parameterized tests then put the same demands on each kind that reports
 * receipts. Stored receipts outlive start(), so a second start() shows what is sent again at a
 * later login.
 */
#include <sqlite3.h>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/Receipts.h"
#include "bag/buying/editions/DirectStrategies.h"
#include "bag/buying/editions/GoogleStrategies.h"
#include "bag/buying/editions/OrderStrategies.h"
#include "core/Folders.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/MainThread.h"
#include "engine/system/Protection.h"
#include "login/editions/PelodinPlatformManager.h"
#include "session/CommonManage.h"
#include "session/GameSession.h"
#include "tests/bag/BagTest.h"
#include "tests/support/TablesTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

using MakeStrategy = Ref<ChargeStrategy> (*)();
// Turns a strategy type into a plain function pointer, so that tables can list strategies as
// values. Each call makes a new object that remembers nothing of the payment before.
template <class Strategy>
Ref<ChargeStrategy> of() {
    return make<Strategy>();
}

class EditionPaymentsTest : public BagTest {
  protected:
    using Texts = std::vector<std::string>;
    static constexpr const char* kPurchase = "receiveJNICallPurshase";

    // The single product is the source of the expected texts: sid 2, id gems, and 60 with a gift
    // of 6, shown as "Diamonds*60 + 6". The device gives the purchase call no answer of its own;
    // endPayment() decides how it ends.
    EditionPaymentsTest() {
        writeTable("iapConfig_Android_ZoriRiza_VN.bin", "sid|id|count|presentation|price|image|code|display|googleid",
                   {"2|gems|60|6|4.9|diamond_1.png|C2|Sixty|g.60"});
        device.answer(kPurchase, nullptr);
    }

    // The order matters. Requests and calls of the login are forgotten first, so that later counts
    // hold only what the payments cause. The server id and uid must be set before purchases
    // resume, because receipts are stored by them: server 3 and uid 77 give the key
    // ChargeUnokServer_3_77. Resuming comes last and sends what is still unconfirmed.
    void start(MakeStrategy makeStrategy, int uid = 77) {
        PopViewManager::shared().dismissAllPopView();
        logIn();
        server().forgetRequests();
        device.forgetCalls();
        CommonManage::shared().setServerId(3);
        CommonManage::shared().account = "acc";
        ownPlayer().uid = uid;
        ownPlayer().name = "Lan";
        ChargeManager::shared().setStrategy(makeStrategy());
        ChargeManager::shared().resumePurchases();
    }
    // Goes the player's way through the list and waits for the order's answer, since the device is
    // called only after it where a strategy orders first.
    void buy() {
        ChargeManager::shared().doCharge();
        tap("charge_item_bg_nor.png");
        awaitAnswers();
    }
    // The parts of a result are written with "+" and get the separator of the Java part here, so
    // "secret+sign" arrives as two texts.
    void endPayment(bool isPaid, std::string_view result = {}) {
        ChannelManager::shared().rechargeResualt(isPaid, joinStrings(splitString(result, "+"), kJavaToVora));
        awaitAnswers();
    }
    // What the Java part was told, with "+" between the texts.
    std::string told(const char* method) {
        // Several calls are joined with ";". Empty pieces are kept, because a strategy may end its
        // message with an empty text, as the trailing "+" for TYV shows.
        return joinStrings(splitString(joinStrings(device.takeCalls(method), ";"), kVoraToJava, EmptyPieces::keep),
                           "+");
    }
    void expectSent(int module, int number, const Fields& body) {
        const auto requests = received(number);
        // Exactly one request is demanded. The assertion leaves this function when there is none,
        // so the first element is never read from an empty list.
        ASSERT_EQ(requests.size(), 1u) << number;
        EXPECT_EQ(requests[0].module, module);
        EXPECT_EQ(requests[0].body, body.bytes);
    }
};

TEST_F(EditionPaymentsTest, EveryStrategyOrdersAndPaysInItsOwnWords) {
    const Fields nothing(std::initializer_list<Fields>{});
    device.setResult("receiveGetPhoneIMEI", "imei");
    device.setResult("receiveGetPhoneMacAddress", "mac");
    const struct {
        MakeStrategy strategy;
        int module, request;
        Fields body;
        const char* purchase;
    } cases[] = {{of<ChargeStrategyNormal>, 0, 2, nothing, "1990, order-7"},
                 {of<ChargeStrategyFisca>, 0, 2, nothing, "1990, order-7"},
                 {of<ChargeStrategyQO>, 0, 2, nothing, "1990, order-7|GoodsName|Diamonds*60 + 6"},
                 {of<ChargeStrategyMorpa>, 0, 2, nothing, "1990, order-7+66"},
                 {of<ChargeStrategyTYV>, 0, 2, nothing, "1990, order-7+extra+77+Lan+Diamonds*60 + 6+2+"},
                 {of<ChargeStrategyRUV>, 0, 3612, i16(2), "1990, order-7"},
                 {of<ChargeStrategySorvik>, 0, 3701, i16(2), "1990, order-7"},
                 {of<ChargeStrategyHemlotrax>, 0, 3705, i16(2), "1990, order-7"},
                 {of<ChargeStrategyPelodin>, 0, 3724, i16(2), "1990, order-7"},
                 {of<ChargeStrategyGavro>, 0, 3910, i16(2), "1990, order-7+3+Lan+g.60"},
                 {of<ChargeStrategyCalmix>, 0, 3900, {i16(2), "imei", "mac"}, "1990, Sixty+C2+order-7"},
                 {of<ChargeStrategyGoogleTR>, 3616, 3650, 2, "0, diamonds_60+payload-7"},
                 {of<ChargeSrategyQHPt>, 3616, 3650, 2, "0, diamonds_60+payload-7"},
                 {of<ChargeStrategyGoogle>, 3616, 3650, 2, "0, diamonds_60+payload-7"},
                 {of<ChargeStrategyBrev>, 0, 3026, nothing, "0, 3|77|gems|Diamonds*60 + 6|4"},
                 {of<ChargeStrategyBremot>, 0, 0, nothing, "2, gems"},
                 {of<ChargeStrategyParvix>, 0, 2, nothing, "1990, order-7"}};
    for (const auto& [strategy, module, request, body, purchase] : cases) {
        SCOPED_TRACE(purchase);
        start(strategy);
        buy();
        // Request 0 stands for a strategy that pays without ordering from the server first.
        if (request != 0) expectSent(module, request, body);
        EXPECT_EQ(told(kPurchase), purchase);
        // The credit closes this payment, so the next strategy doesn't begin with an open one.
        receive(Reply{5003, i8(125), 4, 600, 20});
        engine().restartFrames();
        EXPECT_TRUE(takeHint(text("TXT_MALL_SUPPLEMENT_SUCCESS")));
    }
}

TEST_F(EditionPaymentsTest, SomePublishersTakeThePaymentOnScreensOfTheirOwn) {
    start(of<ChargeStrategyTernu>);
    ChargeManager::shared().doCharge();
    EXPECT_EQ(told("updateVerifyServerAddr"), "77;3");
    EXPECT_EQ(device.takeCalls("showProductList").size(), 1u);

    start(of<ChargeStrategyFYR>);
    buy();
    receive(Reply{5003, i8(125), 4, 600, 20});
    // The order of texts differs from the reply's: it brings 600 before 20, and the report names
    // 20 first.
    EXPECT_EQ(told("receiveJNICallDoFyrWebCharge"), "3+77+Lan");
    EXPECT_EQ(told("receiveJNICallReportToUmeng"), "20, 600");

    start(of<ChargeStrategyZEQ>);
    ChargeManager::shared().doCharge();
    // The list waits for the store: no view exists until the store has reported that it is loaded.
    EXPECT_FALSE(ChargeManager::shared().chargeView());
    post(ProductManager::kStoreLoaded);
    buy();
    EXPECT_EQ(told(kPurchase), "0, 2+3+77");
    // Three requests with one close between them make two calls in all, so repeating a request
    // before the close adds none.
    for (int i = 0; i < 2; ++i) ChargeManager::shared().requestGemFree();
    post("EVENT_GAME_ENTER_INFO", box(JavaInfo{1, "closed"}));
    ChargeManager::shared().requestGemFree();
    EXPECT_EQ(device.takeCalls("receiveJNICallvorasToJava").size(), 2u);
}

TEST_F(EditionPaymentsTest, BillsBanksAndPagesAreWaysToPay) {
    start(of<ChargeStrategyMul>);
    // Goes straight to the strategy with a category, past the product list. Bill and card ask for
    // a mail address first, so their order leaves only after the confirming tap and needs a second
    // wait.
    const auto buyBy = [this](PT_ChargeCategory category) {
        ChargeManager::shared().strategy().onBuyProductEx(ProductManager::shared().products()[0], category);
        awaitAnswers();
    };
    ChargeManager::shared().doCharge();
    buyBy(PT_ChargeCategory::bill);
    tap("queding.png");
    awaitAnswers();
    expectSent(2520, 3910, {i16(2), "lan@example.com"});
    buyBy(PT_ChargeCategory::card);
    tap("queding.png");
    // The bank chosen here ends up in the purchase call as caixa_br, while the bill is sent as
    // boleto_br.
    tap("netSilver_3.png");
    awaitAnswers();
    expectSent(2520, 3913, {i16(2), "lan@example.com"});
    EXPECT_EQ(told("receiveJNICallVantrelPurshase"),
              "19.9, order-7, extra, Lan, boleto_br;19.9, order-7, extra, Lan, caixa_br");
    buyBy(PT_ChargeCategory::secondPage);
    expectSent(2521, 3914, {i16(2), i16(2)});
    EXPECT_EQ(told("receiveJNICallUrlPurshase"), "https://pay.example.com");
    EXPECT_FALSE(LoadingPopView::isLoading());
}

TEST_F(EditionPaymentsTest, APaymentIsOfWhoBeganItInWhateverWayHePays) {
    const auto buyBy = [this](int uid, PT_ChargeCategory category) {
        start(of<ChargeStrategyMul>, uid);
        ChargeManager::shared().strategy().onBuyProductEx(ProductManager::shared().products()[0], category);
        awaitAnswers();
    };
    for (const auto category : {PT_ChargeCategory::bill, PT_ChargeCategory::firstPage}) {
        // Player 77 begins a payment and leaves it open. Player 78 then begins one by another way,
        // so the result that follows is his and is sent at once; were 77 still noted as payer, it
        // would be held back.
        buyBy(77, PT_ChargeCategory::google);
        buyBy(78, category);
        if (category == PT_ChargeCategory::bill) tap("queding.png");
        awaitAnswers();
        endPayment(true, "secret+sign");
        expectSent(3616, 3652, {"secret", "sign"});
        receive(Reply{5003, i8(125), 4, 600, 20});
    }
}

TEST_F(EditionPaymentsTest, AReceiptOfWhichNoPayerIsKnownWaitsForTheFirstWhoComes) {
    // The managers are built anew without a login, so a result can arrive when neither a player
    // nor a begun payment is known. The next login has to send it.
    GameSession::shared().releaseStaticManager();
    GameSession::shared().initGame();
    ChargeManager::shared().setStrategy(of<ChargeStrategyFisca>());
    endPayment(true, "secret");
    start(of<ChargeStrategyFisca>);
    expectSent(3600, 3601, "secret");
}

TEST_F(EditionPaymentsTest, AReceiptIsKeptUnreadableUntilTheServerHasAnsweredIt) {
    const struct {
        MakeStrategy strategy;
        const char *result, *key;
        int module, request;
        Fields body;
    } cases[] = {{of<ChargeStrategyGoogle>, "secret+sign", "GoogleChargeUnokServer", 3616, 3652, {"secret", "sign"}},
                 {of<ChargeStrategyGoogleTR>, "secret+sign", "ChargeUnokServer_3_77", 3616, 3652, {"secret", "sign"}},
                 {of<ChargeStrategyFisca>, "secret", "ChargeUnokServer_3_77", 3600, 3601, "secret"},
                 {of<ChargeStrategyBremot>,
                  "gems+secret+sign",
                  "ChargeUnokServer_3_77",
                  9503,
                  3613,
                  {i16(2), "secret", "sign"}}};
    for (const auto& [strategy, result, key, module, request, body] : cases) {
        start(strategy);
        buy();
        endPayment(true, result);
        expectSent(module, request, body);
        // Something must be stored under the key, but not as readable text. The Google key is the
        // same for all players, while the others contain server and uid.
        EXPECT_FALSE(Utils::getGameData(key).empty());
        EXPECT_EQ(Utils::getGameData(key).find("secret"), std::string::npos);
        // A credit that comes before the hall is shown belongs to another payment.
        ChargeManager::shared().setStrategy(strategy());
        receive(Reply{5003, i8(125), 4, 600, 20});
        start(strategy);
        expectSent(module, request, body);
        receive(Reply{5003, i8(125), 4, 600, 20});
        start(strategy);
        EXPECT_TRUE(received(request).empty());
    }
}

TEST_F(EditionPaymentsTest, OneStorePurchaseBlocksTheNextUntilItEndsInAnyWay) {
    start(of<ChargeStrategyGoogle>);
    buy();
    // The open purchase survives the new login: the device is asked about it with the same product
    // and payload.
    start(of<ChargeStrategyGoogle>);
    EXPECT_EQ(told("receiveJNICallvorasToJava"), "110, diamonds_60+payload-7");
    buy();
    EXPECT_TRUE(takeHint(text("TXT_CHAT_PROMPT_TRANSACTION")));
    endPayment(false);
    EXPECT_TRUE(takeHint(text("TXT_MALL_SUPPLEMENT_FAILED")));
    // The failure has freed the way. One order since start() also shows that the blocked attempt
    // before it sent none.
    buy();
    expectSent(3616, 3650, 2);
}

TEST_F(EditionPaymentsTest, AStoreReceiptBlocksOnlyItsPayerAndAnOldOneIsForWhoeverComes) {
    const auto startAs = [this](int uid) { start(of<ChargeStrategyGoogle>, uid); };
    startAs(77);
    buy();
    endPayment(true, "first+sign");
    // The receipt of 77 is sent but not confirmed, so he may not buy again yet.
    startAs(77);
    buy();
    EXPECT_TRUE(takeHint(text("TXT_CHAT_PROMPT_TRANSACTION")));
    // Another player isn't held up, and the credit for his receipt must remove only his own. That
    // of 77 is still sent when he returns.
    startAs(78);
    buy();
    endPayment(true, "second+sign");
    expectSent(3616, 3652, {"second", "sign"});
    receive(Reply{5003, i8(125), 4, 600, 20});
    startAs(77);
    expectSent(3616, 3652, {"first", "sign"});

    // The receipt was stored by a version that did not note payers.
    Utils::savaGameData("GoogleChargeUnokServer_payers", "");
    startAs(78);
    expectSent(3616, 3652, {"first", "sign"});
}

TEST_F(EditionPaymentsTest, ARefusedOrderEndsTheWait) {
    start(of<ChargeStrategyNormal>);
    // The order is turned down, so the waiting sign must go and the device must never be asked for
    // money.
    server().answer(2, {5041, i8(-1)});
    buy();
    EXPECT_FALSE(LoadingPopView::isLoading());
    EXPECT_TRUE(takeHint(text("TXT_MALL_SUPPLEMENT_FAILED")));
    EXPECT_EQ(told(kPurchase), "");
}

TEST_F(EditionPaymentsTest, PelodinKeepsPaidOrdersUntilTheyAreConfirmed) {
    server().ignore(3725);
    device.setResult("JNICall_getJTPaymentParams", "w||x||y||z");
    PelodinPlatformManager::shared().loginType = PelodinLoginType::lomaru;
    // The four pieces from the device go out with an empty text after the first.
    const Fields parameters{i8(1), "w", "", "x", "y", "z"};
    // The server hears of each outcome, but only paid ones are tracked and stored. Both have the
    // same number and are kept twice, joined with "&&", since each has to be confirmed.
    for (const bool isPaid : {false, true, true}) {
        start(of<ChargeStrategyPelodin>);
        buy();
        endPayment(isPaid);
        expectSent(0, 3725, {i8(isPaid), parameters, "order-7"});
        EXPECT_EQ(told("receiveJNICallAdTrackingSdkEvent"), isPaid ? "4, acc+order-7+1990" : "");
    }
    EXPECT_EQ(Utils::getGameData("pelodin_sdk_order"), "order-7&&order-7");
    // An unknown number removes nothing, and a matching one removes a single entry, so one order
    // is left to report at the next login.
    receive(Replies{{3727, "other"}, {3727, "order-7"}});
    start(of<ChargeStrategyPelodin>);
    expectSent(3620, 3726, {parameters, i16(1), "order-7"});
    receive(Reply{3727, "order-7"});
    start(of<ChargeStrategyPelodin>);
    EXPECT_TRUE(received(3726).empty());
}

TEST_F(EditionPaymentsTest, AReceiptForAnUnknownProductOutlastsTheCreditOfAnother) {
    start(of<ChargeStrategyBremot>);
    // No product of the table has the id "new", so the credit can't be matched to that receipt. It
    // takes away the one for gems and leaves this one stored.
    endPayment(true, "new+secret+sign");
    endPayment(true, "gems+other+sign");
    receive(Reply{5003, i8(125), 4, 600, 20});
    EXPECT_EQ(unprotect(Utils::getGameData("ChargeUnokServer_3_77")), "new|javaToVora|secret|javaToVora|sign");
}

// A strategy whose server has to be told of the payments.
struct ReceiptKind {
    const char* name;
    MakeStrategy strategy;
    // Parts are joined with "+" as endPayment() expects them.
    const char* result;
    // The numbers of the request, of that at a later login, and of the reply that confirms.
    int first, later, confirmation;
    // How many later logins send the receipt again while the server keeps refusing. With 0 the
    // first refusal drops it.
    int triesAfterRefusal;
    // Whether the device keeps its own record of the order, which has to be cleared once the
    // receipt is stored.
    bool hasJavaRecord;
};

// GoogleTest finds this by the argument's namespace and prints the name in place of the raw bytes
// of the struct.
void PrintTo(const ReceiptKind& kind, std::ostream* out) {
    *out << kind.name;
}

// Runs each test below once for each kind. Player 77 begins the payments, and 78 is the one who
// must never send them.
class ReceiptsTest : public EditionPaymentsTest, public testing::WithParamInterface<ReceiptKind> {
  protected:
    static constexpr int kPayer = 77, kOther = 78;

    ReceiptsTest() { server().ignore(3725); }

    // Calls both entry points, so that one beginning serves each kind whichever of the two it pays
    // through.
    void begin() {
        start(kind.strategy, kPayer);
        ChargeManager::shared().strategy().onBuyProductEx(ProductManager::shared().products()[0],
                                                          PT_ChargeCategory::google);
        ChargeManager::shared().strategy().onBuyProduct(ProductManager::shared().products()[0]);
        awaitAnswers();
    }
    void pay() { endPayment(true, kind.result); }
    static void logOut() { GameSession::shared().releaseStaticManager(); }
    // Ends more than a logout does: the receipts held in memory are dropped too, so only what was
    // written to the store can come back.
    static void restartApp() {
        logOut();
        Receipts::release();
        Receipts::shared();
    }
    // How many receipts are sent when this player logs in.
    std::size_t sentAtLogin(int uid) {
        // start() forgets earlier requests, so this counts only what resuming sends, under the
        // number used at later logins.
        start(kind.strategy, uid);
        return received(kind.later).size();
    }
    void answer(bool isCredited) {
        // The confirmation 3727 has no refusing form, so there isCredited changes nothing and the
        // order is always settled. For 5003 the first byte decides: 125 credits and 0 refuses.
        receive(kind.confirmation == 3727 ? Reply{3727, "order-7"} : Reply{5003, i8(isCredited ? 125 : 0), 4, 600, 20});
    }
    // Taking the calls also forgets them, so each count covers the time since the last one.
    std::size_t clearedRecords() { return device.takeCalls("receiveJNICallClearOrderRecord").size(); }
    // False makes the store refuse new texts, as on a full disk.
    static void setWritable(bool isWritable) {
        // A second connection adds a trigger to the database itself, so it also stops inserts made
        // through the game's own connection, while reading goes on. False and true have to
        // alternate, because creating the trigger twice or dropping a missing one fails.
        sqlite3* store = nullptr;
        ASSERT_EQ(sqlite3_open((getDataBasePath() + "GameData.db").c_str(), &store), SQLITE_OK);
        const char* command = isWritable
                                  ? "DROP TRIGGER full"
                                  : "CREATE TRIGGER full BEFORE INSERT ON texts BEGIN SELECT RAISE(ABORT, 'full'); END";
        EXPECT_EQ(sqlite3_exec(store, command, nullptr, nullptr, nullptr), SQLITE_OK);
        sqlite3_close(store);
    }

    // GoogleTest sets the parameter before it builds the fixture, so it can be read in a member
    // initializer.
    const ReceiptKind& kind = GetParam();
};

TEST_P(ReceiptsTest, AreStoredForThePayerWheneverTheyComeAndSentToNobodyElse) {
    const struct {
        const char* moment;
        bool isPayerHere;
        std::function<void()> pay;
    } cases[] = {{"at once", true, [this] { pay(); }},
                 {"in the background, where the app is ended", true,
                  [this] {
                      // No frame runs between the result and the end of the app. The receipt must
                      // therefore be stored and sent when the result comes, not in the next frame.
                      engine().stopFrames();
                      runOnMainThread([this] {
                          ChannelManager::shared().rechargeResualt(
                              true, joinStrings(splitString(kind.result, "+"), kJavaToVora));
                      });
                      run(1);
                      restartApp();
                      engine().restartFrames();
                  }},
                 {"after the logout", false,
                  [this] {
                      logOut();
                      pay();
                  }},
                 {"before the next login has brought the role", false,
                  [this] {
                      // The game is set up again and has its strategy, but no role yet. The payer
                      // is known only from the payment that begin() started.
                      logOut();
                      GameSession::shared().initGame();
                      ChargeManager::shared().setStrategy(kind.strategy());
                      pay();
                  }},
                 {"after another player's login", false,
                  [this] {
                      start(kind.strategy, kOther);
                      pay();
                  }},
                 {"after a restart of the app", false, [this] {
                      // Memory is empty here, so the payer must have been written down when the
                      // payment began.
                      restartApp();
                      pay();
                  }}};
    for (const auto& [moment, isPayerHere, payThen] : cases) {
        SCOPED_TRACE(moment);
        begin();
        payThen();
        // The payer's presence counts as 1 or 0: his receipt is sent at once, otherwise nothing
        // goes out before he logs in.
        EXPECT_EQ(received(kind.first).size(), isPayerHere);
        // Taken before the next login, because start() forgets the device's calls. The sum shows
        // that the record is cleared exactly once, whether at the result or at a later login.
        std::size_t cleared = clearedRecords();
        EXPECT_EQ(sentAtLogin(kOther), 0u);
        cleared += clearedRecords();
        EXPECT_EQ(cleared, kind.hasJavaRecord);
        EXPECT_EQ(sentAtLogin(kPayer), 1u);
        answer(true);
        EXPECT_EQ(sentAtLogin(kPayer), 0u);
    }
}

TEST_P(ReceiptsTest, AreKeptInMindWhileTheStoreCannotBeWritten) {
    begin();
    // The payment began while the store still worked, so only the receipt itself fails to be
    // written.
    setWritable(false);
    pay();
    EXPECT_EQ(received(kind.first).size(), 1u);
    // The device's record must stay as long as the receipt is only in memory, or ending the app
    // would lose the payment.
    EXPECT_EQ(clearedRecords(), 0u);
    // A logout keeps the receipts in memory. Once the store takes texts again, the login sends the
    // receipt, writes it and only then lets the record be cleared.
    logOut();
    setWritable(true);
    EXPECT_EQ(sentAtLogin(kPayer), 1u);
    EXPECT_EQ(clearedRecords(), kind.hasJavaRecord);
    restartApp();
    // The server has not confirmed yet, so the receipt now comes back from the store.
    EXPECT_EQ(sentAtLogin(kPayer), 1u);
}

TEST_P(ReceiptsTest, AreSentAgainAtSomeLoginsWhenTheServerRefuses) {
    begin();
    pay();
    // With 3 tries, three refusals are each followed by one more sending at login, and the fourth
    // refusal ends it.
    for (int i = 0; i < kind.triesAfterRefusal; ++i) {
        answer(false);
        EXPECT_EQ(sentAtLogin(kPayer), 1u);
    }
    answer(false);
    EXPECT_EQ(sentAtLogin(kPayer), 0u);
}

TEST_P(ReceiptsTest, AllCountThatComeInOneFrameAlsoBeforeACancel) {
    begin();
    // All three results come without a frame between them. The two paid ones are equal texts and
    // must still count as two receipts, and the cancel must drop neither.
    for (const bool isPaid : {true, true, false}) {
        ChannelManager::shared().rechargeResualt(isPaid, joinStrings(splitString(kind.result, "+"), kJavaToVora));
    }
    EXPECT_EQ(received(kind.first).size(), 2u);
    // One credit settles one receipt, so the other is sent at the next login.
    answer(true);
    EXPECT_EQ(sentAtLogin(kPayer), 1u);
    answer(true);
    EXPECT_EQ(sentAtLogin(kPayer), 0u);
}

// Pelodin alone reports under another number at a later login, 3726 in place of 3725. The names
// become part of the test names, so they must be unique and free of spaces and punctuation.
INSTANTIATE_TEST_SUITE_P(
    Of, ReceiptsTest,
    testing::Values(ReceiptKind{"Google", of<ChargeStrategyGoogle>, "secret+sign", 3652, 3652, 5003, 0, false},
                    ReceiptKind{"GoogleTR", of<ChargeStrategyGoogleTR>, "secret+sign", 3652, 3652, 5003, 3, true},
                    ReceiptKind{"QHPt", of<ChargeSrategyQHPt>, "secret+sign", 3652, 3652, 5003, 3, true},
                    ReceiptKind{"Mul", of<ChargeStrategyMul>, "secret+sign", 3652, 3652, 5003, 3, true},
                    ReceiptKind{"Fisca", of<ChargeStrategyFisca>, "secret", 3601, 3601, 5003, 3, false},
                    ReceiptKind{"Bremot", of<ChargeStrategyBremot>, "gems+secret+sign", 3613, 3613, 5003, 3, false},
                    ReceiptKind{"Pelodin", of<ChargeStrategyPelodin>, "", 3725, 3726, 3727, 0, false}),
    [](const auto& kind) { return std::string(kind.param.name); });

}  // namespace
}  // namespace game
