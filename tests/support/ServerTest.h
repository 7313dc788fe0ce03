#pragma once

#include <vector>

#include "core/network/NetWork.h"
#include "sandbox/server/GameServers.h"
#include "tests/support/PackageTest.h"

namespace game {

// The sample package and both local servers. The client finds the center server; nothing is connected before its first
// use.
class ServersTest : public PackageTest {
  protected:
    using PackageTest::PackageTest;
    ~ServersTest() override {
        // The servers still check the last requests. The wait is short, as a test may leave the link broken.
        waitUntil([this] { return isSettled(); }, std::chrono::milliseconds(100));
        NetWork::release();
    }

    GameServer& gameServer() { return mServers.game; }
    CenterServer& centerServer() { return mServers.center; }

    // Runs frames and draws the last one. Before each frame all requests and answers under way arrive.
    void run(float seconds) {
        for (float left = seconds; left > Engine::kFrame / 2; left -= Engine::kFrame) {
            settle();
            const bool isLast = left < 1.5f * Engine::kFrame;
            isLast ? engine().run(Engine::kFrame) : engine().runUnseen(Engine::kFrame);
        }
        settle();
    }
    // Runs frames like run() until the condition holds; false when it does not within half a minute of real time.
    template <class Condition>
    bool runUntil(Condition condition) {
        const bool holds = waitUntil([&] {
            if (condition()) return true;
            run(Engine::kFrame);
            return false;
        });
        settle();
        return holds;
    }
    // Waits until every request has reached its server and every answer the client's queues.
    void settle() {
        EXPECT_TRUE(waitUntil([this] { return isSettled(); })) << "requests or answers are lost";
    }

  private:
    bool isSettled() {
        const NetWork* client = NetWork::existing();
        if (!client) return true;
        // Undrawn frames are so fast that a timeout could pass before the link's thread gets its turn.
        if (client->connection() && client->connection()->isClosing()) return false;
        const Server* server = &gameServer();
        if (client->serverKind() == ServerKind::center) server = &centerServer();
        return !client->isConnecting() && (!client->isConnected() || server->isQuiet(*client->connection()));
    }

    LocalServers mServers;
};

// The sample package and a game server that the client is connected to: for the tests of most features.
//   server().answer(7016, {7017, i8(0)});
//   tap(...);
//   run(0.2f);
//   EXPECT_EQ(received(7016).size(), 1u);
class ServerTest : public ServersTest {
  protected:
    explicit ServerTest(Display display = Display::surface) : ServersTest(display) {
        NetWork::setCenterServer({});
        NetWork::shared().createConnect(ServerKind::game, "127.0.0.1", server().port());
        settle();
    }

    GameServer& server() { return gameServer(); }
    // The requests of this number that have been sent so far.
    std::vector<Request> received(int request) {
        settle();
        return server().received(request);
    }
};

}  // namespace game
