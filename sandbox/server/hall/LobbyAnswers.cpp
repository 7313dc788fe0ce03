// The lists of the lobbies: rooms, players, and the state of the guild war.

#include "engine/base/Clock.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/hall/ServerRoom.h"

namespace game {
namespace {

constexpr int kFirstOnline = 2001, kPlayersOnline = 24;

std::vector<Fields> roomEntries(RoomType type) {
    std::vector<Fields> entries;
    for (const ServerRoom& room : sampleRooms()) {
        if (room.type == type) entries.push_back(room.entry());
    }
    return entries;
}

// After the last page the first one comes again.
Reply roomPage(Request& in) {
    constexpr int kPage = 8;
    const auto entries = roomEntries(static_cast<RoomType>(in.readByte()));
    const int pages = std::max(1, (sizeOf(entries) + kPage - 1) / kPage);
    const int first = std::max(0, in.readByte() - 1) % pages * kPage, count = std::min(kPage, sizeOf(entries) - first);
    Reply page{64, i8(count)};
    for (int i = first; i < first + count; ++i) page.add(entries[static_cast<std::size_t>(i)]);
    return page;
}

Reply onlinePage(Request& in) {
    const int first = in.readShort();
    const int count = std::max(0, std::min(in.readByte(), kPlayersOnline - first));
    Reply page{105, i16(first), i8(count)};
    for (int i = first; i < first + count; ++i) {
        const ServerPlayer one = ServerPlayer::other(kFirstOnline + i);
        page.add(one.uid, one.name, i16(one.level), i8(one.sex), i8(one.vipLevel), i8(one.vipLevel > 0), one.might);
    }
    return page;
}

int inAnHour() {
    return static_cast<int>(Clock::timeOfDay().seconds) + 3600;
}

// The guild war is always being fought, and its list shows the rooms of the matched arena.
Reply guildWar(Request&) {
    const auto entries = roomEntries(RoomType::matchedArena);
    Reply state{8703, i8(1), inAnHour(), i16(sizeOf(entries))};
    for (const Fields& entry : entries) state.add(entry);
    return state;
}

const GameAnswers lobbyAnswers([](GameServer& server) {
    server.answer(65, roomPage);
    server.answer(104, onlinePage);
    server.answer(8705, guildWar);
    server.answer(8714, [](Request&) { return Reply{8713, inAnHour()}; });
    server.answer(219, {220, i8(101)});
});

}  // namespace
}  // namespace game
