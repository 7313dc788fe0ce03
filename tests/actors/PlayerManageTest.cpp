/*
 * Feeds hand-built player records to PlayerManage and checks the players, lists and seats it holds
 * afterwards. The fixture first replaces the tables that the records refer to, so the results rest
 * on the few rows given there. The record builders put the fields in the order in which they are
 * read, and the read helpers also demand that no byte is left over. PlayerManage is a shared
 * instance, so the steps of a test build on one another and can't be reordered freely.
 */
#include "actors/players/PlayerManage.h"

#include "actors/players/TitleManager.h"
#include "core/ServerSwitches.h"
#include "sandbox/server/Reply.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

constexpr int kSelf = 1001;
using Uids = std::vector<int>;

class PlayerManageTest : public TablesTest {
  protected:
    // Title 2 has a row in Title.bin and one in PvPCupTitle.bin with different icons, so a test
    // can tell which row wins. Hero.bin knows level 20 alone, which makes 99 a level without a
    // row.
    PlayerManageTest() {
        table("Hero.bin", "sid|life|sp|ulnExp", {"20|2520|240|40000"});
        table("GameConfig.bin", "key|value", {"MARRY_SWITCH|15"});
        table("Title.bin", "sid|icon", {"1|plain.png", "2|plain.png"});
        table("MarryTitle.bin", "sid|icon|activeIcon", {"101|alone.png|together.png"});
        table("ApprenticeTitle.bin", "sid", {"201"});
        table("PvPCupTitle.bin", "sid|icon", {"2|cup.png"});
    }

    static PlayerManage& players() { return PlayerManage::shared(); }

    // The width of a field matters as much as its place: an i8 in place of an i16 would shift all
    // that follows. The titles begin with the worn sid and the count, so the default means none
    // worn and none owned. The guild's name and post are added only when guild is above 0.
    static Fields ownRecord(int level, int guild, const Fields& titles = {i16(0), i16(0)}) {
        const Fields money{500, 60, 7, 8}, bags{i16(48), i16(32), i16(20)}, frames{i16(4), i16(1), i16(4), 3600};
        const Fields record{kSelf,    i16(level), "Lan", i8(1),  guild, money, 1500,   i8(2), i16(90),
                            i16(333), i8(0x0B),   bags,  i16(5), 1002,  1003,  titles, frames};
        return guild > 0 ? Fields{record, "Skylarks", i8(3)} : record;
    }
    // The title is a sid, followed by a text if that title brings one, as in {i16(201), "Pupil of
    // Minh"}. The uid in the record should equal the one given to readOther.
    static Fields otherRecord(int uid, const char* name = "Bao", const Fields& title = i16(0)) {
        return {i16(31), name, i8(0), i8(4), i8(3), i8(1), 777, "Otters", uid, i8(0), 0, 1005, title, i16(6), 60};
    }
    // True when the record was read to its end, and nothing beyond it.
    static bool readOwn(const Fields& record) {
        PackageUnit in(16, record.bytes);
        return players().readSelfPlayerInfo(in) && !in.hasMore();
    }
    static bool readOther(PlayerType type, int uid, const Fields& record) {
        PackageUnit in(0, record.bytes);
        return players().readOtherPlayerBasicInfo(type, uid, in) && !in.hasMore();
    }

    // Each of the other players has the uid 2000 plus his seat.
    static void enterRoom(int ownSeat, std::initializer_list<int> seats) {
        // The own seat has to be set before the loop, because getPlayerTypeInRoom judges the other
        // seats by it. With the own seat 5, seat 7 is a teammate's and seat 2 an opponent's.
        readOwn(ownRecord(20, 0));
        players().setPlayerUIRoomPos(kSelf, ownSeat);
        for (const int seat : seats) {
            readOther(players().getPlayerTypeInRoom(seat), 2000 + seat, otherRecord(2000 + seat));
            players().setPlayerUIRoomPos(2000 + seat, seat);
        }
    }
    static Uids uids(const PlayerManage::Players& list) {
        Uids all;
        for (const auto& player : list) all.push_back(player->uid);
        return all;
    }
    static Uids teammates() { return uids(players().getPlayers(PlayerType::teammate)); }
    static Uids opponents() { return uids(players().getPlayers(PlayerType::opponent)); }
};

