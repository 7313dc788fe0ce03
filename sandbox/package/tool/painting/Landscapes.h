#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// The land of a stage, in any size: the caption says which. Its landmark stands on the left, which leaves the right
// to a figure.
void paintLandscape(Painter& painter, const Picture& picture);

}  // namespace game
