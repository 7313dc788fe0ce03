/*
 * Plays the guild's shop, management menu and records as a player would: taps go by a text, a
 * picture or a place, and the checks look at what is then shown and which requests were sent.
 * Changes to the sandbox guild come before becomeMember or visit, since these send the guild to
 * the client and open its scene; a later change needs a receive of its own.
 */
#include "guild/stores/DepositBoxAndPackView.h"
#include "items/model/PropRecords.h"
#include "tests/guild/GuildTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

using GuildShopTest = GuildTest;
using GuildManagementTest = GuildTest;
using GuildRecordsTest = GuildTest;

// The place of a row in the shop, before the shop has been scrolled.
Point shopPlace(int row, float x) {
    // Row 0 lies at a height of 454 and each further row 100 lower, so row 2 is touched at 254; x
    // chooses the column.
    return {x, 454 - 100 * static_cast<float>(row)};
}

TEST_F(GuildShopTest, ItSellsUpToTheGuildsLevelAndFollowsTheBalances) {
    constexpr float kBuffButton = 599;
    guilds().contribution = 500;
    skylarks().level = 1;
    becomeMember(0);
    tap("Shop");
    EXPECT_TRUE(find("500") && find("120") && find("10 Contribution/d") && find("8 Contribution/h") && find("5 Merit"));
    EXPECT_EQ(find("5 Merit")->windowBox().centre().y, find("10 Contribution/d")->windowBox().centre().y);
    EXPECT_TRUE(find("union_level_2_dis.png"));
    // At level 1 the goods in this row are locked: the tap opens nothing, and the shop stays the
    // only popup.
    tap(shopPlace(2, kBuffButton));
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);

    // The open shop follows the new level as soon as the guild's reply comes, without being opened
    // again.
    skylarks().level = 2;
    receive(guilds().ownGuild(skylarks()));
    EXPECT_FALSE(find("union_level_2_dis.png"));
    tap(shopPlace(2, kBuffButton));
    tap("btn_union_exchange_nor.png");
    awaitAnswers();
    EXPECT_EQ(bodies(8055), once({i8(0), i16(3), i16(1), i16(-1)}));
    EXPECT_TRUE(find("480"));
    receive(Reply{5046, 77, 0});
    EXPECT_TRUE(find("77"));
}

TEST_F(GuildShopTest, APictureTellsAboutItsGoodsUntilTheNextTouch) {
    constexpr float kBuffPicture = 235, kItemPicture = 745;
    // The words come from the goods themselves, so the test needs at least one buff at level 1 but
    // does not depend on its wording.
    const std::string buffWords = keeper().getGoodsBylevel(1, UnionGoods::kBuff).front().getBuff()->description;
    becomeMember(0);
    tap("Shop");
    tap(shopPlace(0, kBuffPicture));
    EXPECT_TRUE(find(buffWords));
    tap(shopPlace(0, kItemPicture));
    EXPECT_FALSE(find(buffWords));
    // The touch has closed only the description; the shop's own back button is still there.
    EXPECT_TRUE(find("btn_back_normal_nor.png"));
    tap("All buffs");
    EXPECT_FALSE(find("btn_back_normal_nor.png"));
    EXPECT_TRUE(find("btn_union_donatelarge_nor.png"));
}

TEST_F(GuildManagementTest, ATouchBesideTheMenuClosesItAndReachesWhatLiesThere) {
    becomeMember(0);
    tap("Manage");
    EXPECT_TRUE(find("btn_buff_manage.png"));
    tap("Shop");
    EXPECT_FALSE(find("btn_quitunion_nor.png"));
    EXPECT_TRUE(find("union_shop_title.png"));
}

