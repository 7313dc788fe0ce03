/*
 * Checks how the client keeps the VIP state, tells results and counts down the online gift. Most
 * tests push replies through receive() and compare the own player's record, the hints and the gift
 * lists, while others call a send method and wait until the sandbox server has answered. A small
 * window listens on the VIP queue and notes the gift seconds at each notice, so it shows both how
 * often the manager notifies and what a listener reads then.
 */
#include "actors/players/PlayerManage.h"
#include "actors/tables/VipTable.h"
#include "core/Texts.h"
#include "shop/vip/VipManage.h"
#include "tests/bag/BagTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class VipTest : public BagTest {
  protected:
    struct Window : Object {
        Window() { observe<&Window::refresh>(VipManage::kQueue); }
        void refresh() { seconds.push_back(vip().onlineGiftSeconds()); }

        std::vector<int> seconds;
    };

    static VipManage& vip() { return VipManage::shared(); }
};

TEST_F(VipTest, TablesKeepTheAwardsThatExist) {
    writeTable("Vip.bin", "sid|description|awardSid|awardSid|awardSid", {"1|TXT_VIP_VIP_OPEN|2|0|999"});
    logIn();
    const Vip& level = *VipTable::shared().getVipByLevel(1);
    EXPECT_EQ(level.description, "Open");
    // Of the three awards 2, 0 and 999 in the row one survives, so an empty sid and one without an
    // item must both be dropped while the table is read.
    ASSERT_EQ(level.awards.size(), 1u);
    EXPECT_EQ(level.awards[0].count, 3);
    EXPECT_EQ(std::tuple(vip().vipTypes.size(), vip().chargeGifts[0].awards.size(), vip().consumeGifts[1].amount),
              std::tuple(5u, 3u, 400));
    EXPECT_TRUE(vip().isLevelInLevelGifts(20));
    EXPECT_FALSE(vip().isLevelInLevelGifts(21));
}

TEST_F(VipTest, TheStateGoesIntoTheOwnRecordAndChoosesItsIcons) {
    const Player& self = ownPlayer();
    // The -1 seconds count as active time: the coloured icons are expected here, whereas 0 seconds
    // below give the _dis ones.
    receive(Reply{8604, i8(3), 120, 10, -1, i8(2), i16(4)});
    EXPECT_EQ(std::tie(self.vipExp, self.vipSpeed, self.vipRemainSeconds, self.vipAwardAvailable, self.vipBoxTimes),
              std::tuple(120, 10, -1, true, 4));
    // Both file names are joined without a separator, so one comparison covers the two icons.
    EXPECT_EQ(self.getVipIcon() + self.getVipSmallIcon(), "vip_3.pngvip_small_3.png");
    receive(Reply{8604, i8(3), 0, 0, 0, i8(0), i16(0)});
    EXPECT_EQ(self.getVipIcon() + self.getVipSmallIcon(), "vip_3_dis.pngvip_small_3_dis.png");
    receive(Reply{8604, i8(99), 0, 0, 5, i8(0), i16(0)});
    EXPECT_EQ(self.getVipIcon() + self.getVipSmallIcon(), "");
}

TEST_F(VipTest, ResultsAreToldByKind) {
    const auto bought = [](int kind, int result) { return Reply{8602, i8(kind), i8(result)}; };
    // Each reply stands with the key of its hint. A nullptr demands that no popup is open at all,
    // so the hints of earlier cases must be gone by then.
    const std::pair<Reply, const char*> cases[] = {{bought(0, 125), "TXT_VIP_VIP_OPEN_SUCCESS"},
                                                   {bought(1, 0), "TXT_VIP_VIP_RENEW_FAIL"},
                                                   {bought(2, 125), "TXT_MALL_SEND_SUCCESS"},
                                                   {bought(2, 1), "TXT_CHAT_MSG_NO_PERSON"},
                                                   {bought(5, 2), "TXT_VIP_VIP_OFFLINE_TIPS"},
                                                   {bought(3, 125), nullptr},
                                                   {bought(0, 7), nullptr},
                                                   {Reply{8607, i8(125)}, "TXT_VIP_VIP_LEVELUP_TIPS"},
                                                   {Reply{8608, i8(3)}, "TXT_VIP_VIP_RECEIVE_FAIL"}};
    const auto window = make<Window>();
    for (const auto& [reply, hint] : cases) {
        receive(reply);
        EXPECT_TRUE(hint ? takeHint(text(hint)) : PopViewManager::shared().shownPopups().empty())
            << window->seconds.size();
    }
    // Replies without a hint notify too, hence nine entries for nine cases.
    EXPECT_EQ(window->seconds.size(), std::size(cases));
    EXPECT_EQ(vip().resultCode(), 3);
}

TEST_F(VipTest, RequestsChangeWhatTheServerHas) {
    vip().sendOpenVip(1);
    vip().sendUpVipLevel();
    vip().sendGetVipAward();
    vip().sendGetGifts(102);
    awaitAnswers(8);
    const Player& self = ownPlayer();
    EXPECT_EQ(std::tie(self.vipLevel, self.vipRemainSeconds, self.vipAwardAvailable), std::tuple(3, 19 * 86400, false));
    // What left the purse of 2000 diamonds must turn up in the total: with 1700 left it would be
    // 450 + 300 = 750.
    EXPECT_EQ(std::tie(self.chargeTotal, self.consumeTotal), std::tuple(600, 450 + 2000 - self.diamonds.amount));
    EXPECT_EQ(vip().claimableGiftSids(), (std::vector{103, 104, 202, 203, 301, 302, 303}));
    receive(Reply{8609, 0, 0, i8(0)});
    EXPECT_TRUE(vip().claimableGiftSids().empty());

    // The second byte is 0 when one buys for oneself and 2 for a present, as in the request below.
    EXPECT_EQ(received(8601)[0].body, Fields({i8(1), i8(0)}).bytes);
    expectRequest(8600, 8601, {i8(4), i8(2), 1002, "Bao", "Hi"}, [] { vip().sendVipToFriend(4, 1002, "Bao", "Hi"); });
}

TEST_F(VipTest, TheOnlineGiftIsCountedDownAndThenAskedForOnce) {
    server().ignore(8620);
    // The second reply replaces the first, so only its 2 seconds run: the window notes 1 and 0 and
    // then nothing more, although 3.5 seconds pass.
    receive({Reply{8619, i16(2), 50}, Reply{8619, i16(3), 2}});
    const auto window = make<Window>();
    run(3.5f);
    EXPECT_EQ(window->seconds, (std::vector{1, 0}));
    EXPECT_EQ(vip().getCurrOnlinGifts()->time, 900);

    // A reply with nothing to count ends the countdown, and so does the next login.
    for (const Reply& nothingToCount : {Reply{8619, i16(0), 1}, Reply{8619, i16(-1), 0}}) {
        receive({Reply{8619, i16(3), 1}, nothingToCount});
        run(1.1f);
    }
    EXPECT_EQ(vip().onlineGiftSid(), -1);
    receive(Reply{8619, i16(3), 1});
    vip().levelGiftsOpened = true;
    logIn();
    run(1.1f);
    // Just the first countdown may have asked. The three later ones were ended before their single
    // second was over.
    EXPECT_EQ(received(8620).size(), 1u);
    EXPECT_FALSE(vip().getCurrOnlinGifts() || vip().levelGiftsOpened);
}

}  // namespace
}  // namespace game
