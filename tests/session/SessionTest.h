#pragma once

#include "session/CommonManage.h"
#include "tests/support/ServerTest.h"

namespace game {

// A player in the game, while nobody yet keeps what the server's replies say.
class SessionTest : public ServerTest {
  protected:
    ~SessionTest() override { owners() = {}; }

    // Until the game has read it.
    void receive(const Reply& reply) {
        CommonManage::shared();
        server().push(reply);
        run(0.21f);
    }
};

}  // namespace game
