// The lobby of the monster stages: its lists, the tower and the entries that are for sale.

#include <array>
#include <map>
#include <memory>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/rooms/ServerStages.h"

namespace game {
namespace {

// The page that the request asks for, of a list with so many entries.
Reply stagePage(int command, Request& in, int entries, const std::function<Fields(int)>& entry) {
    const int first = in.readShort();
    // Cuts the page at the end of the list: of 45 entries, a request for 10 from 40 gets 5. A
    // start beyond the end would give a negative count, hence the 0.
    const int count = std::max(0, std::min(in.readByte(), entries - first));
    Reply page{command, i16(first), i8(count)};
    for (int i = first; i < first + count; ++i) page.add(entry(i));
    return page;
}

Fields towerClimber(int row) {
    const ServerPlayer one = ServerPlayer::other(2001 + row);
    // Falls with each row and is sent in two parts, ten thousands and rest: row 0 gives 9 and
    // 9000, row 44 has 15400 and gives 1 and 5400.
    const int climbed = 99000 - 1900 * row;
    return {one.uid,         one.name, i16(one.level), i8(one.sex), one.might, i16(climbed / 10000),
            climbed % 10000, i8(0),    i8(0)};
}

// What he has bought in a stage: alone, as a couple, with the guild.
using BoughtEntries = std::array<int, 3>;

// 20, 30 and 40 for the modes 0, 1 and 2.
int entryPrice(std::size_t mode) {
    return 20 + 10 * static_cast<int>(mode);
}

// Both counts derive from what was bought: after 3 purchases in a mode, 5 are left and 2 can still
// be bought.
Reply entriesOf(int stage, const BoughtEntries& bought) {
    Reply all{13007, stage};
    for (std::size_t mode = 0; mode < bought.size(); ++mode)
        all.add(i16(2 + bought[mode]), i16(5 - bought[mode]), i16(entryPrice(mode)));
    return all;
}

const GameAnswers stageRooms([](GameServer& server) {
    server.answer(88, [&](Request& in) {
        // The stage byte comes first in the request; stagePage then reads the start and the count
        // from the same request.
        const auto rooms = sampleRoomsOfStage(server.player.openStage = in.readByte());
        return stagePage(64, in, sizeOf(rooms), [&](int i) { return rooms[static_cast<std::size_t>(i)].entry(); });
    });
});

const GameAnswers stageTower([](GameServer& server) {
    // Shared by the answers to 191 and 194, which outlive this function, so a reset shows in the
    // next record.
    const auto floor = std::make_shared<int>(4);
    server.answer(189, [](Request& in) { return stagePage(190, in, 45, towerClimber); });
    server.answer(191, [floor](Request&) { return Reply{192, i16(6), 0, i16(17), i16(*floor), *floor - 1}; });
    server.answer(194, [floor](Request&) {
        *floor = 1;
        return Replies{Reply{195}, {5019, "You are back at the foot of the tower."}};
    });
});

const GameAnswers stageEntries([](GameServer& server) {
    const auto bought = std::make_shared<std::map<int, BoughtEntries>>();
    server.answer(13006, [bought](Request& in) {
        const int stage = in.readInt();
        // A stage asked for the first time gets an entry with three zeros.
        return entriesOf(stage, (*bought)[stage]);
    });
    server.answer(13008, [bought, &server](Request& in) {
        const int stage = in.readInt();
        const auto mode = static_cast<std::size_t>(in.readByte() % 3);
        const int count = in.readShort();
        (*bought)[stage][mode] += count;
        // The purchase is already counted here, so the reply shows the new numbers.
        return server.player.pay(BuyType::point, count * entryPrice(mode)) + entriesOf(stage, (*bought)[stage]);
    });
});

}  // namespace
}  // namespace game
