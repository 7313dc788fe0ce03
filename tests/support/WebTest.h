#pragma once

#include <chrono>
#include <thread>

#include "sandbox/server/WebServer.h"
#include "tests/support/EngineTest.h"

namespace game {

// The engine beside a web server.
class WebTest : public EngineTest {
  protected:
    WebServer& web() { return mServer; }

    // Runs frames until the condition holds; false when it does not within ten seconds of real time.
    template <class Condition>
    bool runUntil(Condition condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!condition()) {
            if (std::chrono::steady_clock::now() > end) return false;
            run(Engine::kFrame);
            std::this_thread::yield();
        }
        return true;
    }

  private:
    WebServer mServer;
};

}  // namespace game
