#pragma once

#include "engine/base/Callback.h"
#include "items/views/GoodsView.h"

namespace game {

// Moves one icon at a time across a window, under the finger or in flight. The window gets no new touches meanwhile. At
// the end of every move the icon goes back to where it stood; only then is the window called, which may put the icon
// elsewhere. So a move that is refused or interrupted needs no code.
//   mMover = &add(make<IconMover>(), {.order = kAboveAll});
//   mMover->drag(icon, slot(this, [this, index](GoodsView& icon, const Touch& touch) { ... }));
class IconMover : public Node {
  public:
    static constexpr float kFlightTime = 0.25f;

    IconMover();

    bool isBusy() const { return mIcon != nullptr; }

    // drag() and fly() take an icon that stands in the window, and do nothing while another icon moves.
    // To be called from a swipe: the icon follows that finger, and the list around the icon stops scrolling.
    void drag(GoodsView& icon, Callback<GoodsView&, const Touch&> onDrop);
    // Lets the icon fly to a point of the window.
    void fly(GoodsView& icon, Point to, Callback<GoodsView&> onLand, float seconds = kFlightTime);

    // Ends the move without calling onDrop or onLand. A cancelled touch and the closing of the window do the same.
    void interrupt();
    // The same, but only if the moving icon was taken from this node.
    void interruptFrom(const Node& home);

    // Called with the icon when a move has begun, and with null when it has ended in any way.
    Callback<const GoodsView*> onMoving;

    bool touchBegan(const Touch&) override { return true; }
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;

  protected:
    void onLeave() override { interrupt(); }

  private:
    struct Home {
        Weak<Node> parent;
        Point at;
        float scale = 1;
    };

    void lift(GoodsView& icon);
    Ref<GoodsView> putBack();
    void finish(const Callback<GoodsView&>& call);

    Ref<GoodsView> mIcon;
    Home mHome;
    int mLatestTouch = 0;
    int mDraggingTouch = 0;  // 0: none
    Callback<GoodsView&, const Touch&> mOnDrop;
};

}  // namespace game
