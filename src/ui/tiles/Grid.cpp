/*
 * Turns the touches of one finger into click, double click, long tap or drag. A press starts the
 * long tap timer; a quick move turns it into a drag, and a release without either leads to a
 * click, which is held back briefly in case a second one follows. Each way out of a press goes
 * through endPress, which resets its state and closes a drag.
 */
#include "ui/tiles/Grid.h"

#include <utility>

namespace game {

namespace {

constexpr float kDoubleClickTime = 0.1f, kLongTapTime = 1;
// In points. A drag begins only with a single move that is longer than this; a slow finger begins none.
constexpr float kDragStep = 10;

}  // namespace

Grid::Grid(int touchNumber, bool swallows) {
    placeByAnchor();
    takeTouches(touchNumber, swallows);
}

void Grid::show(const Ref<Node>& content) {
    removeChildren();
    setSize(content->size());
    add(content, {.at = Point{}, .anchor = Point{}});
}

void Grid::backup(std::string_view name) {
    mBackups[std::string(name)] = {parent(), position(), order()};
}

void Grid::restore(std::string_view name) {
    const auto found = mBackups.find(name);
    if (found == mBackups.end()) return;
    const auto& [parent, at, order] = found->second;
    if (Node* node = parent.get()) node->add(Ref<Grid>(this), {.at = at, .order = order});
}

bool Grid::touchBegan(const Touch& touch) {
    if (!mEvents.click || !isSeenAt(touch.now)) return false;
    if (mEvents.touchable && !mEvents.touchable(*this)) return false;
    endPress();  // of another finger
    // The first click must not fire during the second press. mClickPending stays set, so that a
    // short second press ends as a double click.
    unschedule<&Grid::click>();
    scheduleOnce<&Grid::longTap>(kLongTapTime);
    mPress = touch;
    return true;
}

void Grid::touchMoved(const Touch& touch) {
    if (touch.id != mPress.id) return;
    mPress = touch;
    if (mIsDragged) return mEvents.drag(*this, touch);
    if ((touch.now - touch.previous).length() <= kDragStep) return;
    unschedule<&Grid::longTap>();
    // This move only starts the drag; the drag event comes with the next one. After a long tap no
    // drag begins.
    mIsDragged = !mLongTapped;
}

void Grid::touchEnded(const Touch& touch) {
    if (touch.id != mPress.id) return;
    mPress = touch;
    // Read before endPress, which clears both flags.
    const bool isClick = !mIsDragged && !mLongTapped;
    endPress();
    if (!isClick) return;
    if (std::exchange(mClickPending, false)) return mEvents.doubleClick(*this);
    mClickPending = true;
    scheduleOnce<&Grid::click>(kDoubleClickTime);
}

void Grid::touchCancelled(const Touch& touch) {
    if (touch.id == mPress.id) endPress();
}

void Grid::touchBecameScroll(const Touch& touch) {
    if (!mIsDragged) touchCancelled(touch);
}

void Grid::endPress() {
    // The state is cleared before dragEnd is called, so the receiver finds the press already over.
    const Touch last = std::exchange(mPress, {});
    mLongTapped = false;
    unschedule<&Grid::longTap>();
    if (std::exchange(mIsDragged, false)) mEvents.dragEnd(*this, last);
}

void Grid::click() {
    mClickPending = false;
    mEvents.click(*this);
}

void Grid::longTap() {
    mLongTapped = true;
    mEvents.longTap(*this);
}

}  // namespace game
