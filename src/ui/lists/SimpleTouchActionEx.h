#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/input/Touch.h"

namespace game {

enum class Gesture { tap, doubleTap, swipeRight, swipeLeft, swipeUp, swipeDown };

// Tells the gestures of a finger apart. Each is reported with the number of the thing (such as a cell of the bag) on
// which it began. A tap is reported when it can no longer become a double tap, and not at all when the next touch drags
// at once.
class SimpleTouchActionEx : public Object {
  public:
    void onGesture(Callback<int, Gesture> call) { mCall = std::move(call); }
    // At first all gestures are reported except the swipes up and down.
    void setActionEnabled(Gesture gesture, bool enabled) { mEnabled[static_cast<std::size_t>(gesture)] = enabled; }
    bool isActionEnabled(Gesture gesture) const { return mEnabled[static_cast<std::size_t>(gesture)]; }

    // Only the latest finger is followed.
    void touchBegan(const Touch& touch, int thing);
    void touchMoved(const Touch& touch);
    void touchEnded(const Touch& touch);
    void touchCancelled(const Touch& touch);
    // A touch that scrolls a list is no tap any more.
    void touchBecameScroll(const Touch& touch) { mMoved = mMoved || touch.id == mTouch; }

  private:
    void tellTap();
    void tell(int thing, Gesture gesture) const;

    Callback<int, Gesture> mCall;
    std::array<bool, 6> mEnabled{true, true, true, true};
    int mTouch = 0, mThing = 0, mTapped = 0;
    bool mWaits = false;  // for a second tap
    bool mMoved = false, mSwiped = false;
};

}  // namespace game
