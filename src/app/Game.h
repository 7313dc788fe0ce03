#pragma once

#include "engine/Engine.h"

namespace game {

// Puts the game together and shows its first scene. The engine then tells it when the app goes to the background.
void startGame(Engine& engine);

}  // namespace game
