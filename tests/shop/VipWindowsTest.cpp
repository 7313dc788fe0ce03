/*
 * Drives the VIP windows as a player does: a state arrives as reply 8604, buttons are tapped by
 * their image names or captions, and then the popups and the sent requests are compared. The
 * server ignores the requests to buy, claim and rise, so the state changes only when a test pushes
 * a new one or logs in again. Prices come from the tables, which some tests rewrite; they log in
 * afterwards so that the new rows take effect.
 */
#include "shop/vip/VipPrivilegeView.h"
#include "shop/vip/VipRechargeView.h"
#include "shop/vip/VipUpgradeView.h"
#include "shop/vip/VipView.h"
#include "tests/shop/GiftWindowTest.h"
#include "tests/support/Popups.h"

namespace game {
namespace {

class VipWindowsTest : public GiftWindowTest {
  protected:
    static constexpr const char* kRecharge = "btn_recharge_small_nor.png";

    VipWindowsTest() {
        for (const int request : {8601, 8605, 8606}) server().ignore(request);
    }

    // Experience 120 and growth 10 are fixed here. Texts such as "120/600" and the prices of a
    // rise below are worked out from them.
    void becomeVip(int level, int seconds, bool hasAward = true) {
        receive(Reply{8604, i8(level), 120, 10, seconds, i8(hasAward), i16(0)});
        ownPlayer().vipFlag = false;
    }
    void expectShown(std::initializer_list<const char*> all) {
        for (const char* shown : all) EXPECT_TRUE(find(shown)) << shown;
    }
};

TEST_F(VipWindowsTest, ThePrivilegesFollowLevelAndTimeLeft) {
    open<VipView>();
    becomeVip(6, -1);
    expectShown({"Time left: For ever", "Highest level", "btn_levelup_dis.png", "VIP 6 privileges"});
    // Days are rounded up: 86401 seconds are one day and one second and show as 2 days, while
    // exactly 86400 show as 1.
    becomeVip(2, 86401);
    expectShown({"Time left: 2 days", "Growth: 10 points a day", "120/600", "vip_2.png", "vip_3.png",
                 "btn_levelup_nor.png", "btn_vip_renewlarge_nor.png"});
    becomeVip(2, 86400);
    expectShown({"Time left: 1 days"});
    becomeVip(3, 0);
    expectShown({"vip_3_dis.png", "vip_4_dis.png", "btn_levelup_dis.png", "btn_vip_renewlarge_nor.png"});
    becomeVip(0, 0);
    expectShown({"VIP 1 privileges", "btn_levelup_dis.png", "btn_vip_openlarge_nor.png"});
    // 2147483647 / 86400 is about 24855.1, so 24856 is shown. Adding 86399 in int before the
    // division would overflow. The unknown level 99 falls back to the texts of level 1.
    becomeVip(99, std::numeric_limits<int>::max());
    expectShown({"VIP 1 privileges", "Time left: 24856 days", "btn_levelup_dis.png"});
}

TEST_F(VipWindowsTest, TheNextLevelsPrivilegesAndTheRiseAreOnlyForAnActiveVipBelowTheTop) {
    // An active VIP sees the privileges of the next level, an expired one those of the own level.
    // At the top the button leads nowhere, so the same window stays open.
    const struct {
        int level, seconds;
        const char *shown, *notShown, *button;
        std::function<bool()> isLedOn;
    } cases[] = {{0, 0, "VIP 1", "VIP 2", "Open", topPopup<VipRechargeView>},
                 {2, 0, "VIP 2", "VIP 3", "Renew", topPopup<VipRechargeView>},
                 {2, 50, "VIP 3", "VIP 4", "Rise now", topPopup<VipUpgradeView>},
                 {6, -1, "vip_reached.png", "VIP 1", "Highest level", topPopup<VipPrivilegeView>}};
    for (const auto& [level, seconds, shown, notShown, button, isLedOn] : cases) {
        becomeVip(level, seconds);
        open<VipPrivilegeView>();
        EXPECT_TRUE(find(shown) && !find(notShown)) << button;
        tap(button);
        EXPECT_TRUE(isLedOn()) << button;
        // The window that is led to takes the place of the first one instead of lying on top of
        // it.
        EXPECT_EQ(popupCount(), 1u) << button;
    }
}

TEST_F(VipWindowsTest, OnlyAVipWhoseAwardWaitsClaimsIt) {
    open<VipView>();
    tap("btn_weekly_nor.png");
    EXPECT_EQ(popupCount(), 1u);
    becomeVip(3, 0);
    tap("btn_vip_accept_dis.png");
    becomeVip(3, 50, false);
    tap("btn_vip_received_dis.png");
    // Neither the expired VIP nor the one who already has the award may cause a request, though
    // both buttons were tapped.
    EXPECT_EQ(sent(8605).size(), 0u);
    becomeVip(3, 50);
    expectShown({"X15", "X60", "X6000", "btn_vip_renew_nor.png"});
    tap("btn_vip_accept_nor.png");
    EXPECT_EQ(sent(8605).size(), 1u);
    tap("btn_vip_privilege_nor.png");
    EXPECT_TRUE(topPopup<VipView>());
}

TEST_F(VipWindowsTest, ARiseCostsWhatIsShownAlsoBeyond32Bits) {
    // A rise costs the missing experience times lvUpPoint: (1120 - 120) x 2 = 2000, and (65656 -
    // 120) x 65536 = 4294967296. In 32 bits the latter would wrap to 0 and the rise would look
    // free.
    writeTable("Vip.bin", "sid|upLevelExp|lvUpPoint|nextSid", {"1|1120|2|2", "2|65656|65536|3"});
    logIn();
    becomeVip(1, 50);
    const auto popup = open<VipUpgradeView>();
    expectShown({"1000", "120", "2000"});
    becomeVip(2, 50);
    expectShown({"4294967296"});
    tap("btn_vip_levelup_nor.png");
    EXPECT_EQ(sent(8606).size(), 0u);

    becomeVip(1, 50);
    tap(kRecharge);
    EXPECT_EQ(recharges(), 1);
    // Going to the recharge must take the upgrade window off the screen.
    EXPECT_FALSE(popup->parent());

    open<VipUpgradeView>();
    // Exactly the price is enough.
    ownPlayer().diamonds.amount = 2000;
    tap("btn_vip_levelup_nor.png");
    EXPECT_EQ(sent(8606).size(), 1u);
    EXPECT_FALSE(topPopup<VipUpgradeView>());
}

TEST_F(VipWindowsTest, AfterARiseWithoutAnAnswerNothingIsPaidBeforeTheServerHasToldTheLevel) {
    // 8603 asks for the VIP state. With it unanswered too, the client cannot learn whether the
    // rise took place.
    server().ignore(8603);
    writeTable("Vip.bin", "sid|upLevelExp|lvUpPoint|nextSid", {"1|1120|1|2", "2|1620|1|3"});
    logIn();
    becomeVip(1, 50);
    open<VipUpgradeView>();
    tap("btn_vip_levelup_nor.png");
    run(16);
    // Clears the first attempt from the record, so the counts below belong to the second window
    // alone.
    server().forgetRequests();
    open<VipUpgradeView>();
    // The old price of 1000 may no longer hold, so it is hidden, and the tap asks for the state
    // instead of paying.
    EXPECT_FALSE(find("1000"));
    tap("btn_vip_levelup_nor.png");
    EXPECT_EQ(sent(8603).size(), 1u);
    EXPECT_EQ(sent(8606).size(), 0u);
    becomeVip(2, 50);
    // Level 2 lacks 1620 - 120 = 1500 points at one diamond each.
    expectShown({"1500"});
    tap("btn_vip_levelup_nor.png");
    EXPECT_EQ(sent(8606).size(), 1u);
}

TEST_F(VipWindowsTest, TheChosenTimeIsBoughtWithExactlyItsPrice) {
    ownPlayer().diamonds.amount = 300;
    open<VipRechargeView>();
    expectShown({"btn_vip_recharge3_sel.png"});
    // 300 diamonds do not cover the preselected third choice, so this tap ends at the offer to
    // recharge.
    tap("btn_vip_renewlarge_nor.png");
    tap(kRecharge);
    EXPECT_EQ(recharges(), 1);
    tap("btn_vip_recharge2_nor.png");
    expectShown({"btn_vip_recharge2_sel.png", "btn_vip_recharge3_nor.png"});
    tap("btn_vip_renewlarge_nor.png");
    EXPECT_EQ(sent(8601), (Bodies{Fields{i8(2), i8(0)}.bytes}));
    EXPECT_FALSE(topPopup<VipRechargeView>());
}

TEST_F(VipWindowsTest, OnlyWhatTheTablesAndSwitchesAllowIsOffered) {
    writeTable("VipType.bin", "sid|needDiamond", {"8|10", "9|20"});
    writeTable("Vip.bin", "sid", {});
    logIn();
    setSwitches({"GET_OFF_ON|0"});
    open<VipViewReward>();
    tap("btn_vip_renew_nor.png");
    EXPECT_FALSE(find("btn_vip_recharge3_nor.png") || find("btn_vip_send_nor.png"));
    tap("btn_vip_renewlarge_nor.png");
    // The request names the sid 9 from the table, not the second place in the list.
    EXPECT_EQ(sent(8601), (Bodies{Fields{i8(9), i8(0)}.bytes}));

    writeTable("VipType.bin", "sid", {});
    logIn();
    open<VipRechargeView>();
    EXPECT_FALSE(find("btn_vip_renewlarge_nor.png"));
}

TEST_F(VipWindowsTest, APresentNeedsAReceiverAndItsPrice) {
    constexpr Point kReceiver{650, 342};
    open<VipRechargeView>();
    tap("btn_vip_send_nor.png");
    tap("Confirm");
    expectShown({"Three months", "Who shall get the present?"});
    // The hint has to vanish before the dialog is used further.
    ASSERT_TRUE(runUntil([this] { return !find("Who shall get the present?"); }));

    tap(kReceiver);
    // The line break ends the input.
    type("Stranger\n");
    ownPlayer().diamonds.amount = 849;
    tap("Confirm");
    tap(kRecharge);
    EXPECT_EQ(sent(8601), Bodies{});
    ownPlayer().diamonds.amount = 850;
    tap("Confirm");
    // The receiver is known by name only, so the id is 0, and the message is the default text.
    EXPECT_EQ(sent(8601), (Bodies{Fields{i8(3), i8(2), 0, "Stranger", text("TXT_VIP_VIP_ADVICE")}.bytes}));
    EXPECT_TRUE(topPopup<VipRechargeView>());
}

}  // namespace
}  // namespace game
