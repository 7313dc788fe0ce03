/*
 * Answers the guild war ranking with ten sample fighters, whose first figure falls from 4800 to
 * 872 and whose second falls from 22 to 4.
 */
#include "sandbox/server/GameServers.h"

namespace game {
namespace {

const GameAnswers guildWarRanking([](GameServer& server) {
    server.answer(8711, [](Request&) {
        constexpr int kFighters = 10;
        Reply ranking{8712, i16(kFighters)};
        for (int rank = 1; rank <= kFighters; ++rank) {
            const int uid = 2000 + rank;
            ranking.add(i16(rank), uid, ServerPlayer::other(uid).name, 9600 / (rank + 1), i16(24 - 2 * rank));
        }
        return ranking;
    });
});

}  // namespace
}  // namespace game
