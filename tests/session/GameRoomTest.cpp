/*
 * Builds packet 33 by hand, lets the shared room read it and checks what the room and its players
 * hold afterwards. read() puts a fixed head before the part that depends on the room type, and
 * both readers take their share from the same packet in turn. The room is shared, so a read works
 * on what an earlier one left.
 */
#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "session/GameRoom.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class GameRoomTest : public GameTest {
  protected:
    static GameRoom& room() { return GameRoom::shared(); }
    // The head goes first, because readGameRoomInfo goes on where readRoomHead stopped. Bytes left
    // over mean that a reader took the wrong layout for this type.
    static void read(int type, int owner, const Fields& rest) {
        PackageUnit in(33, Fields{i16(127), i8(type), "100% fun", owner, i16(-1), rest}.bytes);
        room().readRoomHead(in);
        room().readGameRoomInfo(in);
        EXPECT_FALSE(in.hasMore());
    }
    // The numbers are joined without a gap, so "16" stands for seats 1 and 6.
    static std::string closedSeats() {
        std::string seats;
        for (int seat = -1; seat < 40; ++seat) {
            if (room().isSeatClosed(seat)) seats += std::to_string(seat);
        }
        return seats;
    }
};

TEST_F(GameRoomTest, TheOwnersPacketHasNoMembersAndItsTypeClosesSeats) {
    // Forty flags close seats 1, 6 and all from 8 on, yet "16" is expected: the flags beyond seat
    // 7 are consumed but close nothing.
    Fields tooMany = i8(40);
    for (int seat = 0; seat < 40; ++seat) tooMany += i8(seat == 1 || seat == 6 || seat > 7);
    const struct {
        int type;
        Fields rest;
        const char* closed;
    } cases[] = {{1, tooMany, "16"}, {4, Fields(std::initializer_list<Fields>{}), "123"},
                 {12, i8(0), "123"}, {13, {i8(4), 0}, "23"},
                 {14, i8(0), "23"},  {6, {500, i8(2), i8(0), i8(-1)}, "1"}};

    for (const auto& [type, rest, closed] : cases) {
        room().roomPassword = "secret";
        room().isBotMatch = true;
        read(type, ownPlayer().uid, rest);
        EXPECT_EQ(closedSeats(), closed) << type;
        EXPECT_TRUE(room().isOwner);
        EXPECT_FALSE(room().isBotMatch);
        EXPECT_EQ(room().roomPassword, "");
    }
    EXPECT_EQ(ownPlayer().seat, 0);
    EXPECT_EQ(room().bet, 500);
    EXPECT_EQ(room().mapId, -1);
    Utils::savaGameData("serverName", "Harbour");
    EXPECT_EQ(room().roomInfo(), "Harbour>>Room 127>>100% fun");

    logIn();
    EXPECT_EQ(room().roomType, RoomType::none);
}

TEST_F(GameRoomTest, AGuestLearnsWhoSitsWhere) {
    ServerPlayer owner;
    owner.name = "Bao";
    // The packet brings the own player's seat and uid without a record, and an old readiness must
    // not survive it.
    ownPlayer().readyState = 1;
    const Fields members{i8(0), 2002, owner.otherRecord(), i8(1), i8(1), 0, i8(5), ownPlayer().uid};
    read(1, 2002, {i8(3), i8(5), members, i8(3), i8(0), i8(0), i8(1)});

    EXPECT_FALSE(room().isOwner);
    EXPECT_EQ(ownPlayer().seat, 5);
    EXPECT_FALSE(ownPlayer().isReadyFight());
    const Player* bao = PlayerManage::shared().getPlayerInRoom(0);
    ASSERT_TRUE(bao);
    EXPECT_EQ(bao->name, "Bao");
    EXPECT_TRUE(bao->isReadyFight());
    EXPECT_EQ(closedSeats(), "2");
}

TEST_F(GameRoomTest, AMemberHasHisSeatThoughHisRecordCannotBeReadToItsEnd) {
    tolerate("packet 33");
    Fields record = ServerPlayer::other(2002).otherRecord();
    // Three bytes short, so the record cannot be finished, though the seat and uid stand before
    // it.
    record.bytes.resize(record.bytes.size() - 3);
    read(1, 2002, {i8(2), i8(1), i8(0), 2002, record});
    ASSERT_TRUE(PlayerManage::shared().getPlayerInRoom(0));
    EXPECT_EQ(PlayerManage::shared().getPlayerInRoom(0)->uid, 2002);
}

}  // namespace
}  // namespace game
