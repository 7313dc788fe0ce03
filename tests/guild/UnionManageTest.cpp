/*
 * Feeds replies to UnionManage and checks what the shared state then holds: the sorted lists, the
 * guild's fields in the player's record, the last command and its result. The last two tests need
 * no replies and check who holds which right and what goods cost. The shared state outlives a
 * scene, so entering, leaving and logging in each have to clear it.
 */
#include "bag/PackManage.h"
#include "guild/UnionRights.h"
#include "tests/guild/GuildTest.h"

namespace game {
namespace {

using UnionManageTest = GuildTest;

Fields rankedGuild(const char* name, int rank) {
    return {1, name, "Lan", i8(1), i16(3), 500, i16(rank), "", i8(0), i8(0), 0};
}

Fields listedMember(int uid, const char* name, int level, int offlineSeconds) {
    return {uid, name, i8(1), offlineSeconds, i8(0), 77, i8(level), 900, i8(0), i8(0), 0};
}

TEST_F(UnionManageTest, GuildsStandByRankAndMembersByPresenceAndLevel) {
    receive(Reply{8003, i16(4), rankedGuild("p", 2), rankedGuild("q", 1), rankedGuild("r", 2), rankedGuild("s", 1)});
    receive(Reply{8048, i16(5), listedMember(1, "A", 10, -1), listedMember(2, "B", 20, 0), listedMember(3, "C", 10, -1),
                  listedMember(4, "D", 20, 900), listedMember(5, "E", 5, 1)});
    std::string order;
    for (const Union& guild : keeper().unionArray()) order += guild.unionName;
    for (const UnionHero& member : UnionMembers::shared().unionHeros) order += member.name;
    // Rank 1 comes first: q and s, then r and p. Members with -1 stand before the others whatever
    // their level, so A and C at 10 precede D and B at 20. Equals need not keep the order of their
    // arrival: p and B came before r and D.
    EXPECT_EQ(order, "qsrpACDBE");
}

TEST_F(UnionManageTest, TheOwnGuildFillsThePlayersRecordAndSizesTheDepositBoxUntilTheLogout) {
    receive(guilds().recordList());
    EXPECT_EQ(std::pair(sizeOf(keeper().recruitRecordArray()), sizeOf(keeper().applyRecordArray())), std::pair(2, 1));
    guilds().contribution = 640;
    becomeMember(3);
    // This entry gives the player other numbers, 77 and 900, yet his contribution stays at 640.
    receive(Reply{8048, i16(1), listedMember(ownPlayer().uid, "Lan", 20, -1)});
    const Player& player = ownPlayer();
    EXPECT_EQ(std::tie(player.guildId, player.guildName, player.guildPost, player.contribution),
              std::tuple(7, "Skylarks", 3, 640));
    EXPECT_EQ(PackManage::shared().depositBoxSize, 40);
    EXPECT_TRUE(keeper().recruitRecordArray().empty());

    Stage::shared().show(make<Scene>());
    logIn();
    EXPECT_EQ(keeper().myUnion().id, 0);
    EXPECT_EQ(keeper().myUnion().getMaxNumber(), 0);
}

TEST_F(UnionManageTest, EnteringForgetsTheGuildAndAsksForIt) {
    becomeMember(3);
    // Unanswered, these requests cannot bring the guild back before the checks.
    for (const int request : {8001, 8035, 8043}) server().ignore(request);
    keeper().enterUnion();
    keeper().sendGetMyUnion();
    keeper().sendGetPositionList();
    EXPECT_EQ(std::tie(ownPlayer().guildId, ownPlayer().guildName), std::tuple(0, ""));
    for (const int request : {8001, 8035, 8043}) EXPECT_EQ(received(request).size(), 1u) << request;
}

TEST_F(UnionManageTest, NoReplyTakesTheOwnPositionBeyondThoseThatExist) {
    becomeMember(3);
    // 1 raises the position, 0 and -1 lower it, one step each time. From 3 the second rise stops
    // at 4, and the last fall stops at 0.
    for (const auto& [direction, position] : {std::pair(1, 4), {1, 4}, {0, 3}, {-1, 2}, {0, 1}, {0, 0}, {0, 0}}) {
        receive(Reply{8028, i8(direction), 0, "Thuy"});
        EXPECT_EQ(ownPlayer().guildPost, position);
    }
    tolerate("packet 8002");
    Reply cut = guilds().ownGuild(skylarks());
    // The reply lacks its last two bytes: the position must end at 0 and partakes at false.
    cut.cutBody(cut.body().size() - 2);
    receive(cut);
    EXPECT_EQ(std::pair(ownPlayer().guildPost, keeper().myUnion().partakes), std::pair(0, false));
}

TEST_F(UnionManageTest, LeavingCountsOnAnySceneAndUnknownRepliesKeepTheResult) {
    receive(Reply{8052, 5, "Moon Rabbits"});
    EXPECT_EQ(std::tie(ownPlayer().guildId, ownPlayer().guildName), std::tuple(5, "Moon Rabbits"));
    // 8051 is noted as the last command but leaves 16 as the result. Of the two codes sent with
    // 8022 only 125 takes the player out of the guild.
    receive({Reply{8022, i8(16)}, Reply{8051}});
    EXPECT_EQ(std::tuple(keeper().lastCommand(), keeper().result(), ownPlayer().guildId), std::tuple(8051, 16, 5));
    receive(Reply{8022, i8(125)});
    EXPECT_EQ(std::tie(ownPlayer().guildId, ownPlayer().guildName), std::tuple(0, ""));
}

TEST_F(UnionManageTest, WhoMayDoWhat) {
    using enum UnionRight;
    // For each right five texts, one for each own position. Their digits are the positions of the members to whom the
    // right applies. In the sample package recruiting takes position 2, expelling 3.
    const std::pair<UnionRight, std::array<std::string, 5>> rights[] = {
        {editIntroduction, {"", "", "", "", "0"}}, {editDeclaration, {"", "", "", "0", "0"}},
        {recruit, {"", "", "0", "0", "0"}},        {renamePositions, {"", "", "", "", "0"}},
        {resign, {"", "0", "0", "0", ""}},         {shareWealth, {"", "", "", "", "0"}},
        {enlistForWar, {"", "", "", "", "0"}},     {levelUp, {"", "", "", "", "0"}},
        {promote, {"", "", "0", "01", "012"}},     {demote, {"", "", "1", "12", "123"}},
        {expel, {"", "", "", "012", "0123"}},      {handOver, {"", "", "", "", "0123"}}};
    for (const auto& [right, targetsByPosition] : rights) {
        ownPlayer().guildPost = 0;
        for (const std::string& expected : targetsByPosition) {
            std::string targets;
            // Rights from promote on in the enumeration are tried on each position, those before
            // it on target 0 alone, so the order of the enumeration matters here. At position 3
            // demoting gives "12": 0 cannot sink, and 3 is not below one's own.
            for (int target = 0; target <= (right >= promote ? kChairman : 0); ++target) {
                if (hasUnionRight(right, target)) targets += std::to_string(target);
            }
            EXPECT_EQ(targets, expected) << "right " << static_cast<int>(right) << " of " << ownPlayer().guildPost;
            ++ownPlayer().guildPost;
        }
    }
}

TEST_F(UnionManageTest, GoodsCostWhatTheirChosenPriceSaysAndNothingWithoutOne) {
    const auto load = [](const char* table) {
        return UnionGoods::loadFromFile(TableText::parse(table, "goods")).at(0);
    };
    UnionGoods goods = load("-\nsid\tbuyType\tprice\tprice\n1\tcontribution\t10;7\t25;-1");
    goods.count = 3;
    // Picks the second price column, 25;-1: three pieces cost 3 * 25 = 75, and -1 is the unit
    // time.
    goods.chosenPrice = 1;
    EXPECT_EQ(std::tuple(goods.buyType, goods.isPermanent(), goods.getTotalPrice(), goods.getUnitTime()),
              std::tuple(BuyType::contribution, false, 75, -1));
    goods = load("-\nsid\n1");
    EXPECT_EQ(std::tuple(goods.buyType, goods.getTotalPrice(), goods.timeToString()), std::tuple(BuyType::gold, 0, ""));
}

}  // namespace
}  // namespace game
