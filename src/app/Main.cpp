#include <SDL_main.h>

#include <cstdlib>

#include "app/Game.h"
#include "core/Keeper.h"
#include "core/network/NetWork.h"

// The Java part starts the game here, on the thread that is the main one from then on. It names the folder in which the
// package lies, the one that the game may write to, and the center server's host.
extern "C" __attribute__((visibility("default"))) int SDL_main(int count, char* arguments[]) {
    using namespace game;
    if (count < 3) return EXIT_FAILURE;
    if (count > 3) NetWork::setCenterServer(arguments[3]);
    Engine engine({.packageFolder = arguments[1], .writableFolder = arguments[2]});
    startGame(engine);
    engine.runLoop();
    releaseAllKeepers();
    return EXIT_SUCCESS;
}
