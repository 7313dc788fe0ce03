#pragma once

#include "session/GameSession.h"

namespace game {

// What a login loads and what a logout resets and releases, each list in its order.
SessionSteps sessionSteps();

}  // namespace game