TEST_F(PlayerManageTest, TheOwnRecordNamesTheGuildOnlyOfAMember) {
    // The reference is taken before the first record and used after the second, so reading has to
    // fill the own player in place.
    const Player& self = ownPlayer();
    EXPECT_TRUE(readOwn(ownRecord(20, 7)));
    EXPECT_EQ(std::tie(self.uid, self.name, self.guildName, self.guildPost), std::tuple(kSelf, "Lan", "Skylarks", 3));
    EXPECT_EQ(std::tie(self.gold.amount, self.diamonds.amount, self.gifts.amount, self.medals.amount),
              std::tuple(500, 60, 7, 8));
    EXPECT_EQ(std::tie(self.experience, self.stamina, self.staminaCap), std::tuple(1500, 90, 90));
    EXPECT_EQ(std::tie(self.equipmentPackSize, self.itemPackSize, self.petPackSize), std::tuple(48, 32, 20));
    EXPECT_EQ(std::tie(self.hideFlags, self.gameSettings, self.fianceId, self.spouseId), std::tuple(11, 5, 1002, 1003));
    EXPECT_EQ(self.frames.at(self.wornFrame), 3600);

    // A level that the table doesn't have leaves life and energy as they were.
    EXPECT_TRUE(readOwn(ownRecord(99, 0)));
    // This record has guild 0, which also clears the name Skylarks that the first one brought.
    EXPECT_EQ(std::tie(self.level, self.guildName, self.totals.life, self.totals.sp), std::tuple(99, "", 2520, 240));
}

TEST_F(PlayerManageTest, ACutRecordKeepsWhatWasRead) {
    // The count promises 30000 titles, but the bytes end within the text of the second, so only
    // title 1 is kept. The money comes before the titles and is already stored; the guild's post
    // comes after them and stays 0.
    Fields record = ownRecord(20, 7, {i16(1), i16(30000), i16(1), i16(201), "Pupil of Bao"});
    record.bytes.resize(record.bytes.find("of Bao"));
    EXPECT_FALSE(readOwn(record));
    EXPECT_EQ(ownPlayer().gold.amount, 500);
    EXPECT_EQ(ownPlayer().titles.size(), 1u);
    EXPECT_EQ(ownPlayer().guildPost, 0);
}

TEST_F(PlayerManageTest, SomeTitlesBringTheirTextAndThoseOfMarriageNeedItOpen) {
    const Fields titles{i16(101), i16(4), i16(101), "Bao's husband", i16(77), i16(201), "Pupil of Minh", i16(2)};
    Player& self = ownPlayer();
    EXPECT_TRUE(readOwn(ownRecord(20, 7, titles)));
    // Of the four titles listed, 77 has no row in the tables and is left out.
    ASSERT_EQ(self.titles.size(), 3u);
    EXPECT_EQ(self.getCurrentTitle(), "Bao's husband");
    EXPECT_EQ(self.getTitleByID(201)->name, "Pupil of Minh");
    // The text belongs to the player's own title. The shared row of 201 keeps its empty name, so
    // one pupil's text can't turn up with another player.
    EXPECT_EQ(TitleManager::shared().titleConfigWithSID(201)->name, "");
    EXPECT_EQ(self.getTitleByID(2)->getIcon(), "cup.png");
    EXPECT_EQ(self.getTitleByID(101)->getIcon(), "alone.png");
    self.getTitleByID(101)->isActive = true;
    EXPECT_EQ(self.getTitleByID(101)->getIcon(), "together.png");

    // Without the MARRY_SWITCH row title 101 is dropped too, which leaves 201 and 2. Its text must
    // still be read past, or the fields after it would come from the wrong bytes.
    table("GameConfig.bin", "key|value", {});
    ServerSwitches::load();
    EXPECT_TRUE(readOwn(ownRecord(20, 7, titles)));
    EXPECT_EQ(self.titles.size(), 2u);
    EXPECT_EQ(self.wornTitle, 101);
    EXPECT_EQ(self.getCurrentTitle(), "");
}

