#pragma once

#include "engine/base/Callback.h"
#include "engine/input/Touch.h"

namespace game {

enum class Gesture { tap, doubleTap, swipeRight, swipeLeft };

// Tells the gestures of a finger apart, each with the number of the thing on which it began. A tap is told when it can
// no longer become a double tap.
class TouchGestures : public Object {
  public:
    void onGesture(Callback<int, Gesture> call) { mCall = std::move(call); }

    void touchBegan(int thing);
    void touchMoved(const Touch& touch);
    void touchEnded();
    void touchCancelled() { mWaits = false; }

  private:
    void tellTap();

    Callback<int, Gesture> mCall;
    int mThing = 0, mTapped = 0;
    bool mWaits = false;  // for a second tap
    bool mMoved = false, mSwiped = false;
};

}  // namespace game
