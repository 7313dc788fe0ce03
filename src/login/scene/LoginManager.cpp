/*
 * Reads server addresses and works through the queue of requests, at most one per timer run. A
 * request leaves the queue only when the link is of the kind it needs; until then each run takes
 * one step towards that link.
 */
#include "login/scene/LoginManager.h"

#include "core/Strings.h"
#include "core/network/NetWork.h"
#include "engine/base/Clock.h"

namespace game {

std::optional<ServerAddress> serverAddressAndPort(std::string_view text) {
    constexpr std::size_t kPrefix = 6;
    constexpr int kHighestPort = 0xFFFF;
    if (text.size() <= kPrefix) return {};
    const auto parts = splitString(text.substr(kPrefix), ":");
    if (parts.size() < 2) return {};
    const int port = toInt(parts[1]);
    if (port <= 0 || port > kHighestPort) return {};
    return ServerAddress{parts[0], port};
}

void LoginManager::pushRequest(Callback<> request, std::optional<ServerAddress> gameServer) {
    mRequests.push_back({std::move(request), std::move(gameServer)});
}

void LoginManager::doConnection() {
    auto& client = NetWork::shared();
    if (mRequests.empty() || client.isConnecting()) return;
    const auto gameServer = mRequests.front().gameServer;  // a copy, because disconnecting may drop the requests
    if (client.isConnected()) {
        // Lets the next run connect at once after a change of server, without the pause of two
        // seconds.
        mNextAttempt = 0;
        if (client.serverKind() != (gameServer ? ServerKind::game : ServerKind::center)) return client.disconnect();
        const auto doRequest = std::move(mRequests.front().doRequest);
        // Removed before it runs, so the request may itself add to the queue or clear it.
        mRequests.pop_front();
        doRequest();
    } else if (Clock::milliseconds() >= mNextAttempt) {
        constexpr int kBetweenAttempts = 2000;
        mNextAttempt = Clock::milliseconds() + kBetweenAttempts;
        if (!gameServer) return client.connectToCenterServer();
        client.createConnect(ServerKind::game, gameServer->host, gameServer->port);
    }
}

}  // namespace game
