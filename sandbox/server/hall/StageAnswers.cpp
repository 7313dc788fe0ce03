// The lobby of the monster stages: its rooms and the ranking of the tower.

#include "sandbox/server/GameServers.h"
#include "sandbox/server/hall/ServerStages.h"

namespace game {
namespace {

// The page that the request asks for. The whole list has so many entries.
Reply stagePage(int command, Request& in, int entries, const std::function<Fields(int)>& entry) {
    const int first = in.readShort();
    const int count = std::max(0, std::min(in.readByte(), entries - first));
    Reply page{command, i16(first), i8(count)};
    for (int i = first; i < first + count; ++i) page.add(entry(i));
    return page;
}

Fields towerClimber(int row) {
    const ServerPlayer one = ServerPlayer::other(2001 + row);
    const int climbed = 99000 - 1900 * row;
    return {one.uid,         one.name, i16(one.level), i8(one.sex), one.might, i16(climbed / 10000),
            climbed % 10000, i8(0),    i8(0)};
}

const GameAnswers stageLists([](GameServer& server) {
    server.answer(88, [&](Request& in) {
        const auto rooms = sampleRoomsOfStage(server.player.openStage = in.readByte());
        return stagePage(64, in, sizeOf(rooms), [&](int i) { return rooms[static_cast<std::size_t>(i)].entry(); });
    });
    server.answer(189, [](Request& in) { return stagePage(190, in, 45, towerClimber); });
});

}  // namespace
}  // namespace game
