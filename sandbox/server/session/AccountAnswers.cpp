#include <memory>
#include <utility>

#include "sandbox/server/GameServers.h"

namespace game {

namespace {

const GameAnswers account([](GameServer& server) {
    server.answer(5034, Reply{5035});  // a new name and password
    server.answer(5036, Reply{5037});  // a new password
    server.answer(5066, [](Request& in) { return Reply{5019, "A letter is on its way to " + in.readString()}; });
    server.answer(5222, {5221, 42});  // minutes played

    // There is one gift code, which works once.
    server.answer(199, [&server, isUsed = std::make_shared<bool>()](Request& in) {
        constexpr int kGold = 2, kGift = 5000;
        if (in.readString() != "WELCOME") return Reply{5018, "There is no such code. Try WELCOME."};
        if (std::exchange(*isUsed, true)) return Reply{5018, "This code has been used."};
        return Reply{5017, i8(0), i8(kGold), kGift, server.player.gold += kGift};
    });
});

}  // namespace

}  // namespace game
