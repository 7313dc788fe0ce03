/*
 * Turns a text field into a tappable box of one line. A touch is remembered when it begins on the
 * enabled box, and opens the keyboard when it ends there, unless it became a scroll.
 */
#include "engine/input/EditBox.h"

#include "engine/base/Characters.h"
#include "engine/scene/NineSlice.h"

namespace game {

namespace {

constexpr float kTextMargin = 10;

}  // namespace

EditBox::EditBox(std::string_view background, Size size, TextStyle style)
    : TextField(size, std::move(style), Lines::one, kTextMargin) {
    if (!background.empty()) {
        mBackground = &add(make<NineSlice>(background, size), {.at = Point{}, .anchor = Point{}, .order = -1});
    }
    takeTouches(kTouchNumber);
}

void EditBox::onResized() {
    TextField::onResized();
    if (mBackground) mBackground->setSize(size());
}

void EditBox::setHidden(bool hidden) {
    mHidden = hidden;
    refresh();
}

std::string EditBox::shownText() const {
    // Counts characters, not bytes: an "é" of two bytes gives one star.
    return mHidden ? std::string(static_cast<std::size_t>(countCharacters(text())), '*') : text();
}

void EditBox::setEnabled(bool enabled) {
    mEnabled = enabled;
    if (!enabled) closeKeyboard();
}

void EditBox::openKeyboard() {
    if (mEnabled) TextField::openKeyboard();
}

void EditBox::pressReturn() {
    // Closed before the call, so that a keyboard opened by the callback stays open.
    closeKeyboard();
    mOnReturn(*this);
}

bool EditBox::touchBegan(const Touch& touch) {
    if (!mEnabled || !isSeenAt(touch.now)) return false;
    mTouch = touch.id;
    return true;
}

void EditBox::touchEnded(const Touch& touch) {
    // A finger that slid off the box opens nothing.
    if (touch.id == mTouch && isSeenAt(touch.now)) openKeyboard();
}

}  // namespace game
