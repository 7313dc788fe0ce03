#include "ui/lists/SimpleTouchActionEx.h"

#include <cmath>
#include <utility>

namespace game {

namespace {

constexpr float kTapRange = 10;
constexpr float kDoubleTapTime = 0.5f;
constexpr float kSecondTapDelay = 0.1f;

}  // namespace

void SimpleTouchActionEx::tell(int thing, Gesture gesture) const {
    if (isActionEnabled(gesture)) mCall(thing, gesture);
}

void SimpleTouchActionEx::touchBegan(const Touch& touch, int thing) {
    // A first tap waits for the end of this touch, which may make it a double tap. The second of two taps on different
    // things can't become a double tap: it is told now.
    if (!mWaits && isScheduled<&SimpleTouchActionEx::tellTap>()) tellTap();
    unschedule<&SimpleTouchActionEx::tellTap>();
    mTouch = touch.id;
    mThing = thing;
    mMoved = mSwiped = false;
}

void SimpleTouchActionEx::touchMoved(const Touch& touch) {
    if (touch.id != mTouch) return;
    const Point way = touch.now - touch.first;
    mMoved = mMoved || way.length() > kTapRange;
    if (!mMoved || mSwiped) return;
    const bool isSideways = std::abs(way.x) > std::abs(way.y);
    const Gesture swipe = isSideways ? (way.x > 0 ? Gesture::swipeRight : Gesture::swipeLeft)
                                     : (way.y > 0 ? Gesture::swipeUp : Gesture::swipeDown);
    // A swipe in a direction that nobody wants to hear of does not count: the finger may still turn to another one.
    mSwiped = isActionEnabled(swipe);
    tell(mThing, swipe);
}

void SimpleTouchActionEx::touchEnded(const Touch& touch) {
    if (touch.id != mTouch) return;
    const bool isSecond = std::exchange(mWaits, false);
    if (mMoved) return;
    const int first = std::exchange(mTapped, mThing);
    if (!isActionEnabled(Gesture::doubleTap)) return tell(mThing, Gesture::tap);
    if (isSecond && first == mThing) return tell(mThing, Gesture::doubleTap);
    mWaits = !isSecond;
    scheduleOnce<&SimpleTouchActionEx::tellTap>(isSecond ? kSecondTapDelay : kDoubleTapTime);
    if (isSecond) tell(first, Gesture::tap);
}

void SimpleTouchActionEx::touchCancelled(const Touch& touch) {
    if (touch.id == mTouch) mWaits = false;
}

void SimpleTouchActionEx::tellTap() {
    mWaits = false;
    tell(mTapped, Gesture::tap);
}

}  // namespace game
