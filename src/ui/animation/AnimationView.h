#pragma once

#include "engine/base/Callback.h"
#include "ui/animation/Actor.h"

namespace game {

// An animation that plays by itself, ten ticks a second, or whenever its owner calls drawAnimation(). A view that has
// been given a size draws the animation around its centre.
class AnimationView : public Actor {
  public:
    enum class Update { automatic, byOwner };

    AnimationView(Ref<Asprite> sheet, int animation, Play play, Update update = Update::automatic);

    // Unlike an Actor, a view is anchored, turned and scaled like any other node.
    using Node::setAnchor;
    using Node::setRotation;
    using Node::setScale;

    void drawAnimation();
    // With false, the animation is drawn around the view's lower left corner.
    void setCenterDraw(bool centred) { mIsCentred = centred; }

    // Called one tick after an animation that plays once has ended; also when the sheet has no such animation.
    Callback<AnimationView&> onAnimationEnd;

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    bool mIsCentred = true;
};

}  // namespace game
