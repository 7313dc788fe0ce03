#pragma once

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"

namespace game {

// Turns while a recording is on its way, in whichever scene it stands.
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
