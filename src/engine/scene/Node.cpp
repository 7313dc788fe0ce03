/*
 * Keeps the tree of nodes, tells them when they come onto the stage or leave it, and draws them. A
 * parent holds its children by reference, while a child has only a plain pointer back. Entering
 * takes two passes: enterStage() goes through the whole branch first, then finishEntering() does.
 * Since hooks may change the tree in the middle of a pass, the passes walk over copies of the
 * child lists, hold the node they work on and check the parent again before each child.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <cmath>

#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"

namespace game {

namespace {

// One counter for all parents: a child that moves gets a new number and so stands last among those
// of its order.
unsigned latestArrival = 0;

}  // namespace

Node::~Node() {
    if (mHasActions) ActionRunner::shared().stopAll(*this);
    // Others may still hold a child, and its plain pointer to this node would dangle.
    for (const auto& child : mChildren) child->mParent = nullptr;
}

// ---- the tree

void Node::adopt(Ref<Node> child, const Place& place) {
    for (const Node* above = this; above; above = above->mParent) {
        if (child == above) return;  // a node cannot hold itself
    }
    child->detach();
    if (place.at) child->setPosition(*place.at);
    if (place.anchor) child->setAnchor(*place.anchor);
    if (place.order) child->mOrder = *place.order;
    if (place.tag) child->mTag = *place.tag;
    child->mParent = this;
    child->mArrival = ++latestArrival;
    insertChild(child);
    if (!mOnStage) return;
    child->enterStage();
    // While this node is still in its first pass the child waits, as finishEntering() will reach
    // it with the others.
    if (mHasEntered) child->finishEntering();
}

// The binary search needs the list sorted by order, then arrival. A node whose order changes must
// therefore be out of the list before it is put in again.
void Node::insertChild(Ref<Node> child) {
    const auto place = std::upper_bound(mChildren.begin(), mChildren.end(), child, [](const auto& a, const auto& b) {
        return a->mOrder != b->mOrder ? a->mOrder < b->mOrder : a->mArrival < b->mArrival;
    });
    mChildren.insert(place, std::move(child));
}

void Node::remove() {
    const Ref<Node> kept = this;
    detach();
    // Comes after detach(), so that what onLeave() starts is ended as well.
    cleanUp();
}

Ref<Node> Node::detach() {
    Ref<Node> kept = this;
    if (!mParent) return kept;
    // The parent is still set here, so onLeave() can reach it. The parent's reference may be the
    // last one, which is why `kept` must outlive the erase below.
    if (mOnStage) leaveStage();
    if (!mParent) return kept;  // its onLeave() has taken it out already
    auto& siblings = mParent->mChildren;
    mParent = nullptr;
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
    return kept;
}

void Node::removeChildren() {
    while (!mChildren.empty()) mChildren.back()->remove();
}

Node* Node::childWithTag(int tag) const {
    for (const auto& child : mChildren) {
        // A child without a tag matches no number, not even kNoTag.
        if (child->mTag == tag) return child.get();
    }
    return nullptr;
}

void Node::setOrder(int order) {
    if (order == mOrder) return;
    mOrder = order;
    if (!mParent) return;
    const Ref<Node> kept = this;
    auto& siblings = mParent->mChildren;
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
    // The arrival number stays the same, so a node that goes from order 0 to 1 and back returns to
    // its old place among its equals.
    mParent->insertChild(kept);
}

void Node::enterStage() {
    if (mOnStage) return;
    const Ref<Node> kept = this;
    // Set before the hook, so that a child added in onEnter() enters at once through adopt(). The
    // loop below then passes over it, as enterStage() returns early for a node on the stage.
    mOnStage = true;
    mHasEntered = false;
    TouchDispatcher::shared().enter(*this);
    onEnter();
    // The hook may have changed the children. Those that it added have entered already.
    const auto children = mChildren;
    for (const auto& child : children) {
        // A hook of a child may have taken this node off the stage; the remaining children must
        // not enter then.
        if (!mOnStage) return;
        if (child->mParent == this) child->enterStage();
    }
}

void Node::finishEntering() {
    if (!mOnStage || mHasEntered) return;
    const Ref<Node> kept = this;
    mHasEntered = true;
    onEntered();
    const auto children = mChildren;
    for (const auto& child : children) {
        if (child->mParent == this) child->finishEntering();
    }
}

void Node::leaveStage() {
    if (!mOnStage) return;
    const Ref<Node> kept = this;
    // Cleared before the hook, so that a child added in onLeave() does not enter a stage that is
    // being left.
    mOnStage = false;
    TouchDispatcher::shared().leave(*this);
    onLeave();
    const auto children = mChildren;
    for (const auto& child : children) {
        if (child->mParent == this) child->leaveStage();
    }
}

void Node::cleanUp() {
    stopActions();
    unscheduleAll();
    for (const auto& child : mChildren) child->cleanUp();
}

// ---- the place

void Node::setPosition(Point position) {
    mPosition = position;
    mMoved = true;
}

void Node::setAnchor(Point anchor) {
    mAnchorPoint = anchor;
    mMoved = true;
}

void Node::setSize(Size size) {
    if (size == mSize) return;
    mSize = size;
    mMoved = true;
    onResized();
}

void Node::scaleTo(Size size) {
    if (mSize.width <= 0 || mSize.height <= 0) return;
    const float x = size.width / mSize.width, y = size.height / mSize.height;
    // A node of 100 by 50 scaled to {200, 0} gets x = 2 and y = 0, and the 0 is replaced by 2.
    setScale(x > 0 ? x : y, y > 0 ? y : x);
}

void Node::setScale(float x, float y) {
    mScaleX = x;
    mScaleY = y;
    mMoved = true;
}

void Node::setRotation(float degrees) {
    mRotation = degrees;
    mMoved = true;
}

void Node::setStandsByCorner(bool byCorner) {
    mStandsByCorner = byCorner;
    mMoved = true;
}

// Computed only when asked for after a change, so whatever alters place, size, scale or rotation
// must set mMoved.
const Transform& Node::toParent() const {
    if (!mMoved) return mToParent;
    mMoved = false;
    const Point anchor{mAnchorPoint.x * mSize.width, mAnchorPoint.y * mSize.height};
    const float sine = mRotation == 0 ? 0 : std::sin(-mRotation * kRadiansPerDegree);
    const float cosine = mRotation == 0 ? 1 : std::cos(-mRotation * kRadiansPerDegree);
    mToParent = {cosine * mScaleX, sine * mScaleX, -sine * mScaleY, cosine * mScaleY, 0, 0};
    // The shift is still 0 here, so mToParent(anchor) only turns and scales. A node of 100 by 40
    // with its anchor in the middle, at {200, 100} and scaled by 2, gets its corner at {100, 60}.
    // Standing by its corner it gets {150, 80}: the anchor then stays at {250, 120} whatever the
    // scale.
    const Point corner = mPosition - mToParent(anchor) + (mStandsByCorner ? anchor : Point{});
    mToParent.tx = corner.x;
    mToParent.ty = corner.y;
    return mToParent;
}

Transform Node::toWindow() const {
    Transform result = toParent();
    for (const Node* above = mParent; above; above = above->mParent) result = above->toParent() * result;
    return result;
}

// ---- the look

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->mParent) {
        if (!node->mVisible) return false;
    }
    return true;
}

bool Node::isClippedAt(Point window) const {
    for (const Node* node = this; node; node = node->mParent) {
        if (node->mClip && !node->mClip->contains(node->fromWindow(window))) return true;
    }
    return false;
}

void Node::setOpacity(int opacity) {
    // Without the clamp the cast would wrap, and 256 would become 0.
    mTint.opacity = static_cast<std::uint8_t>(std::clamp(opacity, 0, 255));
}

void Node::draw(Canvas& canvas, const DrawState& parent) {
    if (!mVisible) return;
    const Ref<Node> kept = this;
    beforeDraw();
    // The transform is taken after beforeDraw(), so a move made there shows in this very frame.
    paint(canvas, {parent.transform * toParent(), parent.tint});
}

void Node::paint(Canvas& canvas, const DrawState& at) {
    if (mClip) canvas.pushClip(*mClip, at.transform);
    const DrawState own{at.transform, at.tint * mTint};
    const DrawState& forChildren = mTintsChildren ? own : at;
    std::size_t i = 0;
    // Negative orders come first in the sorted list, so `i` stops where the node's own picture
    // belongs and the second loop goes on from there. The size is read anew at each step, as a
    // child's beforeDraw() may change the list.
    for (; i < mChildren.size() && mChildren[i]->mOrder < 0; ++i) mChildren[i]->draw(canvas, forChildren);
    paintSelf(canvas, own);
    for (; i < mChildren.size(); ++i) mChildren[i]->draw(canvas, forChildren);
    if (mClip) canvas.popClip();
}

Pixels Node::toPixels() {
    auto& canvas = Canvas::shared();
    return canvas.drawAside(mSize, [&] {
        beforeDraw();
        // Goes past draw(), so an invisible node is painted too, and neither its transform nor a
        // parent's tint is applied.
        paint(canvas, {});
    });
}

// ---- touches

void Node::takeTouches(int number, bool swallows) {
    mTouchNumber = number;
    mSwallowsTouches = swallows;
    mTakesTouches = true;
    // A node off the stage only keeps the settings; enterStage() tells the dispatcher of it later.
    if (mOnStage) TouchDispatcher::shared().offerTo(*this);
}

// ---- actions

void Node::run(Action action, int tag) {
    ActionRunner::shared().run(*this, std::move(action), tag);
}

bool Node::isRunning(int tag) const {
    return mHasActions && ActionRunner::shared().isRunning(*this, tag);
}

void Node::stopAction(int tag) {
    if (mHasActions) ActionRunner::shared().stop(*this, tag);
}

void Node::stopActions() {
    if (mHasActions) ActionRunner::shared().stopAll(*this);
}

}  // namespace game
