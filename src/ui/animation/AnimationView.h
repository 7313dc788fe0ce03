#pragma once

#include "engine/base/Callback.h"
#include "ui/animation/Actor.h"

namespace game {

// Plays by itself, ten ticks a second.
class AnimationView : public Actor {
  public:
    AnimationView(Ref<Asprite> sheet, int animation, Play play);

    // Called once when an animation that plays once has ended, or was missing.
    Callback<AnimationView&> onAnimationEnd;

  private:
    void tick();
};

}  // namespace game
