#pragma once

#include "sandbox/SampleGame.h"
#include "sandbox/device/Device.h"
#include "tests/support/ServerTest.h"

namespace game {

// The sample player is in the game: all that a login loads is there, and the server has told what he has.
class GameTest : public ServerTest {
  protected:
    GameTest() { logIn(); }

    // Anew, as the server's player is now.
    void logIn() { enterGame(server()); }
    // The server sends them, and the game has read them when this returns.
    void receive(const Replies& replies) { deliver(server(), replies); }
    // Until the answers to what has been sent are read. Faster than run(), but actions and the clock stand still.
    void awaitAnswers(int polls = 4) { catchUp(server(), polls); }

    Device device;
};

}  // namespace game
