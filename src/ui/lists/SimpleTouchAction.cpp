#include "ui/lists/SimpleTouchAction.h"

#include <cmath>
#include <utility>

namespace game {

namespace {

constexpr float kLongPressTime = 1, kWaitForSecondTap = 0.5f;
constexpr int kMostMovesOfTap = 4;

}  // namespace

SimpleTouchAction::SimpleTouchAction() {
    for (const auto swipe : {Gesture::swipeUp, Gesture::swipeDown}) mSwipes->setActionEnabled(swipe, true);
    mSwipes->onGesture(slot(this, [this](int, Gesture swipe) { onGesture(swipe); }));
}

void SimpleTouchAction::touchBegan(const Touch& touch) {
    endPress();
    mTouch = touch.id;
    mMoves = 0;
    mSwipes->touchBegan(touch, 0);
    unschedule<&SimpleTouchAction::tellTap>();
    scheduleOnce<&SimpleTouchAction::beginLongPress>(kLongPressTime);
}

void SimpleTouchAction::touchMoved(const Touch& touch) {
    if (touch.id != mTouch || ++mMoves <= kMostMovesOfTap) return;
    unschedule<&SimpleTouchAction::beginLongPress>();
    mSwipes->touchMoved(touch);
}

void SimpleTouchAction::touchEnded(const Touch& touch) {
    if (touch.id != mTouch) return;
    const auto first = std::exchange(mFirstTap, std::nullopt);
    if (endPress() || mMoves > kMostMovesOfTap) return;
    if (!first) {
        mFirstTap = touch.now;
        return scheduleOnce<&SimpleTouchAction::tellTap>(kWaitForSecondTap);
    }
    const Point apart = touch.now - *first;
    onGesture(std::abs(apart.x) <= 14 && std::abs(apart.y) < 15 ? Gesture::doubleTap : Gesture::tap);
}

void SimpleTouchAction::touchCancelled(const Touch& touch) {
    if (touch.id != mTouch) return;
    mFirstTap.reset();
    endPress();
}

void SimpleTouchAction::beginLongPress() {
    mIsLong = true;
    onLongPress(true);
}

bool SimpleTouchAction::endPress() {
    unschedule<&SimpleTouchAction::beginLongPress>();
    if (!std::exchange(mIsLong, false)) return false;
    onLongPress(false);
    return true;
}

void SimpleTouchAction::tellTap() {
    mFirstTap.reset();
    onGesture(Gesture::tap);
}

}  // namespace game
