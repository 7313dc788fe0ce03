#include <algorithm>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

Fields candidates(int firstUid, int count) {
    Fields rows = i8(count);
    for (int uid = firstUid; uid < firstUid + count; ++uid) {
        const ServerPlayer other = ServerPlayer::other(uid);
        rows += {uid, other.name, i16(other.level), i8(other.sex), i8(other.vipLevel), i8(other.vipLevel > 0)};
        rows += {other.might, other.level * 137 + uid % 89};
    }
    return rows;
}

// A few friends and guild members are online, and the hall holds more than two pages of players.
const GameAnswers inviteList([](GameServer& server) {
    server.answer(135, [](Request& in) {
        constexpr int kHall = 1, kGuild = 2, kInHall = 45;
        const int kind = in.readByte();
        if (kind != kHall) return Reply{150, i8(kind), kind == kGuild ? candidates(2006, 4) : candidates(2001, 8)};
        const int first = in.readShort();
        const int count = std::clamp(kInHall - first, 0, in.readByte());
        return Reply{150, i8(kind), i16(first), candidates(2011 + first, count)};
    });
});

}  // namespace
}  // namespace game
