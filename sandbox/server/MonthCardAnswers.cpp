#include <memory>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// The player has had a card for twelve days, and today's reward waits for him.
const GameAnswers monthCard([](GameServer& server) {
    constexpr int kCard = 7, kDays = 12;
    const auto isTaken = std::make_shared<bool>(false);
    server.greetWith([] { return Reply{8629, i8(1)}; });
    server.answer(5096, [=](Request&) { return Reply{5097, i8(*isTaken), i8(kDays), kCard}; });
    server.answer(5098, [=](Request& in) {
        const bool isGranted = in.readInt() == kCard && !*isTaken;
        *isTaken |= isGranted;
        return Reply{5099, i8(isGranted ? 125 : 0)};
    });
});

}  // namespace
}  // namespace game
