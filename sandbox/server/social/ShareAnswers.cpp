#include <memory>
#include <utility>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// Only the first share is rewarded.
const GameAnswers sharing([](GameServer& server) {
    server.answer(5058, [&player = server.player, isRewarded = std::make_shared<bool>()](Request&) {
        return std::exchange(*isRewarded, true) ? Replies{} : player.earn(BuyType::point, 10);
    });
});

}  // namespace
}  // namespace game
