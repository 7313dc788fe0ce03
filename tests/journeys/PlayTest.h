#pragma once

#include "sandbox/Porch.h"
#include "tests/journeys/ProgramTest.h"

namespace game {

// The whole program as `./play` has it, with the player logged in.
class PlayTest : public ProgramTest {
  protected:
    PlayTest() {
        start();
        registerPorch();
    }

    // From the login scene on; a test changes the server's player before.
    void logIn() {
        await(kEnter);
        tap(kEnter);
        await("porch.jpg");
        for (std::size_t i = 0; i < gameServer().greeting().size(); ++i) passLongFrame();
    }
};

}  // namespace game
