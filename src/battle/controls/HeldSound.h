#pragma once

#include <optional>
#include <string_view>

#include "engine/system/Sound.h"

namespace game {

// The sound of a button that is held down.
class HeldSound {
  public:
    // Plays a sound in place of the one before.
    void play(std::string_view name) {
        stop();
        mEffect = Sound::shared().playEffect(name);
    }
    void stop() {
        if (mEffect) Sound::shared().stopEffect(*mEffect);
        mEffect.reset();
    }

  private:
    std::optional<int> mEffect;
};

}  // namespace game
