#pragma once

#include "sandbox/package/tool/painting/Pictures.h"

namespace game {

// The symbol as a thing with edges, light and shadow, as large as the picture allows. The caption turns it by so many
// degrees, clockwise.
void paintItem(Painter& painter, const Picture& picture);
// The same with sparkles, and with a blaze behind it as well.
void paintTreasure(Painter& painter, const Picture& picture);
void paintRelic(Painter& painter, const Picture& picture);
// The symbol on a framed tile: a skill, an effect.
void paintEmblem(Painter& painter, const Picture& picture);

}  // namespace game
