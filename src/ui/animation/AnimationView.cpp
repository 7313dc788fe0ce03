#include "ui/animation/AnimationView.h"

namespace game {

AnimationView::AnimationView(Ref<Asprite> sheet, int animation, Play play) : Actor(std::move(sheet), animation, play) {
    schedule<&AnimationView::tick>(0.1f);
}

void AnimationView::tick() {
    if (!isAnimEnd()) return updateAnimation();
    unschedule<&AnimationView::tick>();
    onAnimationEnd(*this);
}

}  // namespace game
