#pragma once

#include "core/Keeper.h"
#include "engine/Engine.h"
#include "engine/scene/Stage.h"
#include "sandbox/SampleGame.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"

namespace game {

// The sample player is in the game, on an empty scene and with a clock that the figure drives.
struct EnteredGame {
    EnteredGame() {
        openPackage();
        Stage::shared().show(make<Scene>());
        enterGame(server);
    }
    ~EnteredGame() {
        Stage::shared().show(nullptr);
        releaseAllKeepers();
    }

    Engine engine{
        {.display = Display::surface, .packageFolder = samplePackage(), .spareFont = kSystemFont, .drivenClock = true}};
    Device device;
    GameServer server;
};

}  // namespace game