TEST_F(PlayerManageTest, AKnownPlayerIsBroughtUpToDateWhereHeIs) {
    EXPECT_TRUE(readOther(PlayerType::opponent, 2001, otherRecord(2001, "Bao", {i16(201), "Pupil of Minh"})));
    const Player& bao = *players().getPlayer(2001);
    EXPECT_EQ(std::tie(bao.level, bao.hideFlags, bao.might, bao.guildName, bao.spouseId),
              std::tuple(31, 4, 777, "Otters", 1005));
    EXPECT_TRUE(bao.getIsVip());
    EXPECT_EQ(bao.getCurrentTitle(), "Pupil of Minh");
    EXPECT_EQ(bao.frames.at(6), 60);

    // The second record names another type, yet he stays in the list of opponents and the same
    // object is updated. Title 1002 has no row, so it is noted as worn while the list of titles
    // becomes empty.
    EXPECT_TRUE(readOther(PlayerType::teammate, 2001, otherRecord(2001, "Renamed", i16(1002))));
    EXPECT_EQ(std::tie(bao.name, bao.wornTitle), std::tuple("Renamed", 1002));
    EXPECT_TRUE(bao.titles.empty());
    EXPECT_EQ(opponents(), Uids{2001});
    EXPECT_EQ(teammates(), Uids{});
}

TEST_F(PlayerManageTest, SeatsDecideWhoPlaysWithWhom) {
    enterRoom(5, {7, 2, 4, 0});
    EXPECT_EQ(players().getPlayerTypeInRoom(5), PlayerType::self);
    // Seats 0 to 3 are blue and 4 to 7 red. The lists by type keep the order in which the players
    // came, those by team the order of the seats.
    EXPECT_EQ(teammates(), (Uids{2007, 2004}));
    EXPECT_EQ(uids(players().getRedTeamPlayers()), (Uids{2004, kSelf, 2007}));
    EXPECT_EQ(uids(players().getBlueTeamPlayers()), (Uids{2000, 2002}));

    players().changePlayerTeam(2002, 6);
    players().changePlayerTeam(2007, 3);
    EXPECT_EQ(teammates(), (Uids{2004, 2002}));
    EXPECT_EQ(opponents(), (Uids{2000, 2007}));
    EXPECT_EQ(players().getPlayerInRoom(3)->teamFlag, Player::kBlueTeam);
    EXPECT_EQ(players().getPlayerInRoom(6)->teamFlag, Player::kRedTeam);
    EXPECT_EQ(players().getPlayerInRoom(7), nullptr);

    // When the own player changes sides, nobody else moves, but the lists of teammates and
    // opponents trade their contents.
    players().changePlayerTeam(kSelf, 1);
    EXPECT_EQ(teammates(), (Uids{2000, 2007}));
    EXPECT_EQ(opponents(), (Uids{2004, 2002}));
    EXPECT_EQ(ownPlayer().seat, 1);
}

TEST_F(PlayerManageTest, TheOthersOfAFightAreNoPartOfTheRoom) {
    enterRoom(0, {1, 2, 3, 4});
    for (int uid = 3000; uid < 3009; ++uid) readOther(PlayerType::other, uid, otherRecord(uid));
    for (const int uid : {2001, 2002, 2003}) players().setPlayerUIRoomReady(uid, 1);
    // Only 2004 isn't ready yet. The nine players of type other aren't ready either, but they
    // don't count, so removing 2004 is enough.
    EXPECT_FALSE(players().isAllReady());
    players().removePlayerInRoom(2004);
    EXPECT_TRUE(players().isAllReady());
    EXPECT_TRUE(players().isReadyFight(2004));

    // An empty list of those to keep removes nobody.
    players().removeTeamPlayerEccept({});
    EXPECT_EQ(teammates().size(), 3u);
    players().removeTeamPlayerEccept(Uids{2002});
    EXPECT_EQ(teammates(), Uids{2002});

    players().removePlayerInRoom(kSelf);
    players().clearAllPlayersInroom();
    EXPECT_EQ(players().getPlayer(2002), nullptr);
    // The own player loses his seat but is still held, unlike the others of the room.
    EXPECT_EQ(players().getPlayer(kSelf)->seat, -1);
    EXPECT_EQ(players().getPlayers(PlayerType::other).size(), 9u);
    players().removeOtherRoomPlayers();
    EXPECT_EQ(players().getPlayer(3008), nullptr);
}

}  // namespace
}  // namespace game
