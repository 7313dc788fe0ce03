#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

// What every login view stands on: the game's picture, its notice and version, and the way to the forum where the
// server switches offer one.
class LoginBackground : public Layer {
  public:
    explicit LoginBackground(Callback<> onForum);
};

}  // namespace game
