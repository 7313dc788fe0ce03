#include <memory>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleAwards.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// The player has had a card for twelve days, and today's reward waits for him.
const GameAnswers monthCard([](GameServer& server) {
    constexpr int kCard = 7, kDays = 12;
    const auto isTaken = std::make_shared<bool>(false);
    server.greetWith([] { return Reply{8629, i8(1)}; });
    server.answer(5096, [=](Request&) { return Reply{5097, i8(*isTaken), i8(kDays), kCard}; });
    server.answer(5098, [=, &server](Request& in) -> Replies {
        if (in.readInt() != kCard || *isTaken) return Reply{5099, i8(0)};
        *isTaken = true;
        return giveGift(server.player, "MoonCard.bin", sample::kMonthCard) + Reply{5099, i8(kSuccess)};
    });
});

}  // namespace
}  // namespace game
