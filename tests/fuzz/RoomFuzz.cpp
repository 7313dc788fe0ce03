#include "actors/players/PlayerManage.h"
#include "engine/base/Log.h"
#include "guild/war/UnionWarGuildRecordView.h"
#include "hall/room/InviteListView.h"
#include "session/GameRoom.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using RoomFuzz = GameTest;

TEST_F(RoomFuzz, NobodySitsOnASeatThatNoRoomHas) {
    setLogSink([](auto&&...) {});
    tolerate(kAnyFinding);
    const Fields members{i8(0), 2002, ServerPlayer().otherRecord(), i8(1), i8(5), ownPlayer().uid};
    const Fields packet{i16(127), i8(6), "Duel", 2002, i16(3), 500, i8(2), i8(5), members, i8(3), i8(0), i8(0), i8(1)};
    for (Fuzz fuzz; fuzz.goesOn();) {
        PackageUnit in(33, fuzz.damaged(packet.bytes));
        GameRoom::shared().readRoomHead(in);
        GameRoom::shared().readGameRoomInfo(in);
        EXPECT_LT(ownPlayer().seat, PlayerManage::kSeats);
        PlayerManage::shared().clearAllPlayersInroom();
    }
    setLogSink({});
}

TEST_F(RoomFuzz, TheInviteListTakesAnyAnswer) {
    tolerate(kAnyFinding);
    const Fields player{2002, "Bao", i16(20), i8(1), i8(2), i8(1), 860, 2700};
    const Fields packet{i8(3), i8(2), player, player};
    const auto list = make<InviteListView>();
    for (Fuzz fuzz; fuzz.goesOn();) {
        PackageUnit in(150, fuzz.damaged(packet.bytes));
        list->readPlayerList(in);
    }
}

TEST_F(RoomFuzz, TheGuildWarsRankingTakesAnyAnswer) {
    tolerate(kAnyFinding);
    const Fields packet{i16(2), i16(1), 2002, "Bao", 4800, i16(22), i16(4), 2003, "Linh", 320, i16(2)};
    make<UnionWarGuildRecordView>()->show();
    for (Fuzz fuzz; fuzz.goesOn();) {
        Fields damaged{};
        damaged.bytes = fuzz.damaged(packet.bytes);
        receive(Reply{8712, damaged});
    }
}

}  // namespace
}  // namespace game
