#pragma once

#include <cstdint>
#include <deque>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Callback.h"

namespace game {

struct ServerAddress {
    std::string host;
    int port = 0;
};

// As the center server writes it: six characters that do not count, such as "tcp://", then host and port.
std::optional<ServerAddress> serverAddressAndPort(std::string_view text);

// The requests of the login. Each needs a link to the center server or to a game server: they run one after another,
// and the client is taken from server to server for them. A server that cannot be reached is tried until the requests
// are dropped: a phone's network comes and goes.
class LoginManager : public Object {
  public:
    LoginManager() { schedule<&LoginManager::doConnection>(0.2f); }

    // On the center server, unless a game server is named.
    void pushRequest(Callback<> request, std::optional<ServerAddress> gameServer = {});
    void popAllRequest() { mRequests.clear(); }

  private:
    struct RequestObject {
        Callback<> doRequest;
        std::optional<ServerAddress> gameServer;
    };

    void doConnection();

    std::deque<RequestObject> mRequests;
    std::int64_t mNextAttempt = 0;  // to connect, by the engine's clock
};

}  // namespace game
