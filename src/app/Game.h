#pragma once

#include "engine/Engine.h"

namespace game {

// Puts the game together and shows its first scene. It also sets what the engine calls when the back key is pressed
// and when the app goes to the background or comes back.
void startGame(Engine& engine);

}  // namespace game
