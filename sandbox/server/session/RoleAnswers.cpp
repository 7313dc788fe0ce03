// The roles of the account: where the login leads, and how the player makes, chooses and deletes a role.
#include "sandbox/server/GameServers.h"

namespace game {

namespace {

// The values go out as a byte in packet 16, so their order is part of the protocol.
enum EntryKind { intoHall, intoCreation, intoSelection, intoFirstFight };

// Sends the player's record first and the greeting after it. The role must already be in
// server.player.
Replies letIn(const GameServer& server) {
    return Reply{16, i8(server.player.isBeforeFirstFight ? intoFirstFight : intoHall), server.player.record()} +
           server.greeting();
}

// Without a role the client goes to creation. With one but an empty list, the current player
// enters at once; otherwise he chooses from the list.
Replies answerLogin(const GameServer& server) {
    if (!server.hasRole) return Reply{16, i8(intoCreation)};
    if (server.roles.empty()) return letIn(server);
    Reply list{16, i8(intoSelection), i8(sizeOf(server.roles))};
    for (const auto& role : server.roles) list.add(role.uid, role.otherRecord());
    return list;
}

Replies createRole(GameServer& server, Request& in) {
    in.readInt();
    const std::string name = in.readString();
    const int sex = in.readByte();
    // An account that has a role is refused before the name is even checked.
    if (server.hasRole) return Reply{18, i8(0)};
    if (name == "MAI") return Reply{18, i8(0)} + Reply{5018, "This name is taken."};
    server.hasRole = true;
    server.player = ServerPlayer::newcomer(name, sex);
    return Reply{18, i8(1), server.player.record()} + server.greeting();
}

// Skips the first number and looks for the second among the uids. Gives the list's end when there
// is none, which callers must check.
auto namedRole(GameServer& server, Request& in) {
    in.readInt();
    return std::ranges::find(server.roles, in.readInt(), &ServerPlayer::uid);
}

const GameAnswers roles([](GameServer& server) {
    server.answer(21, [&](Request&) { return answerLogin(server); });
    server.answer(17, [&](Request& in) { return createRole(server, in); });
    server.answer(207, [&](Request& in) -> Replies {
        const auto role = namedRole(server, in);
        if (role == server.roles.end()) return {};
        server.player = *role;
        return letIn(server);
    });
    server.answer(208, [&](Request& in) -> Replies {
        const auto role = namedRole(server, in);
        if (role == server.roles.end()) return {};
        // Built before the erasure, which invalidates the iterator.
        const Reply deleted{209, role->uid};
        server.roles.erase(role);
        return deleted;
    });
});

}  // namespace

}  // namespace game
