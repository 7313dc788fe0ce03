#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/scene/Look.h"

namespace game {

enum class ButtonState { normal, pressed, disabled, selected };

enum class ButtonEvent { touchDown, dragInside, dragOutside, touchUpInside, touchUpOutside };

// A button that stands by itself, for places that need the press and not only the tap: held buttons, houses on a map
// that is dragged.
//   auto& plus = add(make<CCButtonEx>("btn_add_nor.png"), {.at = {200, 40}});
//   plus.addTarget(ButtonEvent::touchDown, slot<&ChangeBuyNumber::startCounting>(this));
class CCButtonEx : public Node {
  public:
    explicit CCButtonEx(const Look& normal = {}, int touchNumber = -1, Callback<CCButtonEx&> onTouchUpInside = {},
                        bool swallows = false);

    // A touch that is interrupted ends as touchUpOutside.
    void addTarget(ButtonEvent event, Callback<CCButtonEx&> call);

    // Without a look of its own a pressed or disabled button is the darkened normal one. The button takes the size of
    // each look it gets; what was taken off its touch area is forgotten.
    void setBackgroundSprite(const Look& look, ButtonState state);
    // x and y are added to the lower left corner of the area that takes touches, width and height taken off its size.
    void setTouchOffsetArea(const Rect& offset) { mTouchOffset = offset; }

    bool isSelected() const { return mSelected; }
    void setSelected(bool selected);
    // Only the look: setTouchEnable goes with it.
    void setAvaliable(bool available);
    // A press that is on its way ends without an event.
    void setTouchEnable(bool enable);
    // A button that is not moveable drops the press when the finger jumps by more than 2 points; drags go on being
    // told.
    void setMoveable(bool moveable) { mMoveable = moveable; }

    // The latest place of the finger, in window points.
    Point lastLocation() const { return mLastLocation; }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    void touchBecameScroll(const Touch& touch) override { touchCancelled(touch); }

  protected:
    void onLeave() override { forgetPress(); }

  private:
    const Look& look(ButtonState state) const { return mLooks[static_cast<std::size_t>(state)]; }
    void showState();
    bool isInside(Point window) const;
    void forgetPress();
    void tell(ButtonEvent event) { mTargets[static_cast<std::size_t>(event)](*this); }

    std::array<Look, 4> mLooks;
    std::array<Callback<CCButtonEx&>, 5> mTargets;
    Rect mTouchOffset;
    Point mLastLocation;
    int mTouch = 0;         // the touch that is followed, 0 for none
    bool mPressed = false;  // and still counts as a press
    bool mSelected = false;
    bool mAvailable = true;
    bool mTouchEnabled = true;
    bool mMoveable = true;
};

}  // namespace game
