/*
 * Plays through the popups of a guild: recruiting, donating, positions, buffs, raising the level
 * and buying goods. Each test first sets up the guild on the sample server and then calls
 * becomeMember(), which brings the player into it with a given position. After that it taps and
 * types as a player would, and compares the bodies of the sent requests with what the popup should
 * ask for. Several tests hold back or inject replies, to see what happens when news arrives late
 * or in between.
 */
#include "actors/players/ActiveBuffs.h"
#include "guild/management/UnionManageItems.h"
#include "guild/stores/BuffBuyViews.h"
#include "tests/guild/GuildTest.h"

namespace game {
namespace {

using GuildPopupsTest = GuildTest;

constexpr const char *kExchangeButton = "btn_union_exchange_nor.png", *kLessButton = "btn_decrease_small_nor.png",
                     *kMoreButton = "btn_add_small_nor.png";

TEST_F(GuildPopupsTest, AnOfficerRefusesAnApplicantAndInvitesAFriendAndAStranger) {
    skylarks().applicants = {2021};
    becomeMember(2);
    tap("Recruit");
    awaitAnswers();
    tap("union_red_bg.png");
    awaitAnswers();
    EXPECT_EQ(bodies(8018), once({2021, i8(0)}));
    EXPECT_FALSE(find("union_red_bg.png"));

    tap("Friends");
    tap("Linh");
    tap("Invite");
    awaitAnswers();
    EXPECT_TRUE(takeHint(text("TXT_UNION_TIPS_INVITE_SU")));
    tap("Linh");
    type(" of the Lighthouse");
    tap("Invite");
    // A chosen friend goes out with his id. Once more is typed after his name it is only a name,
    // so the id becomes 0, and the text stops at 16 characters: "Linh of the Ligh".
    EXPECT_EQ(bodies(8015), (std::vector{Fields{2002, "Linh"}.bytes, Fields{0, "Linh of the Ligh"}.bytes}));
}

TEST_F(GuildPopupsTest, ADonationTakesSevenDigitsAndNoMoreThanHeHas) {
    constexpr Point kAmount{730, 403};
    becomeMember(0);
    tap("Donate");
    // No amount has been entered yet, so this sends nothing; the single body of 8041 at the end
    // proves it.
    tap("Confirm");
    tap(kAmount);
    type("12a3456789");
    // The field skips the letter and stops after seven digits, at 1234567. The number shown is ten
    // times that.
    EXPECT_TRUE(find("12345670"));
    tap("Confirm");
    EXPECT_TRUE(takeHint(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH")));
    tap(kAmount);
    // Three digits less make 1234, which he can afford.
    type("\b\b\b");
    tap("Confirm");
    EXPECT_EQ(bodies(8041), once(1234));

    receive(Reply{8552, i16(2)});
    tap("Donate");
    EXPECT_FALSE(find("pack_point.png"));
}

TEST_F(GuildPopupsTest, TheChairmanRenamesAPositionAndAnOfficerResigns) {
    constexpr Point kRenameOfficer{552, 365};
    becomeMember(kChairman);
    unionManageSelect(UnionManageItem::positions);
    EXPECT_TRUE(find("Deputy") && find("btn_departure_dis.png"));
    EXPECT_FALSE(find("checkbox_uncheck.png"));
    tap("Member");
    EXPECT_FALSE(find("checkbox_check.png"));
    tap(kRenameOfficer);
    tap("Officer");
    type(" of arms");
    tap("Confirm");
    awaitAnswers();
    // Typed letters become capitals while those already there stay as they are, and the name ends
    // after twelve characters: "Officer" and " OF ARMS" give "Officer OF A".
    EXPECT_EQ(bodies(8039), once({i8(2), "Officer OF A"}));
    EXPECT_TRUE(find("Officer OF A"));

    becomeMember(2);
    unionManageSelect(UnionManageItem::positions);
    // An officer cannot rename positions but can give up his own; for the chairman above it was
    // the other way round.
    EXPECT_FALSE(find("btn_modify_nor.png"));
    tap("btn_departure_nor.png");
    tap(kOk);
    awaitAnswers(1);
    EXPECT_EQ(ownPlayer().guildPost, kOrdinaryMember);
}

TEST_F(GuildPopupsTest, OnlyTheChairmanStartsABuffThatTheGuildCanAffordAndItCountsDown) {
    constexpr Point kFirstStart{960, 512};
    const auto tryToStart = [&](int position, int wealth) {
        // The wealth has to be set before he joins, since joining is what brings the guild's data
        // to the player.
        skylarks().wealth = wealth;
        becomeMember(position);
        unionManageSelect(UnionManageItem::buffs);
        tap(kFirstStart);
        return bodies(8065);
    };
    EXPECT_TRUE(tryToStart(3, 9000).empty());
    // 2000 wealth is just too little: the same attempt succeeds below with 2001.
    EXPECT_TRUE(tryToStart(kChairman, 2000).empty());
    EXPECT_TRUE(find(text("TXT_TREA_UNION_GOLD_NOT_OPEN")));
    // The reply lists two buffs. The second is number 1, the one that is started here, with 2
    // seconds left and the number 7, which appear as "00 :02" and "7".
    server().answer(8065, Reply{8064, i16(2), i16(99), 50, 1, i16(1), 2, 7});
    EXPECT_EQ(tryToStart(kChairman, 2001), once(i16(1)));

    ASSERT_TRUE(runUntil([this] { return find("00 :02"); }));
    EXPECT_TRUE(find("7") && find("btn_v10_openning.png"));
    run(2.1f);
    EXPECT_TRUE(find("00 :00"));
    // The clock stands at zero for a moment before the buff ends. Then the row goes back to its
    // full time and can be started again, but keeps its 7.
    run(1);
    EXPECT_TRUE(find("60: 00") && find("7"));
    EXPECT_FALSE(find("btn_v10_openning.png"));
}

TEST_F(GuildPopupsTest, ABuffIsNotStartedAgainWhenAnEarlierListComesFirst) {
    skylarks().wealth = 90000;
    becomeMember(kChairman);
    // With both requests unanswered, the only lists that arrive are those that the test sends
    // itself.
    for (const int request : {8063, 8065}) server().ignore(request);
    unionManageSelect(UnionManageItem::buffs);
    for (int i = 0; i < 2; ++i) {
        tap("btn_v10_open_nor.png");
        // This list does not contain the buff that was just started. It must not free the button
        // while the answer to 8065 is still due, or the second tap would pay again.
        receive(Reply{8064, i16(0)});
        run(1);
    }
    EXPECT_EQ(bodies(8065).size(), 1u);
}

TEST_F(GuildPopupsTest, AllBuffsCostTheirDiscountedSumForEachDay) {
    guilds().contribution = 81;
    becomeMember(0);
    make<BuffBuyAllView>()->show();
    // One less than the first day goes round to the highest number, 999. The price fits 40.5 a
    // day, rounded down after multiplying: 999 days make 40459.5, shown as 40459.
    tap(kLessButton);
    EXPECT_TRUE(find("999 d") && find("40459 Contribution"));
    tap(kExchangeButton);
    EXPECT_TRUE(takeHint(text("TXT_UNION_GUILD_CONTRIBUTION_NOT")));
    // The first tap goes from 999 back round to 1 and the second to 2. Two days cost 81, exactly
    // what he has.
    tap(kMoreButton);
    tap(kMoreButton);
    tap(kExchangeButton);
    awaitAnswers();
    EXPECT_EQ(bodies(8055), once({i8(1), i16(2)}));
    EXPECT_TRUE(find(text("TXT_UNION_GUILD_GET_SUCCESS")));
    EXPECT_EQ(ActiveBuffs::shared().all().size(), 3u);
}

TEST_F(GuildPopupsTest, WhoeverAgreedToAPriceIsAskedAgainWhenTheGuildHasRisenMeanwhile) {
    skylarks().wealth = 90000;
    becomeMember(kChairman);
    unionManageSelect(UnionManageItem::levelUp);
    EXPECT_TRUE(find("Raise the guild's level for 20000 wealth?"));
    // The guild rises while the question is still open, so the OK below answers a price that no
    // longer holds.
    ++skylarks().level;
    receive(guilds().ownGuild(skylarks()));
    tap(kOk);
    EXPECT_TRUE(find("Raise the guild's level for 30000 wealth?"));
    EXPECT_TRUE(bodies(8053).empty());

    PopViewManager::shared().dismissAllPopView();
    // He has plenty, so it is the changed price and not a lack of contribution that holds the
    // purchase back.
    ownPlayer().contribution = 9000;
    make<BuffBuyAllView>()->show();
    ++skylarks().level;
    receive(guilds().ownGuild(skylarks()));
    tap(kExchangeButton);
    EXPECT_TRUE(bodies(8055).empty());
    EXPECT_TRUE(find(kExchangeButton));
}

TEST_F(GuildPopupsTest, AfterARiseWithoutAnAnswerTheGuildsLevelIsAskedForFirst) {
    skylarks().wealth = 90000;
    becomeMember(kChairman);
    server().ignore(8053);
    unionManageSelect(UnionManageItem::levelUp);
    tap(kOk);
    // The wait for the lost answer has to run out before the next attempt.
    run(16);
    // Only the server knows of this rise. The player's side still holds the old level and would
    // offer the old price, so it must ask for the guild before it puts the question.
    ++skylarks().level;
    unionManageSelect(UnionManageItem::levelUp);
    EXPECT_FALSE(find(kOk));
    awaitAnswers();
    unionManageSelect(UnionManageItem::levelUp);
    EXPECT_TRUE(find("Raise the guild's level for 30000 wealth?"));
}

TEST_F(GuildPopupsTest, OneItemIsBoughtInTheChosenNumberOrForTheChosenTime) {
    const auto itemOfLevel = [](int level) { return keeper().getGoodsBylevel(level, UnionGoods::kItem).at(0); };
    server().ignore(8055);
    becomeMember(0);
    // This pays exactly for the 30 days at 120 that are chosen from the dropdown; the first price
    // shown is 40.
    ownPlayer().merit = 120;
    make<BuffBuySingleView>(itemOfLevel(2))->show();
    EXPECT_TRUE(find("40 Merit"));
    tap("btn_dropdown_nor.png");
    tap(Price{120, 30}.timeToString());
    tap(kExchangeButton);

    make<BuffBuySingleView>(itemOfLevel(3))->show();  // sold in steps of five
    // One step below the smallest number goes round to a large one that he cannot pay for. One
    // step up returns to five.
    tap(kLessButton);
    tap(kExchangeButton);
    EXPECT_TRUE(takeHint(text("TXT_UNION_GUILD_GLORY_NOT")));
    tap(kMoreButton);
    tap(kExchangeButton);

    UnionGoods withEmptyCell = itemOfLevel(5);
    // With a step of 0 the number must still be at least one, as the third body below shows.
    withEmptyCell.increaseNumber = 0;  // as the table reader leaves it
    make<BuffBuySingleView>(withEmptyCell)->show();
    tap(kExchangeButton);

    UnionGoods forMedals = itemOfLevel(1);
    forMedals.buyType = BuyType::medal;
    make<BuffBuySingleView>(forMedals)->show();
    tap(kExchangeButton);
    // Four windows were confirmed but only three requests went out, since goods priced in medals
    // send none. Goods sold by number carry -1 in the place of the time.
    EXPECT_EQ(bodies(8055), (std::vector{Fields{i8(0), i16(102), i16(1), i16(30)}.bytes,
                                         Fields{i8(0), i16(103), i16(5), i16(-1)}.bytes,
                                         Fields{i8(0), i16(105), i16(1), i16(-1)}.bytes}));
}

}  // namespace
}  // namespace game
