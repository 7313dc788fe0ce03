#include <SDL_main.h>

#include <cstdlib>

#include "app/Game.h"
#include "core/Keeper.h"
#include "core/network/NetWork.h"
#include "engine/scene/Stage.h"

// Called by the app's Java part to start the game, on the thread that is the main thread from then on. The arguments
// are the package's folder, the folder that the game may write to, and (optional) the center server's host.
extern "C" __attribute__((visibility("default"))) int SDL_main(int count, char* arguments[]) {
    using namespace game;
    if (count < 3) return EXIT_FAILURE;
    if (count > 3) NetWork::setCenterServer(arguments[3]);
    Engine engine({.packageFolder = arguments[1], .writableFolder = arguments[2]});
    startGame(engine);
    engine.runLoop();
    Stage::shared().show(nullptr);  // first: a scene that leaves may use keepers, and would make them anew
    releaseAllKeepers();
    return EXIT_SUCCESS;
}
