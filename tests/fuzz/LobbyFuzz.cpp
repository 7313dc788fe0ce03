#include "actors/players/PlayerManage.h"
#include "engine/base/Log.h"
#include "hall/arena/GameArenaControl.h"
#include "sandbox/server/rooms/ServerRoom.h"
#include "tests/fuzz/Fuzz.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

using LobbyFuzz = GameTest;

TEST_F(LobbyFuzz, DamagedListsAreShown) {
    setLogSink([](auto&&...) {});
    tolerate(kAnyFinding);
    ownPlayer().guildId = 7;
    const Fields rooms{sampleRooms().front().entry(), sampleRooms().back().entry()};
    const Fields player{2002, "Phương\n%s", i16(41), i8(0), i8(3), i8(1), 860};
    const std::pair<int, Fields> examples[] = {
        {64, {i8(2), rooms}}, {105, {i16(0), i8(2), player, player}}, {8703, {i8(1), 5000, i16(2), rooms}}};
    for (const int request : {65, 104, 8705, 8714}) server().ignore(request);
    for (Fuzz fuzz; fuzz.goesOn();) {
        for (const auto& [command, example] : examples) {
            scene().removeChildren();
            scene().add(make<GameArenaControl>(command == 8703 ? LobbyKind::guildWar : LobbyKind::arena));
            Fields body{};
            body.bytes = fuzz.damaged(example.bytes);
            receive(Reply{command, body});
            run(Engine::kFrame);
        }
    }
    setLogSink({});
}

}  // namespace
}  // namespace game
