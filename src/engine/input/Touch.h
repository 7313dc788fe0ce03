#pragma once

#include "engine/base/Geometry.h"

namespace game {

// One touch by a finger, from its begin to its end. A plain value: a copy stays valid.
struct Touch {
    int id = 0;                  // the same for the whole touch, never used again
    Point first, previous, now;  // in window points, y up

    // The present place in screen points, y down.
    Point onScreen() const;
};

}  // namespace game
