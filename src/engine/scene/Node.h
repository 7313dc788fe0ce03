#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/draw/Canvas.h"
#include "engine/input/Touch.h"

namespace game {

class Action;

inline constexpr int kNoTag = -1;

// A point or none, written as {x, y}.
struct OptionalPoint : std::optional<Point> {
    using std::optional<Point>::optional;
    OptionalPoint(float x, float y) : std::optional<Point>(Point{x, y}) {}
};

// Where a child stands in its parent; what is left out stays as the child has it.
//   content.add(make<Sprite>("star.png"), {.at = {260, 60}, .anchor = {0, 0.5f}});
struct Place {
    OptionalPoint at = {};
    OptionalPoint anchor = {};
    std::optional<int> order = {};
    std::optional<int> tag = {};
};

// A thing on the screen: it stands in a parent by its anchor, holds its children and may take touches.
class Node : public Object {
  public:
    Node() = default;
    ~Node() override;

    // ---- the tree

    // Adds the child, which the tree keeps from now on, and returns it. One that has a parent moves, with its state.
    template <class T>
    T& add(Ref<T> child, const Place& place = {}) {
        T& added = *child;
        adopt(std::move(child), place);
        return added;
    }
    // Ends the actions and scheduled functions of the node and of all below it, and takes it out of its parent.
    void remove();
    // Takes the node out of its parent as it is, to be added elsewhere.
    Ref<Node> detach();
    void removeChildren();

    Node* parent() const { return mParent; }
    // In drawing order.
    const std::vector<Ref<Node>>& children() const { return mChildren; }
    // Among the direct children; null when there is none.
    Node* childWithTag(int tag) const;
    template <class T>
    T* childWithTag(int tag) const {
        return dynamic_cast<T*>(childWithTag(tag));
    }
    int tag() const { return mTag.value_or(kNoTag); }
    void setTag(int tag) { mTag = tag; }
    // Children are drawn by order, equal ones as they were added; negative ones below the parent's own picture.
    int order() const { return mOrder; }
    void setOrder(int order);
    bool isOnStage() const { return mOnStage; }

    // ---- the place

    Point position() const { return mPosition; }
    void setPosition(Point position);
    // The point of the node that stands at its position, as fractions of its size.
    Point anchor() const { return mAnchorPoint; }
    void setAnchor(Point anchor);
    Size size() const { return mSize; }
    void setSize(Size size);
    float scaleX() const { return mScaleX; }
    float scaleY() const { return mScaleY; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    // Until the node has this size in its parent; a length of 0 keeps the proportions. What has no size, as a sprite
    // without a picture, stays as it is.
    void scaleTo(Size size);
    // In degrees, clockwise.
    float rotation() const { return mRotation; }
    void setRotation(float degrees);

    // In the parent's points.
    Rect boundingBox() const { return toParent()(Rect{{}, mSize}); }
    const Transform& toParent() const;
    Transform toWindow() const;
    Point toWindow(Point point) const { return toWindow()(point); }
    Point fromWindow(Point point) const { return toWindow().inverse()(point); }
    Rect windowBox() const { return toWindow()(Rect{{}, mSize}); }
    // Whether the window point lies on the node.
    bool covers(Point window) const { return Rect({}, mSize).contains(fromWindow(window)); }

    // ---- the look

    bool isVisible() const { return mVisible; }
    void setVisible(bool visible) { mVisible = visible; }
    // Whether the node and all above it are visible.
    bool isShown() const;
    Color color() const { return mTint.color; }
    virtual void setColor(Color color) { mTint.color = color; }
    int opacity() const { return mTint.opacity; }
    virtual void setOpacity(int opacity);
    // Colour and opacity act on the node alone unless this is on.
    void setTintsChildren(bool tints) { mTintsChildren = tints; }
    // Cuts off what the node and its children draw outside the rectangle, given in the node's own points.
    void setClip(std::optional<Rect> clip) { mClip = clip; }
    // Whether the node or one above it cuts off what lies at this window point.
    bool isClippedAt(Point window) const;
    // Whether the player sees the node at this window point.
    bool isSeenAt(Point window) const { return covers(window) && isShown() && !isClippedAt(window); }

    // Draws the node, when it is visible, and all below it.
    void draw(Canvas& canvas, const DrawState& parent);
    // The node with its children as a picture of its own size, whatever its place and scale.
    Pixels toPixels();

    // ---- touches

    // From now on touches are offered to the node while it is on the stage; a lower number is served first. One that
    // swallows keeps what it claims from those behind it, but not from what stands in it.
    void takeTouches(int number = 0, bool swallows = true);
    void ignoreTouches() { mTakesTouches = false; }
    bool takesTouches() const { return mTakesTouches; }
    int touchNumber() const { return mTouchNumber; }
    void setTouchNumber(int number) { mTouchNumber = number; }

    // Claims the touch by returning true; it then gets all the rest of it.
    virtual bool touchBegan(const Touch&) { return false; }
    virtual void touchMoved(const Touch&) {}
    virtual void touchEnded(const Touch&) {}
    // The touch was interrupted.
    virtual void touchCancelled(const Touch&) {}
    // A view around the node or in it has begun to scroll by this touch: a press of it is no press any more.
    virtual void touchBecameScroll(const Touch&) {}

    // ---- actions and the rest

    // Runs while the node is on the stage. A new action under the same tag takes the place of the old one.
    void run(Action action, int tag = kNoTag);
    bool isRunning(int tag) const;
    void stopAction(int tag);
    void stopActions();

    Object* userObject() const { return mUserObject.get(); }
    void setUserObject(Ref<Object> object) { mUserObject = std::move(object); }

  protected:
    // Hooks, a parent's before its children's: the node stands on the stage, so does everything below it, and it has
    // just left.
    virtual void onEnter() {}
    virtual void onEntered() {}
    virtual void onLeave() {}

    virtual void onResized() {}
    // Just before a visible node is drawn: it may lay out, add and remove its children.
    virtual void beforeDraw() {}
    // The node with its children. May be called several times, with shifted states.
    virtual void paint(Canvas& canvas, const DrawState& at);
    // The node's own picture.
    virtual void paintSelf(Canvas&, const DrawState&) {}

    // Layers stand by their lower left corner whatever their anchor, which is then only the centre of their turns.
    void setStandsByCorner(bool byCorner);

  private:
    friend class Stage;
    friend class TouchDispatcher;
    friend class ActionRunner;

    void adopt(Ref<Node> child, const Place& place);
    void insertChild(Ref<Node> child);
    void enterStage();
    void finishEntering();
    void leaveStage();
    void cleanUp();

    Node* mParent = nullptr;
    std::vector<Ref<Node>> mChildren;
    std::optional<int> mTag;
    int mOrder = 0;
    unsigned mArrival = 0;  // among children of the same order

    Point mPosition, mAnchorPoint;
    Size mSize;
    float mScaleX = 1, mScaleY = 1, mRotation = 0;
    mutable Transform mToParent;
    mutable bool mMoved = true;

    Tint mTint;
    std::optional<Rect> mClip;
    Ref<Object> mUserObject;

    int mTouchNumber = 0;
    unsigned mEntry = 0;  // the later a node entered the stage, the earlier it is served among equal numbers

    bool mVisible = true;
    bool mTintsChildren = false;
    bool mStandsByCorner = false;
    bool mOnStage = false;
    bool mHasEntered = false;
    bool mTakesTouches = false;
    bool mSwallowsTouches = true;
    bool mIsOfferedTouches = false;  // the dispatcher knows it
    bool mHasActions = false;
};

}  // namespace game
