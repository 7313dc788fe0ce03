/*
 * Moves a content node behind a clipped window, by finger, by a timed slide or by gliding on after
 * a drag. Touches set the hold and the drag, while move() runs each frame to measure the speed,
 * advance the slide or let the glide fade. Changes of offset after the content is placed go
 * through putContent(), which tells subclasses and the owner. Once a touch becomes a drag, the
 * nodes around and inside are told, so that they give up their presses.
 */
#include "engine/input/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Engine.h"

namespace game {

namespace {

// In points. A finger that has moved less may still press what lies inside.
constexpr float kDragStart = 10;
// What is left of the speed after a frame of gliding, inside the range and beyond it.
constexpr float kGlide = 0.95f, kBrake = 0.7f;
constexpr float kSlowest = 30;  // points per second; what is slower stops

void tellInside(Node& node, const Touch& touch) {
    node.touchBecameScroll(touch);
    const auto children = node.children();
    for (const auto& child : children) tellInside(*child, touch);
}

// Tells all that stands around the view and in it, and the view itself.
void tellScroll(ScrollView& view, const Touch& touch) {
    for (Ref<Node> around = view.parent(); around; around = around->parent()) around->touchBecameScroll(touch);
    tellInside(view, touch);
}

}  // namespace

ScrollView::ScrollView(Size size, Direction direction, Ref<Node> content) : mDirection(direction) {
    setSize(size);
    setClip(Rect{{}, size});
    setContent(std::move(content));
    takeTouches(kListTouches);
}

void ScrollView::setContent(Ref<Node> content) {
    // New content takes over the offset of the old, and the first content starts at zero.
    const Point place = mContent ? offset() : Point{};
    if (mContent) mContent->remove();
    mContent = std::move(content);
    add(mContent, {.at = place, .anchor = Point{}});
}

void ScrollView::setOffset(Point offset) {
    stopScrolling();
    putContent(offset);
}

void ScrollView::scrollTo(Point offset, float seconds) {
    if (seconds <= 0) return setOffset(offset);
    // Takes the hold from the finger first, since move() looks at a drag before it looks at a
    // slide.
    released();
    mSlide = {this->offset(), offset, seconds};
    schedule<&ScrollView::move>();
}

void ScrollView::stopScrolling() {
    mSlide.reset();
    mVelocity = {};
    // During a drag move() must go on running, as it measures the speed for the glide.
    if (!mIsDragged) unschedule<&ScrollView::move>();
}

Point ScrollView::inRange(Point offset) const {
    const float right = size().width - mContent->size().width;
    // With a view 200 high and content 500 high, start().y is -300 and y is kept within -300 to 0.
    // With content 100 high, start().y is 100, which beats the upper bound of 0, so the content
    // stays at the top. For x the bounds are applied the other way round, so narrow content ends
    // at 0, the left.
    return {std::min(std::max(offset.x, right), 0.0f), std::max(std::min(offset.y, 0.0f), start().y)};
}

void ScrollView::setScrollable(bool scrollable) {
    mScrollable = scrollable;
    if (!scrollable) letGo();
}

void ScrollView::ignoreTouches() {
    Node::ignoreTouches();
    letGo();
}

void ScrollView::letGo() {
    // released() alone keeps the speed, which is how a lifted finger leaves a glide behind. Here
    // the speed goes as well, so that the content does not glide on.
    released();
    mVelocity = {};
}

void ScrollView::onLeave() {
    released();
    stopScrolling();
}

// ---- the finger

bool ScrollView::touchBegan(const Touch& touch) {
    if (!isSeenAt(touch.now)) return false;
    mTouch = touch.id;  // the latest finger has the hold
    if (mIsDragged || mVelocity != Point{}) {
        // A finger on content that moves stops it and presses nothing. What lies inside is told at the next frame, when
        // it has got the touch.
        beginDrag();
        scheduleOnce<&ScrollView::tellHold>();
    }
    return true;
}

void ScrollView::tellHold() {
    // The drag may have ended between the touch and this frame.
    if (mIsDragged) tellScroll(*this, {.id = mTouch});
}

void ScrollView::beginDrag() {
    stopScrolling();
    mIsDragged = true;
    mDragged = {};
    schedule<&ScrollView::move>();
}

void ScrollView::touchMoved(const Touch& touch) {
    if (!isHeldBy(touch) || !mScrollable) return;
    const Transform toView = toWindow().inverse();
    if (!mIsDragged) {
        // Only movement in the view's own direction counts. A vertical view ignores a sideways
        // drag and leaves it to another view that holds the same touch.
        if (along(toView(touch.now) - toView(touch.first)).length() <= kDragStart) return;
        // The drag must be on before the others are told: tellScroll() reaches this view too, and
        // touchBecameScroll() drops the hold of a view that is not dragged.
        beginDrag();
        tellScroll(*this, touch);
        // Something that was told may have ended the drag, for example by setScrollable(false).
        if (!mIsDragged) return;
    }
    const Point by = along(toView(touch.now) - toView(touch.previous));
    mDragged = mDragged + by;
    putContent(mBounces ? offset() + by : inRange(offset() + by));
}

void ScrollView::touchEnded(const Touch& touch) {
    if (isHeldBy(touch)) released();
}

void ScrollView::touchCancelled(const Touch& touch) {
    if (isHeldBy(touch)) released();
}

void ScrollView::touchBecameScroll(const Touch& touch) {
    if (isHeldBy(touch) && !mIsDragged) released();
}

void ScrollView::released() {
    mTouch = 0;
    mIsDragged = false;
}

Point ScrollView::along(Point way) const {
    return {mDirection == Direction::vertical ? 0 : way.x, mDirection == Direction::horizontal ? 0 : way.y};
}

// ---- movement

void ScrollView::move(float seconds) {
    if (mIsDragged) {
        // Averages the old speed with that of this frame, which evens out jumps. From rest, two
        // frames at 600 points per second give 300 and then 450. A finger that rests halves the
        // speed with each frame, so little glide is left when it lifts.
        mVelocity = (mVelocity + std::exchange(mDragged, {}) * (1 / seconds)) * 0.5f;
    } else if (mSlide) {
        mSlide->passed += seconds;
        // The share of time left is squared, so the slide starts fast and ends gently. Halfway
        // through a slide from -100 to 0, left is 0.5 and the content stands at -25.
        const float left = 1 - std::min(mSlide->passed / mSlide->seconds, 1.0f);
        // A copy, because stopScrolling() clears mSlide. The slide is stopped before the content
        // is put in its last place, so a callback that starts a new one there is not undone.
        const Slide slide = *mSlide;
        if (left == 0) stopScrolling();
        putContent(slide.to + (slide.from - slide.to) * (left * left));
    } else if (mVelocity.length() < kSlowest) {
        settle();
    } else {
        const Point next = offset() + mVelocity * seconds;
        const bool isInside = next == inRange(next);
        // The power makes the fading independent of the frame rate: a step that lasts two frames
        // inside the range keeps 0.95 * 0.95 = 0.9025 of the speed.
        mVelocity = mVelocity * std::pow(isInside ? kGlide : kBrake, seconds / Engine::kFrame);
        putContent(mBounces ? next : inRange(next));
    }
}

void ScrollView::settle() {
    stopScrolling();
    const Point rest = inRange(offset());
    // Content left beyond its range slides back; scrollTo() schedules move() again, which
    // stopScrolling() has just ended.
    if (rest != offset()) scrollTo(rest);
}

void ScrollView::putContent(Point offset) {
    // An unchanged offset calls nobody, so those who need an update regardless must do it
    // themselves, as TableView::rebuild() does.
    if (offset == this->offset()) return;
    mContent->setPosition(offset);
    scrolled();
    mOnScroll();
}

}  // namespace game
