#pragma once

#include <optional>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

// Lists are offered a touch before menus are, so that a list can be dragged by the buttons in it.
inline constexpr int kListTouches = -101;
// What drops down over lists and menus is offered a touch before both.
inline constexpr int kDropDownTouches = kListTouches - 1;

enum class Direction { vertical, horizontal, both };

// Shows a part of its content, which a finger can drag. The view never swallows a touch: what lies inside gets the
// touch as well, and is told when it becomes a scroll. When one view lies in another, a drag moves only one of them:
// the first whose direction it follows.
//   auto& scroll = add(make<ScrollView>(Size{550, 500}), {.at = {25, 20}});
//   scroll.content().setSize(rules.size());
//   scroll.content().add(rules);
//   scroll.setOffset(scroll.start());
class ScrollView : public Node {
  public:
    explicit ScrollView(Size size, Direction direction = Direction::vertical, Ref<Node> content = make<Node>());

    // The content's size tells how far the view scrolls.
    Node& content() const { return *mContent; }
    void setContent(Ref<Node> content);
    Direction direction() const { return mDirection; }
    void setDirection(Direction direction) { mDirection = direction; }

    // Where the content's lower left corner stands in the view: y = 0 shows the bottom, x = 0 the left end.
    Point offset() const { return mContent->position(); }
    // Moves the content at once, also to where a finger could not leave it.
    void setOffset(Point offset);
    static constexpr float kScrollTime = 0.3f;
    // Moves the content within so many seconds. A finger that holds it loses its hold.
    void scrollTo(Point offset, float seconds = kScrollTime);
    // Ends a movement of the content. A finger that holds it keeps its hold.
    void stopScrolling();
    // The offset that shows the top left corner of the content.
    Point start() const { return {0, size().height - mContent->size().height}; }
    // The nearest offset at which nothing beyond the content is seen. Content that is smaller than the view stands at
    // its start.
    Point inRange(Point offset) const;

    // Whether a finger is dragging the content now.
    bool isDragged() const { return mIsDragged; }
    // Called at every change of the offset, whoever makes it.
    void onScroll(Callback<> call) { mOnScroll = std::move(call); }

    // When this is off, no finger moves the content; a drag ends at once.
    void setScrollable(bool scrollable);
    // Whether the content can be pulled past its ends, from where it slides back.
    void setBounces(bool bounces) { mBounces = bounces; }

    void takeTouches(int number) { Node::takeTouches(number, false); }
    void takeTouches() { takeTouches(touchNumber()); }
    // A drag ends at once.
    void ignoreTouches();

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    void touchBecameScroll(const Touch& touch) override;

  protected:
    void onLeave() override;
    void onResized() override { setClip(Rect{{}, size()}); }

    bool isHeldBy(const Touch& touch) const { return touch.id == mTouch; }

    // Called when the offset has changed.
    virtual void scrolled() {}
    // Called when no finger holds the view any more.
    virtual void released();

  private:
    struct Slide {
        Point from, to;
        float seconds = 0, passed = 0;
    };

    void beginDrag();
    void tellHold();
    void letGo();
    void move(float seconds);
    void putContent(Point offset);
    void settle();
    Point along(Point way) const;

    Ref<Node> mContent;
    Direction mDirection;
    Callback<> mOnScroll;
    bool mScrollable = true, mBounces = true;

    int mTouch = 0;  // of the finger that holds the view; 0: none
    bool mIsDragged = false;
    Point mDragged;   // how far a finger has moved the content since the last frame
    Point mVelocity;  // points per second
    std::optional<Slide> mSlide;
};

}  // namespace game
