#pragma once

#include "engine/scene/Node.h"

namespace game {

// A trophy for the first three places, and "4th" and so on for the others.
Ref<Node> rankBadge(int place);

}  // namespace game
