#pragma once

#include "sandbox/SampleGame.h"
#include "sandbox/device/Device.h"
#include "tests/support/ServerTest.h"

namespace game {

// The sample player is in the game: everything that a login loads is there, and the server has sent his belongings.
class GameTest : public ServerTest {
  protected:
    GameTest() { logIn(); }

    // Logs the player in again, with what the server now has of him.
    void logIn() { enterGame(server()); }
    // The server sends these replies, and the game has read them when this returns.
    void receive(const Replies& replies) { deliver(server(), replies); }
    // Returns when the answers to all requests are read. Faster than run(), but actions and the clock stand still.
    void awaitAnswers(int polls = 4) { catchUp(server(), polls); }

    Device device;
};

}  // namespace game
