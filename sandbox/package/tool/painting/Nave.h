#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// The inside of the chapel, 1280 by 720. The symbol shines in the window above the altar.
void paintNave(Painter& painter, const Picture& picture);

}  // namespace game
