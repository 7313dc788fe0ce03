/*
 * Keeps a password for the bag of each player and the state of the lock. Four requests set, clear,
 * use or replace the password, and all go through one function that checks the given password,
 * stores the next one and reports the new lock.
 */
#include <map>
#include <memory>

#include "sandbox/server/GameServers.h"

namespace game {
namespace {

const GameAnswers bagLock([](GameServer& server) {
    constexpr int kNone = 0, kOpen = 1, kLocked = 2;
    // Shared, because each handler holds its own copy of the function but all must see the same
    // passwords.
    const auto passwords = std::make_shared<std::map<int, std::string>>();  // by player
    // Until the player has chosen a password, any password is right.
    const auto change = [&player = server.player, passwords](const std::string& given, const std::string& next,
                                                             int lock) {
        std::string& password = (*passwords)[player.uid];
        if (!password.empty() && given != password) return Reply{5018, "This is not the password."};
        password = next;
        player.lock = lock;
        return Reply{8552, i16(lock)};
    };

    server.answer(8550, [=](Request& in) { return change("", in.readString(), kLocked); });
    server.answer(8551, [=](Request& in) { return change(in.readString(), "", kNone); });
    server.answer(8553, [=](Request& in) {
        const std::string given = in.readString();
        return change(given, given, kOpen);
    });
    server.answer(8554, [=](Request& in) {
        // The old password comes first in the request, so it's read before the call; the order of
        // two arguments isn't fixed.
        const std::string given = in.readString();
        return change(given, in.readString(), kLocked);
    });
});

}  // namespace
}  // namespace game
