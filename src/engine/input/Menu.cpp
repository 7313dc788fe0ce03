/*
 * Turns a touch into a press on one item and, if the finger stays on it, into a tap. A press
 * begins in touchBegan() and ends in touchEnded() or dropPress(); a non-null mPressed marks that
 * one is running. Callbacks may end the press themselves, so the methods hold the item by a Ref of
 * their own while they call out.
 */
#include "engine/input/Menu.h"

#include <cmath>

#include "engine/scene/Stage.h"

namespace game {

Menu::Menu(int touchNumber) {
    setSize(Stage::size());
    setTintsChildren(true);
    takeTouches(touchNumber);
}

MenuItem& Menu::addItem(const Looks& looks, const Place& place, Callback<MenuItem&> onTap) {
    return add(make<MenuItem>(looks, std::move(onTap)), place);
}

ToggleItem& Menu::addToggle(std::vector<Looks> options, const Place& place, Callback<ToggleItem&> onTap) {
    return add(make<ToggleItem>(std::move(options), std::move(onTap)), place);
}

MenuItem* Menu::itemAt(Point window) const {
    // Of two items that overlap, the upper one counts.
    for (auto child = children().rbegin(); child != children().rend(); ++child) {
        auto* item = dynamic_cast<MenuItem*>(child->get());
        if (item && item->isEnabled() && item->isSeenAt(window)) return item;
    }
    return nullptr;
}

// Needs a running press, since it reads mPressed; callers check isPress() first. With the default
// delta of 20, a finger that went 19 along x still presses, and one that went 20 does not.
bool Menu::hasWandered(const Touch& touch) const {
    const Point way = touch.now - touch.first;
    return std::abs(way.x) >= mCancelDelta.width || std::abs(way.y) >= mCancelDelta.height ||
           !mPressed->covers(touch.now);
}

void Menu::dropPress() {
    const Ref<MenuItem> item = std::exchange(mPressed, nullptr);
    if (!item) return;
    item->mOnPress(*item, PressPhase::cancelled);
    item->unselect();
    if (mWasSelected) item->select();
}

bool Menu::touchBegan(const Touch& touch) {
    if (!mEnabled || (mValidRect && !mValidRect->contains(touch.now))) return false;
    const Ref<MenuItem> item = itemAt(touch.now);
    if (!item) return false;
    dropPress();  // of another finger
    mPressed = item;
    mTouch = touch.id;
    // Must be read before select() sets the flag, as dropPress() gives this earlier state back.
    mWasSelected = item->isSelected();
    item->select();
    item->mOnPress(*item, PressPhase::began);
    return true;
}

void Menu::touchMoved(const Touch& touch) {
    if (!isPress(touch)) return;
    if (hasWandered(touch)) return dropPress();
    const Ref<MenuItem> item = mPressed;
    item->mOnPress(*item, PressPhase::moved);
}

void Menu::touchEnded(const Touch& touch) {
    if (!isPress(touch)) return;
    if (hasWandered(touch)) return dropPress();
    // The press is over before any callback runs, so dropPress() called from one does nothing.
    const Ref<MenuItem> item = std::exchange(mPressed, nullptr);
    item->mOnPress(*item, PressPhase::ended);
    item->unselect();
    // The handler of the end may have disabled, hidden or removed the item; then there is no tap.
    if (item->isEnabled() && item->isShown() && item->parent() == this) item->activate();
}

void Menu::touchBecameScroll(const Touch& touch) {
    if (isPress(touch)) dropPress();
}

}  // namespace game
