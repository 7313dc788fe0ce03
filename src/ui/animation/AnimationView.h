#pragma once

#include "engine/base/Callback.h"
#include "ui/animation/Actor.h"

namespace game {

// Plays by itself, ten ticks a second, or as its owner calls drawAnimation(). When it is given a size, it draws about
// its centre.
class AnimationView : public Actor {
  public:
    enum class Update { automatic, byOwner };

    AnimationView(Ref<Asprite> sheet, int animation, Play play, Update update = Update::automatic);

    // A view is placed like any other node.
    using Node::setAnchor;
    using Node::setRotation;
    using Node::setScale;

    void drawAnimation();
    // Without it, it draws about its lower left corner.
    void setCenterDraw(bool centred) { mIsCentred = centred; }

    // Called at the tick after an animation that plays once has ended, or was missing.
    Callback<AnimationView&> onAnimationEnd;

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    bool mIsCentred = true;
};

}  // namespace game
