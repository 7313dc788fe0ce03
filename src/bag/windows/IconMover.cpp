/*
 * Takes an icon out of its parent, carries it in the mover's own node and returns it. drag() and
 * fly() both start with lift(); a drop, a landing or an interruption ends in finish(), which calls
 * putBack() before the callback. mIcon tells whether a move is on, and mHome holds the place and
 * scale to return to.
 */
#include "bag/windows/IconMover.h"

#include "engine/input/ScrollView.h"
#include "engine/scene/Action.h"

namespace game {

namespace {

// The mover has to hear of a finger's move before the cells do, which make a swipe of it.
constexpr int kMoverTouches = -100'000;
constexpr int kFlightAction = 1;

// Brings every list above the node to an offset within its range. Has to run before lift(), which
// gives the icon another parent.
void releaseListsAround(const Node& node) {
    for (Node* around = node.parent(); around; around = around->parent()) {
        if (auto* list = dynamic_cast<ScrollView*>(around)) list->scrollTo(list->inRange(list->offset()));
    }
}

}  // namespace

IconMover::IconMover() {
    takeTouches(kMoverTouches, false);
}

void IconMover::drag(GoodsView& icon, Callback<GoodsView&, const Touch&> onDrop) {
    if (isBusy()) return;
    releaseListsAround(icon);
    // The mover hears of a move before the cells do, so the latest id belongs to the finger whose
    // swipe led here.
    mDraggingTouch = mLatestTouch;
    mOnDrop = std::move(onDrop);
    lift(icon);
}

void IconMover::fly(GoodsView& icon, Point to, Callback<GoodsView&> onLand, float seconds) {
    if (isBusy()) return;
    lift(icon);
    icon.setScale(mHome.scale);
    const auto land = slot(this, [this, onLand = std::move(onLand)] { finish(onLand); });
    icon.run(sequence({moveTo(fromWindow(to), seconds), call(land)}), kFlightAction);
}

void IconMover::lift(GoodsView& icon) {
    mIcon = &icon;
    mHome = {icon.parent(), icon.position(), icon.scaleX()};
    // The home and the place in the window must be read before add() changes the icon's parent.
    add(mIcon, {.at = fromWindow(icon.parent()->toWindow(icon.position()))}).toLiftSize();
    takeTouches(kMoverTouches, true);
    onMoving(&icon);
}

Ref<GoodsView> IconMover::putBack() {
    // Clearing mIcon first ends the busy state, so a callback can start the next move.
    Ref<GoodsView> icon = std::exchange(mIcon, nullptr);
    mDraggingTouch = 0;
    takeTouches(kMoverTouches, false);
    icon->stopAction(kFlightAction);
    icon->toNormalSize();
    icon->setScale(mHome.scale);
    icon->detach();
    // The home is held weakly; if it is gone, the icon stays without a parent.
    if (Node* parent = mHome.parent.get()) parent->add(icon, {.at = mHome.at});
    return icon;
}

void IconMover::finish(const Callback<GoodsView&>& call) {
    const Ref<IconMover> kept = this;
    const Ref<GoodsView> icon = putBack();
    call(*icon);
    // If the callback has begun another move, null would wrongly announce that one's end.
    if (!isBusy()) onMoving(nullptr);
}

void IconMover::interrupt() {
    if (isBusy()) finish({});
}

void IconMover::interruptFrom(const Node& home) {
    if (mHome.parent.get() == &home) interrupt();
}

void IconMover::touchMoved(const Touch& touch) {
    mLatestTouch = touch.id;
    if (touch.id == mDraggingTouch) mIcon->setPosition(fromWindow(touch.now));
}

void IconMover::touchEnded(const Touch& touch) {
    if (touch.id == mDraggingTouch) finish(slot(this, [&](GoodsView& icon) { mOnDrop(icon, touch); }));
}

void IconMover::touchCancelled(const Touch& touch) {
    if (touch.id == mDraggingTouch) interrupt();
}

}  // namespace game
