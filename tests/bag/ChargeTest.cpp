/*
 * Checks when charging is open, whom the client believes about a payment, and how spending
 * diamonds leads to the recharge. A result from the device or an order reply tells the player
 * nothing; only reply 5003 does, and a successful one notifies the observers. The Spender stands
 * at both ends: it observes recharges and is the target of the spending alert.
 */
#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/ConsumeAlert.h"
#include "bag/buying/ProductManager.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "tests/bag/BagTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class ChargeTest : public BagTest {
  protected:
    // Counts what reaches it, so a test can tell that something happened exactly once or not at
    // all. It observes from its construction on.
    struct Spender : Object {
        Spender() { observe<&Spender::hearRecharge>(ChargeManager::kRecharged); }
        void hearRecharge() { ++recharges; }
        void spend() { ++spendings; }

        int recharges = 0, spendings = 0;
    };

    // The alert calls spend() only after agreement and with enough diamonds; the button decides
    // which way the question ends.
    void askToSpend(int cost, const char* button) {
        make<ConsumeAlert>(cost, slot<&Spender::spend>(spender.get()))->show();
        EXPECT_TRUE(find("Spend " + std::to_string(cost) + " diamonds?"));
        tap(button);
    }

    Ref<Spender> spender = make<Spender>();
};

TEST_F(ChargeTest, IsOpenOnlyWhileItsSwitchIsOne) {
    // Nothing but a plain 1 opens it: another number, an empty value and a missing switch all
    // count as closed.
    for (const std::string line : {"BUY_SWITCH|0", "BUY_SWITCH|2", "BUY_SWITCH|", "OTHER|1", "BUY_SWITCH|1"}) {
        setSwitches({line});
        EXPECT_EQ(ChargeManager::isOpenCharge(), line == "BUY_SWITCH|1") << line;
    }
}

TEST_F(ChargeTest, OnlyTheServersCreditIsToldToThePlayer) {
    for (const bool isPaid : {true, false}) {
        ChannelManager::shared().rechargeResualt(isPaid, "receipt");
        receive(Reply{5041, i8(125), "order", 20});
        EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
    }
    // The second reply has no body at all. The complaint about the short packet is expected, and
    // it has to be handled as a failure.
    tolerate("packet 5003");
    for (const Reply& failure : {Reply{5003, i8(0)}, Reply{5003}}) {
        receive(failure);
        EXPECT_TRUE(takeHint(text("TXT_MALL_SUPPLEMENT_FAILED")));
    }
    EXPECT_EQ(spender->recharges, 0);

    receive(Reply{5003, i8(125), 4, 600});
    EXPECT_TRUE(takeHint(text("TXT_MALL_SUPPLEMENT_SUCCESS")));
    EXPECT_EQ(spender->recharges, 1);
}

TEST_F(ChargeTest, DiamondsAreSpentOnlyByOneWhoAgreesAndHasThem) {
    constexpr const char *kAgree = "btn_popview_ok_nor.png", *kClose = "btn_back_normal_nor.png";
    ownPlayer().diamonds.amount = 20;
    askToSpend(20, kClose);
    // One diamond too many: agreeing spends nothing and offers a recharge instead, which can be
    // closed without any call to the device.
    askToSpend(21, kAgree);
    tap(kClose);
    EXPECT_TRUE(device.takeCalls("receiveJNICallPurshase").empty());
    askToSpend(21, kAgree);
    tap("btn_recharge_small_nor.png");
    EXPECT_EQ(device.takeCalls("receiveJNICallPurshase").size(), 1u);
    // With the switch off no recharge is offered, so the lack of diamonds is told by a hint.
    setSwitches({"BUY_SWITCH|0"});
    askToSpend(21, kAgree);
    EXPECT_EQ(spender->spendings, 0);
    EXPECT_TRUE(takeHint(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH")));

    // Exactly the price is enough.
    ownPlayer().diamonds.amount = 20;
    askToSpend(20, kAgree);
    EXPECT_EQ(spender->spendings, 1);
}

TEST_F(ChargeTest, TheJavaPartIsToldAllProductsAndSaysWhichOfThemItHas) {
    writeTable("iapConfig_Android_ZoriRiza_VN.bin", "sid|id|count|presentation", {"1|a|60|0", "2|b|60|6", "3|c|9|0"});
    logIn();
    EXPECT_EQ(device.takeCalls("receiveJNICallvorasToJava").back(), "100, a|voraToJava|b|voraToJava|c");
    const auto& products = ProductManager::shared();
    EXPECT_EQ(products.getProductByID("a")->getProductName(), "Diamonds*60");
    EXPECT_EQ(products.getProductByID("b")->getProductName(), "Diamonds*60 + 6");

    post("EVENT_GAME_ENTER_INFO");
    post("EVENT_GAME_ENTER_INFO", box(JavaInfo{102, "b"}));
    // The reported ids filter the table: x is unknown and ignored, b was not named and goes, and a
    // and c keep the table's order.
    post("EVENT_GAME_ENTER_INFO", box(JavaInfo{101, "c|javaToVora|x|javaToVora|a"}));
    EXPECT_EQ(products.getProductIdStringFormat(), "a|voraToJava|c");
    EXPECT_EQ(products.getProductByID("b"), nullptr);
    // An empty report means that the store has nothing, not that the list stays as it was.
    post("EVENT_GAME_ENTER_INFO", box(JavaInfo{101, ""}));
    EXPECT_TRUE(products.products().empty());
}

}  // namespace
}  // namespace game