TEST_F(GuildManagementTest, TheChairmanStepsTheSharesWithinTheLevelsLimitsAndOthersOnlyLook) {
    const auto openShares = [this] {
        tap("Manage");
        tap("btn_union_wealth_nor.png");
    };
    becomeMember(kChairman);
    openShares();
    tap("btn_add_small_nor.png");
    tap(kOk);  // the list of shares has not come yet: nothing is sent
    awaitAnswers();
    tap(kOk);  // the list has dropped the change
    EXPECT_TRUE(bodies(8062).empty());

    for (int i = 0; i < 3; ++i) tap("btn_add_small_nor.png");  // to 3; the limit is 5
    tap("Member");
    for (int i = 0; i < 2; ++i) tap("btn_decrease_small_nor.png");  // to 1; the limit is 2
    // Steps change only what the popup shows; the shares in UnionManage still equal the server's.
    EXPECT_EQ(*keeper().wealthArray(), skylarks().shares);
    tap(kOk);
    // A second OK must not send the same change again, as once allows a single request.
    tap(kOk);
    awaitAnswers();
    EXPECT_EQ(bodies(8062), once({2, 1, 2, 2, 0}));

    PopViewManager::shared().dismissAllPopView();
    becomeMember(3);
    openShares();
    EXPECT_TRUE(find("Deputy"));
    EXPECT_FALSE(find(kOk) || find("btn_add_small_nor.png"));
}

TEST_F(GuildManagementTest, TheOperatorsCanSwitchOffTheBuffsForAll) {
    becomeMember(0);
    setSwitches({"CLOSE_UNION_BUFF_MANAGE|1"});
    tap("Manage");
    EXPECT_TRUE(find("btn_union_wealth_nor.png"));
    EXPECT_FALSE(find("btn_buff_manage.png"));
}

TEST_F(GuildManagementTest, ALevelThatTheTableLacksGivesNoSharesNoDiscountAndNoCells) {
    skylarks().level = 9;
    becomeMember(kChairman);
    tap("Manage");
    tap("btn_union_wealth_nor.png");
    awaitAnswers();
    // Without limits for this level the step up changes nothing, so OK has nothing to send.
    tap("btn_add_small_nor.png");
    tap(kOk);
    EXPECT_TRUE(bodies(8062).empty());

    PopViewManager::shared().dismissAllPopView();
    tap("Shop");
    tap("All buffs");
    EXPECT_TRUE(find("170 Contribution"));

    PopViewManager::shared().dismissAllPopView();
    // -1 means that no cell is free, here because the level opens none.
    EXPECT_EQ(DepositBoxAndPackView::open()->box().firstFreeCell(), -1);
}

TEST_F(GuildRecordsTest, ARefusalKeepsThePopupOpenAndAnAcceptanceNamesTheRecordThatIsShown) {
    visit();
    tap("btn_inviterecord_nor.png");
    tap("Refuse");  // finds the button of the last row
    awaitAnswers();
    // The own guild's record, which makes UnionManage drop the invitations.
    receive(guilds().ownGuild(skylarks()));
    // The popup keeps the record that it shows, so the acceptance still names the Skylarks after
    // the list behind it is gone.
    tap("Accept");
    EXPECT_EQ(bodies(8018), (std::vector{Fields{5, i8(0)}.bytes, Fields{ServerGuilds::kSkylarks, i8(1)}.bytes}));
    EXPECT_FALSE(find("Records"));
}

TEST_F(GuildRecordsTest, AnApplicationIsFollowedUpByMailOrWithdrawn) {
    visit();
    tap("btn_applyrecord_nor.png");
    EXPECT_FALSE(find("Accept"));
    tap("Mail");
    const auto& popups = PopViewManager::shared().shownPopups();
    // Stops here if the mail popup has not opened, as the next line closes whatever lies on top
    // and would take the records away instead.
    ASSERT_EQ(popups.size(), 2u);
    popups.back()->dismiss();
    tap("Withdraw");
    awaitAnswers();
    EXPECT_EQ(bodies(8019), once(1));
    EXPECT_FALSE(find("Withdraw"));
    tap("Invitations");
    EXPECT_TRUE(find("Accept"));
}

}  // namespace
}  // namespace game
