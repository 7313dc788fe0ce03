/*
 * Maps a finger's place along a bar to a value within a range and back to the thumb's place.
 * Touches and setValue() take the same path: the value is clamped, stored, laid out and then
 * reported.
 */
#include "engine/input/Slider.h"

#include <algorithm>

namespace game {

Slider::Slider(const Look& ground, const Look& filled, const Look& thumb, int touchNumber)
    : mFilled(filled), mThumb(thumb) {
    setAnchor({0.5f, 0.5f});
    if (ground) {
        setSize(ground.node()->size());
        add(ground.node(), {.at = {0, 0}, .anchor = {0, 0}});
    }
    if (filled) add(filled.node(), {.at = {0, size().height / 2}, .anchor = {0, 0.5f}});
    if (thumb) add(thumb.node(), {.anchor = {0.5f, 0.5f}});
    layOut();
    takeTouches(touchNumber);
}

void Slider::setValue(float value) {
    value = std::clamp(value, mSmallest, mLargest);
    if (value == mValue) return;
    mValue = value;
    layOut();
    mOnChange(*this);
}

void Slider::setRange(float smallest, float largest) {
    mSmallest = smallest;
    // Keeps the range from being reversed, which std::clamp() in setValue() relies on.
    mLargest = std::max(smallest, largest);
    setValue(mValue);
    // setValue() returns early when the value still fits, yet its place has changed: 1 stands at
    // the right end of 0 to 1, but at a quarter of 0 to 4.
    layOut();
}

void Slider::layOut() {
    const float range = mLargest - mSmallest;
    const float x = range > 0 ? size().width * (mValue - mSmallest) / range : 0;
    if (mFilled) mFilled.node()->setClip(Rect{0, 0, x, mFilled.node()->size().height});
    if (mThumb) mThumb.node()->setPosition({x, size().height / 2});
}

bool Slider::touchBegan(const Touch& touch) {
    // The thumb is centred on the value, so at either end half of it sticks out of the bar and
    // must be asked separately.
    if (!isSeenAt(touch.now) && !(mThumb && mThumb.node()->isSeenAt(touch.now))) return false;
    touchMoved(touch);
    return true;
}

void Slider::touchMoved(const Touch& touch) {
    if (size().width <= 0) return;
    // On a bar 200 wide with a range of 0 to 10, x = 150 gives 7.5. A finger beyond the bar gives
    // a value out of range, which setValue() clamps.
    setValue(mSmallest + (mLargest - mSmallest) * fromWindow(touch.now).x / size().width);
}

}  // namespace game
