#pragma once

#include <optional>

#include "ui/lists/SimpleTouchActionEx.h"

namespace game {

// Tells gestures apart like SimpleTouchActionEx, and long presses, too. It has other measures: a finger has moved after
// its fourth move, however short, and a double tap is told by its place.
class SimpleTouchAction : public Object {
  public:
    SimpleTouchAction();

    Callback<Gesture> onGesture;
    // With true once the finger has been held for a second, with false when it is lifted.
    Callback<bool> onLongPress;

    // The latest finger is followed.
    void touchBegan(const Touch& touch);
    void touchMoved(const Touch& touch);
    void touchEnded(const Touch& touch);
    void touchCancelled(const Touch& touch);

  private:
    void beginLongPress();
    // Returns whether it was a long one.
    bool endPress();
    void tellTap();

    const Ref<SimpleTouchActionEx> mSwipes = make<SimpleTouchActionEx>();
    std::optional<Point> mFirstTap;  // while it may become a double tap
    int mTouch = 0, mMoves = 0;
    bool mIsLong = false;
};

}  // namespace game
