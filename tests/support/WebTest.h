#pragma once

#include "sandbox/server/WebServer.h"
#include "tests/support/EngineTest.h"

namespace game {

// The engine and a local web server.
class WebTest : public EngineTest {
  protected:
    WebServer& web() { return mServer; }

  private:
    WebServer mServer;
};

}  // namespace game
