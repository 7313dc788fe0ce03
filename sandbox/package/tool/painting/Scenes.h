#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// A landscape that fills the picture. The colour sets the time of the day, the symbol stands in the middle, the caption
// is the name of the place, or of the game.
void paintScene(Painter& painter, const Picture& picture);

}  // namespace game
