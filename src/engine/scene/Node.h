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

// A thing on the screen: it stands in a parent, holds its children and may take touches.
class Node : public Object {
  public:
    Node() = default;
    ~Node() override;

    // ---- the tree

    // Adds the child and returns it. From now on the node holds it. A child that has another parent leaves that one,
    // and keeps its actions and scheduled functions.
    template <class T>
    T& add(Ref<T> child, const Place& place = {}) {
        T& added = *child;
        adopt(std::move(child), place);
        return added;
    }
    // Ends the actions and scheduled functions of the node and of all below it, and takes it out of its parent.
    void remove();
    // Takes the node out of its parent as it is, so that it can be added elsewhere.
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
    // Children are drawn by ascending order, and those of equal order as they were added. A child of negative order is
    // drawn below the parent's own picture.
    int order() const { return mOrder; }
    void setOrder(int order);
    bool isOnStage() const { return mOnStage; }

    // ---- the place

    Point position() const { return mPosition; }
    void setPosition(Point position);
    // The point of the node that stands at its position, as fractions of its size: {0, 0} is the lower left corner.
    Point anchor() const { return mAnchorPoint; }
    void setAnchor(Point anchor);
    Size size() const { return mSize; }
    void setSize(Size size);
    float scaleX() const { return mScaleX; }
    float scaleY() const { return mScaleY; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    // Scales the node to this size in its parent; a length of 0 follows from the other one. A node without a size, as a
    // sprite without a picture, stays as it is.
    void scaleTo(Size size);
    // In degrees, clockwise.
    float rotation() const { return mRotation; }
    void setRotation(float degrees);

    // The upright box around the node, in the parent's points.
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
    // Whether the node shows at this window point, unless another node covers it.
    bool isSeenAt(Point window) const { return covers(window) && isShown() && !isClippedAt(window); }

    // Draws the node with its children, unless it is invisible.
    void draw(Canvas& canvas, const DrawState& parent);
    // Draws the node with its children into a picture of the node's size, whatever its place and scale.
    Pixels toPixels();

    // ---- touches

    // From now on the node is offered touches while it is on the stage; a lower number is asked first. When a node that
    // swallows touches claims one, the nodes after it do not get it. What stands inside it was asked before.
    void takeTouches(int number = 0, bool swallows = true);
    void ignoreTouches() { mTakesTouches = false; }
    bool takesTouches() const { return mTakesTouches; }
    int touchNumber() const { return mTouchNumber; }
    void setTouchNumber(int number) { mTouchNumber = number; }

    // Returns true to claim the touch: only then the node gets the rest of it.
    virtual bool touchBegan(const Touch&) { return false; }
    virtual void touchMoved(const Touch&) {}
    virtual void touchEnded(const Touch&) {}
    // The touch was interrupted, as by a call on the phone.
    virtual void touchCancelled(const Touch&) {}
    // A view around the node or in it has begun to scroll by this touch, which therefore presses nothing any more.
    virtual void touchBecameScroll(const Touch&) {}

    // ---- actions and the rest

    // The action runs while the node is on the stage. It takes the place of an older one under the same tag.
    void run(Action action, int tag = kNoTag);
    bool isRunning(int tag) const;
    void stopAction(int tag);
    void stopActions();

    Object* userObject() const { return mUserObject.get(); }
    void setUserObject(Ref<Object> object) { mUserObject = std::move(object); }

  protected:
    // Three hooks, called for a parent before its children: the node has come onto the stage; everything in it has
    // come, too; it has just left.
    virtual void onEnter() {}
    virtual void onEntered() {}
    virtual void onLeave() {}

    virtual void onResized() {}
    // Just before a visible node is drawn: it may lay out, add and remove its children.
    virtual void beforeDraw() {}
    // Draws the node with its children. An override may call it several times, with shifted states.
    virtual void paint(Canvas& canvas, const DrawState& at);
    // Draws the node's own picture.
    virtual void paintSelf(Canvas&, const DrawState&) {}

    // When this is on, as for layers, the lower left corner stands at the position. The anchor is then only the centre
    // for turning and scaling.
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
    unsigned mArrival = 0;  // grows with each child that is added; decides among equal orders

    Point mPosition, mAnchorPoint;
    Size mSize;
    float mScaleX = 1, mScaleY = 1, mRotation = 0;
    mutable Transform mToParent;
    mutable bool mMoved = true;  // since mToParent was computed

    Tint mTint;
    std::optional<Rect> mClip;
    Ref<Object> mUserObject;

    int mTouchNumber = 0;
    // Grows with each node that enters the stage. Among equal touch numbers the latest node is asked first.
    unsigned mEntry = 0;

    bool mVisible = true;
    bool mTintsChildren = false;
    bool mStandsByCorner = false;
    bool mOnStage = false;
    bool mHasEntered = false;
    bool mTakesTouches = false;
    bool mSwallowsTouches = true;
    bool mIsOfferedTouches = false;  // the dispatcher has it in its list
    bool mHasActions = false;
};

}  // namespace game
