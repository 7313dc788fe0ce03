/*
 * Advances an Actor by scheduled calls or by its owner's, reports the end, and moves the drawing
 * to the view's centre.
 */
#include "ui/animation/AnimationView.h"

#include "engine/draw/Canvas.h"

namespace game {

AnimationView::AnimationView(Ref<Asprite> sheet, int animation, Play play, Update update)
    : Actor(std::move(sheet), animation, play) {
    // The interval is longer than the 50 ms that updateAnimation() asks for, so a call normally
    // counts as a tick.
    if (update == Update::automatic) schedule<&AnimationView::drawAnimation>(0.1f);
}

void AnimationView::drawAnimation() {
    if (!isAnimEnd()) return updateAnimation();
    unschedule<&AnimationView::drawAnimation>();
    onAnimationEnd(*this);
}

void AnimationView::paintSelf(Canvas& canvas, const DrawState& at) {
    Actor::paintSelf(canvas, mIsCentred ? at.moved({size().width / 2, size().height / 2}) : at);
}

}  // namespace game
