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

// Reads an address as the center server writes it: six characters that do not count, such as "tcp://", then host and
// port.
std::optional<ServerAddress> serverAddressAndPort(std::string_view text);

// Runs the requests of the login one after another. Some go to the center server, some to a game server: before each
// request this class links the client to the right one. It goes on trying a server that cannot be reached until the
// requests are dropped, because a phone's network comes and goes.
class LoginManager : public Object {
  public:
    LoginManager() { schedule<&LoginManager::doConnection>(0.2f); }

    // The request goes to the center server, unless a game server is named.
    void pushRequest(Callback<> request, std::optional<ServerAddress> gameServer = {});
    void popAllRequest() { mRequests.clear(); }

  private:
    struct RequestObject {
        Callback<> doRequest;
        std::optional<ServerAddress> gameServer;
    };

    void doConnection();

    std::deque<RequestObject> mRequests;
    std::int64_t mNextAttempt = 0;  // when to connect again, by the engine's clock
};

}  // namespace game
