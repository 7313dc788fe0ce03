#include "ui/lists/TouchGestures.h"

#include <cmath>
#include <utility>

namespace game {

namespace {

constexpr float kTapRange = 10;
constexpr float kDoubleTapTime = 0.5f;
constexpr float kSecondTapDelay = 0.1f;

}  // namespace

void TouchGestures::touchBegan(int thing) {
    if (mWaits) unschedule<&TouchGestures::tellTap>();
    mThing = thing;
    mMoved = mSwiped = false;
}

void TouchGestures::touchMoved(const Touch& touch) {
    const Point way = touch.now - touch.first;
    mMoved = mMoved || way.length() > kTapRange;
    if (!mMoved || mSwiped || std::abs(way.x) <= std::abs(way.y)) return;
    mSwiped = true;
    mCall(mThing, way.x > 0 ? Gesture::swipeRight : Gesture::swipeLeft);
}

void TouchGestures::touchEnded() {
    const bool isSecond = std::exchange(mWaits, false);
    if (mMoved) return;
    const int first = std::exchange(mTapped, mThing);
    if (isSecond && first == mThing) return mCall(mThing, Gesture::doubleTap);
    mWaits = !isSecond;
    scheduleOnce<&TouchGestures::tellTap>(isSecond ? kSecondTapDelay : kDoubleTapTime);
    if (isSecond) mCall(first, Gesture::tap);
}

void TouchGestures::tellTap() {
    mWaits = false;
    mCall(mTapped, Gesture::tap);
}

}  // namespace game
