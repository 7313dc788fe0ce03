#pragma once

#include "engine/scene/Sprite.h"

namespace game {

// A bar of at most the given width: as much of the body as fits, and the cap at its right end.
class StrechCCSprite : public Node {
  public:
    StrechCCSprite(const Ref<Sprite>& body, const Ref<Sprite>& cap, float width);
};

}  // namespace game
