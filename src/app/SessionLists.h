#pragma once

#include "session/GameSession.h"

namespace game {

// Which keepers a login loads and a logout resets and releases, in which order.
SessionSteps sessionSteps();

}  // namespace game
