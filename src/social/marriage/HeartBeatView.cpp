/*
 * Plays the heart in a loop and reports its end: dismiss() posts kHeartShut, and a tap posts
 * kHeartTapped after that.
 */
#include "social/marriage/HeartBeatView.h"

#include "social/marriage/MarriageControl.h"
#include "ui/animation/Actor.h"

namespace game {

HeartBeatView::HeartBeatView() {
    centerConetentView({200, 200});
    content()
        .add(make<Actor>(loadSheet("gfx/Ui", "marry_heart_animate"), 0, Play::looping), {.at = {100, 100}})
        .schedule<&Actor::updateAnimation>();
}

void HeartBeatView::dismiss() {
    if (parent()) post(MarriageControl::kHeartShut, box(mIsTapped ? 1 : 0));
    PopViewBase::dismiss();
}

void HeartBeatView::touchEnded(const Touch& touch) {
    if (!content().covers(touch.first) || !content().covers(touch.now) || (touch.now - touch.first).length() >= 10)
        return;
    // Must come before dismiss(), which would otherwise report 0 and make MarriageControl bring
    // the heart back.
    mIsTapped = true;
    dismiss();
    post(MarriageControl::kHeartTapped);
}

}  // namespace game
