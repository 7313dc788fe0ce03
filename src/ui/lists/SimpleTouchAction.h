#pragma once

#include <optional>

#include "ui/lists/SimpleTouchActionEx.h"

namespace game {

// Tells the gestures of a finger apart like SimpleTouchActionEx, and long presses as well. Two rules differ: a touch
// with more than four moves is no tap, however short they are, and a double tap is two taps at the same place.
class SimpleTouchAction : public Object {
  public:
    SimpleTouchAction();

    Callback<Gesture> onGesture;
    // Called with true once the finger has been held for a second, and with false when this press ends.
    Callback<bool> onLongPress;

    // Only the latest finger is followed.
    void touchBegan(const Touch& touch);
    void touchMoved(const Touch& touch);
    void touchEnded(const Touch& touch);
    void touchCancelled(const Touch& touch);

  private:
    void beginLongPress();
    // Returns whether it was a long press.
    bool endPress();
    void tellTap();

    const Ref<SimpleTouchActionEx> mSwipes = make<SimpleTouchActionEx>();
    std::optional<Point> mFirstTap;  // while it may become a double tap
    int mTouch = 0, mMoves = 0;
    bool mIsLong = false;
};

}  // namespace game
