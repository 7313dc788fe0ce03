#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/scene/Look.h"

namespace game {

enum class ButtonState { normal, pressed, disabled, selected };

enum class ButtonEvent { touchDown, dragInside, dragOutside, touchUpInside, touchUpOutside };

// A button that needs no menu around it, for places that need the press and not only the tap: buttons that are held
// down, houses on a map that can be dragged.
//   auto& plus = add(make<CCButtonEx>("btn_add_nor.png"), {.at = {200, 40}});
//   plus.addTarget(ButtonEvent::touchDown, slot<&ChangeBuyNumber::startCounting>(this));
class CCButtonEx : public Node {
  public:
    explicit CCButtonEx(const Look& normal = {}, int touchNumber = -1, Callback<CCButtonEx&> onTouchUpInside = {},
                        bool swallows = false);

    // Sets the call for an event, in place of an earlier one. A touch that is interrupted ends with touchUpOutside.
    void addTarget(ButtonEvent event, Callback<CCButtonEx&> call);

    // A pressed or disabled button that has no look for this state shows its normal look darkened. The button takes the
    // size of each new look, and its touch area is the whole button again.
    void setBackgroundSprite(const Look& look, ButtonState state);
    // x and y are added to the lower left corner of the area that takes touches, width and height taken off its size.
    void setTouchOffsetArea(const Rect& offset) { mTouchOffset = offset; }

    bool isSelected() const { return mSelected; }
    void setSelected(bool selected);
    // Changes only the look: to refuse touches, call setTouchEnable(false) as well.
    void setAvaliable(bool available);
    // With false, a press that has begun ends without an event.
    void setTouchEnable(bool enable);
    // A button that is not moveable drops the press when the finger moves by more than 2 points at once. The events
    // dragInside and dragOutside still come.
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
    bool mPressed = false;  // whether this touch still counts as a press
    bool mSelected = false;
    bool mAvailable = true;
    bool mTouchEnabled = true;
    bool mMoveable = true;
};

}  // namespace game
