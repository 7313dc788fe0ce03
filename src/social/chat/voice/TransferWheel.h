#pragma once

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"

namespace game {

// A wheel that shows that a recording is being uploaded or downloaded. It starts turning whenever it enters the stage.
class TransferWheel : public Sprite {
  public:
    using Sprite::Sprite;

  private:
    void onEnter() override {
        constexpr int kTurning = 1;
        run(forEver(turnBy(360, 1)), kTurning);
    }
};

}  // namespace game
