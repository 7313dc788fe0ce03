#include <memory>
#include <set>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// The player's favors. Which combination the player uses stands in ServerPlayer::favor.
struct ServerFavors {
    std::set<int> owned{101, 102, 103, 104, 105, 106, 201, 202, 203}, combined{1};
    int used = 102;

    Reply info(const ServerPlayer& player) const {
        Reply reply{5216};
        for (const auto* sids : {&owned, &combined}) {
            reply.add(static_cast<int>(sids->size()));
            for (const int sid : *sids) reply.add(sid);
        }
        return reply.add(870, 240, used, player.favor);
    }
};

const GameAnswers favors([](GameServer& server) {
    const auto state = std::make_shared<ServerFavors>();
    ServerPlayer& player = server.player;
    server.greetWith([state, &player] { return state->info(player); });
    server.answer(5217, [state, &player](Request& in) {
        in.readInt();
        // In the sample tables the number of a stage is also that of its combination, which costs five medals times
        // this number.
        player.favor = in.readInt() % 100;
        state->used = -1;
        const bool isFirst = state->combined.insert(player.favor).second;
        return (isFirst ? player.pay(BuyType::medal, 5 * player.favor) : Replies{}) + state->info(player);
    });
    server.answer(5218, [state, &player](Request& in) {
        state->used = in.readInt();
        player.favor = 0;
        return state->info(player);
    });
});

const GameAnswers titleAndFrame([](GameServer& server) {
    for (const auto& [request, worn] : {std::pair{5080, &server.player.wornTitle}, {11042, &server.player.wornFrame}}) {
        server.answer(request, [worn = worn](Request& in) {
            *worn = in.readShort();
            return Replies{};
        });
    }
});

}  // namespace
}  // namespace game
