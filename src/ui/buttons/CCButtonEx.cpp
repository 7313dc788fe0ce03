/*
 * Turns touches into button events and picks the look for the present state. mTouch names the one
 * touch that is followed; others bring no events meanwhile. mPressed can be dropped earlier than
 * the touch, and touchEnded() then tells nothing. Changes of state go through showState(), which
 * leaves at most one look visible.
 */
#include "ui/buttons/CCButtonEx.h"

namespace game {

namespace {

constexpr Color kDarkened{111, 111, 111};
constexpr float kLongestStep = 2;

}  // namespace

CCButtonEx::CCButtonEx(const Look& normal, int touchNumber, Callback<CCButtonEx&> onTouchUpInside, bool swallows) {
    setBackgroundSprite(normal, ButtonState::normal);
    addTarget(ButtonEvent::touchUpInside, std::move(onTouchUpInside));
    takeTouches(touchNumber, swallows);
}

void CCButtonEx::addTarget(ButtonEvent event, Callback<CCButtonEx&> call) {
    mTargets[static_cast<std::size_t>(event)] = std::move(call);
}

void CCButtonEx::setBackgroundSprite(const Look& look, ButtonState state) {
    // The old look goes before the new one is added, so the same look can be set again.
    if (const Ref<Node> old = std::exchange(mLooks[static_cast<std::size_t>(state)], look).node()) old->detach();
    if (look) add(look.node(), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    // A normal look without a node can still carry a size, which gives the button a touch area and
    // no picture.
    if (look || (state == ButtonState::normal && look.size() != Size{})) {
        setSize(look.size());
        mTouchOffset = {};
    }
    showState();
}

void CCButtonEx::showState() {
    const Look& normal = look(ButtonState::normal);
    Look shown;
    if (!mAvailable) {
        shown = look(ButtonState::disabled);
    } else {
        if (mPressed || mSelected) shown = look(ButtonState::pressed);
        // A selected button shows its selected look, but while held the pressed look goes first if
        // there is one. Without a selected look the pressed one serves for both.
        if (mSelected && (!mPressed || !shown) && look(ButtonState::selected)) shown = look(ButtonState::selected);
    }
    // This must come before the fallback to normal, while an empty `shown` still means that the
    // state has no look.
    if (normal) normal.node()->setColor(!shown && (mPressed || !mAvailable) ? kDarkened : kWhite);
    if (!shown) shown = normal;
    for (const Look& look : mLooks) {
        if (look) look.node()->setVisible(look.node() == shown.node());
    }
}

void CCButtonEx::setSelected(bool selected) {
    mSelected = selected;
    showState();
}

void CCButtonEx::setAvaliable(bool available) {
    mAvailable = available;
    showState();
}

void CCButtonEx::setTouchEnable(bool enable) {
    mTouchEnabled = enable;
    if (!enable) forgetPress();
}

void CCButtonEx::forgetPress() {
    // Later moves and the end of the same finger no longer match mTouch and are ignored.
    mTouch = 0;
    mPressed = false;
    showState();
}

bool CCButtonEx::isInside(Point window) const {
    // On a button 100 wide, an offset with x 10 and width 20 leaves the area from 10 to 90.
    const Rect area(mTouchOffset.x, mTouchOffset.y, size().width - mTouchOffset.width,
                    size().height - mTouchOffset.height);
    return area.contains(fromWindow(window));
}

bool CCButtonEx::touchBegan(const Touch& touch) {
    if (!isVisible() || !mTouchEnabled || !isInside(touch.now) || isClippedAt(touch.now)) return false;
    if (mTouch != 0) return true;  // one finger at a time
    mTouch = touch.id;
    mLastLocation = touch.now;
    mPressed = true;
    showState();
    tell(ButtonEvent::touchDown);
    return true;
}

void CCButtonEx::touchMoved(const Touch& touch) {
    if (touch.id != mTouch || !isVisible()) return;
    mLastLocation = touch.now;
    // Measured from the previous move, not from the start, so a slow drag keeps the press.
    if (!mMoveable && (touch.now - touch.previous).length() > kLongestStep) {
        mPressed = false;
        showState();
    }
    tell(isInside(touch.now) ? ButtonEvent::dragInside : ButtonEvent::dragOutside);
}

void CCButtonEx::touchEnded(const Touch& touch) {
    if (touch.id != mTouch) return;
    // Kept before forgetPress() clears it; the callback then finds the button already released.
    const bool counts = mPressed && isVisible();
    forgetPress();
    mLastLocation = touch.now;
    if (counts) tell(isInside(touch.now) ? ButtonEvent::touchUpInside : ButtonEvent::touchUpOutside);
}

void CCButtonEx::touchCancelled(const Touch& touch) {
    if (touch.id != mTouch) return;
    forgetPress();
    if (isVisible()) tell(ButtonEvent::touchUpOutside);
}

}  // namespace game
