/*
 * Sets up the two local servers a client talks to: the center server, which lists servers and
 * answers logins, and the game server, to which the login reply sends the client. Features
 * register functions through GameAnswers objects, and each new GameServer runs them all on itself.
 * A GameAnswers made after a server therefore adds nothing to it.
 */
#include "sandbox/server/GameServers.h"

#include <fmt/core.h>

#include "core/network/NetWork.h"

namespace game {

namespace {

constexpr int kAccount = 1001, kServer = 1;
constexpr const char* kServerName = "Harbour";

// The list is static inside a function so that it exists at the first push_back: the GameAnswers
// are globals of several source files, whose order of construction is not fixed.
std::vector<void (*)(GameServer&)>& gameAnswers() {
    static std::vector<void (*)(GameServer&)> all;
    return all;
}

}  // namespace

GameAnswers::GameAnswers(void (*add)(GameServer&)) {
    gameAnswers().push_back(add);
}

GameServer::GameServer(int port) : Server(port) {
    answer(3015, {2832});
    for (const auto add : gameAnswers()) add(*this);
}

Replies GameServer::greeting() const {
    Replies all;
    if (isHasty()) all.push_back(player.wears());
    // The news is made anew at each call, in the order of registration, so it tells the player's
    // present state.
    for (const auto& news : mGreetings) all = std::move(all) + news();
    return all;
}

CenterServer::CenterServer(int gameServerPort, int port) : Server(port) {
    const std::string address = fmt::format("tcp://127.0.0.1:{}", gameServerPort);
    answer(1033, {221, i8(0)});
    answer(1002, [this](Request&) {
        Reply list{13, i8(1), i8(static_cast<int>(servers.size()))};
        for (const auto& [id, name, status, flags] : servers) {
            list.add(i16(id), name, i8(status), i8(flags), i8(0));
        }
        return list;
    });
    // 2 is the login by name. The logins by accounts of social networks have numbers of their own.
    for (const int login : {2, 3801, 3802, 3810}) {
        answer(login, {3, i8(1), kAccount, i8(kServer), kServerName, address, i16(kServer)});
    }
    answer(4, {5, i8(kSuccess)});
    answer(6, {7, i8(1), kAccount, "guest", "guest", i8(kServer), kServerName, address, i16(kServer)});
    answer(9009, {9010, i8(1)});
    // The reply tells whether the question was about one server, and that none is under maintenance.
    answer(3014, [](Request& in) {
        const bool isOfServer = in.readSignedShort() != -1;
        in.ignoreRest();
        return Reply{3015, i8(isOfServer), i8(0)};
    });
    answer(3011, {3013, "We are oiling the cannons. Please come back in a minute.", 60});
}

LocalServers::LocalServers() {
    // Both ports are known here, because members are constructed before this body runs.
    NetWork::setCenterServer("127.0.0.1", center.port());
}

LocalServers::~LocalServers() {
    NetWork::setCenterServer({});
}

}  // namespace game
