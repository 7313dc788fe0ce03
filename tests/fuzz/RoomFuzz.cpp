/*
 * Throws damaged bytes at a game room and at two lists that are used around it. The room's head
 * and the invite list are read directly from a packet, which is quick enough for many rounds; the
 * guild ranking and the messages inside a room take the way of received replies. Apart from the
 * seat, which is checked, the tests ask only that the code gets through.
 */
#include "actors/players/PlayerManage.h"
#include "guild/war/UnionWarGuildRecordView.h"
#include "hall/room/InviteListView.h"
#include "sandbox/SampleRoom.h"
#include "session/GameRoom.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using RoomFuzz = Fuzzing<GameTest>;

TEST_F(RoomFuzz, NobodySitsOnASeatThatNoRoomHas) {
    const Fields members{i8(0), 2002, ServerPlayer().otherRecord(), i8(1), i8(5), ownPlayer().uid};
    const Fields packet{i16(127), i8(6), "Duel", 2002, i16(3), 500, i8(2), i8(5), members, i8(3), i8(0), i8(0), i8(1)};
    for (Fuzz fuzz(500); fuzz.goesOn();) {
        PackageUnit in(33, fuzz.damaged(packet.bytes));
        // Both readers take their fields from the same packet, one after the other, so the head
        // has to be read first: the room's info begins where the head ends.
        GameRoom::shared().readRoomHead(in);
        GameRoom::shared().readGameRoomInfo(in);
        // Whatever seat the damaged bytes name, the player's own seat must stay a valid index
        // below kSeats.
        EXPECT_LT(ownPlayer().seat, PlayerManage::kSeats);
        // The room is shared by all rounds, so the players of this one have to go before the next
        // packet is read.
        PlayerManage::shared().clearAllPlayersInroom();
    }
}

TEST_F(RoomFuzz, TheInviteListTakesAnyAnswer) {
    const Fields player{2002, "Bao", i16(20), i8(1), i8(2), i8(1), 860, 2700};
    const Fields packet{i8(3), i8(2), player, player};
    // One list takes the packets of all rounds and is never put on a scene, so this tests the
    // reading and not the drawing.
    const auto list = make<InviteListView>();
    for (Fuzz fuzz(500); fuzz.goesOn();) {
        PackageUnit in(150, fuzz.damaged(packet.bytes));
        list->readPlayerList(in);
    }
}

TEST_F(RoomFuzz, TheGuildWarsRankingTakesAnyAnswer) {
    const Fields packet{i16(2), i16(1), 2002, "Bao", 4800, i16(22), i16(4), 2003, "Linh", 320, i16(2)};
    make<UnionWarGuildRecordView>()->show();
    for (Fuzz fuzz(3); fuzz.goesOn();) {
        receive(fuzz.damaged(Reply{8712, packet}));
    }
}

TEST_F(RoomFuzz, RoomOutlastsDamagedMessages) {
    const std::pair<int, Fields> messages[] = {{36, roomMember(2, 2003)},
                                               {38, 2002},
                                               {41, {i8(1), i8(2), i8(0)}},
                                               {120, i8(3)},
                                               {129, {2003, 2002}},
                                               {133, i8(0)},
                                               {134, i16(2)},
                                               {167, "Ours"},
                                               {172, i8(2)},
                                               {178, {2002, i8(5)}},
                                               {179, {2002, i16(30)}},
                                               {185, {2002, i16(2), 0}},
                                               {215, i16(90)},
                                               {8706, {i8(1), 1000, 900, -20, 5, 7, i16(30), 2}},
                                               {8708, {i8(3), 0, i16(10)}},
                                               {8709, {"Owls", i8(1)}},
                                               {13004, {i8(0), i16(5)}},
                                               {13005, {i8(1), 2002}}};
    for (Fuzz fuzz(2); fuzz.goesOn();) {
        // Every round enters a room anew, with a type drawn at random. Player 2002 sits in it
        // because many of the messages name him and should find somebody.
        SampleRoom{.type = static_cast<RoomType>(fuzz.upTo(16)), .others = {{1, 2002}}}.enter();
        // There are eighteen messages and only ten go out in a round, so no single round covers
        // them all.
        for (int i = 0; i < 10; ++i) {
            const auto& [command, fields] = fuzz.inTurn(messages);
            receive(fuzz.damaged(Reply{command, fields}));
        }
    }
}

}  // namespace
}  // namespace game
