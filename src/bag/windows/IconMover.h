#pragma once

#include "engine/base/Callback.h"
#include "items/views/GoodsView.h"

namespace game {

// Carries one icon at a time across a window, under the finger or in flight, and keeps new touches from the window
// meanwhile. However a move ends, the icon first goes back to where it stood: a receiver takes it from there, and a
// move that is refused or interrupted needs no code.
//   mMover = &add(make<IconMover>(), {.order = kAboveAll});
//   mMover->drag(icon, slot(this, [this, index](GoodsView& icon, const Touch& touch) { ... }));
class IconMover : public Node {
  public:
    static constexpr float kFlightTime = 0.25f;

    IconMover();

    bool isBusy() const { return mIcon != nullptr; }

    // Both take an icon that stands in the window, and do nothing while another one moves.
    // To be called from a swipe: the icon follows that finger, and the list around it lets go of it.
    void drag(GoodsView& icon, Callback<GoodsView&, const Touch&> onDrop);
    // To a point of the window.
    void fly(GoodsView& icon, Point to, Callback<GoodsView&> onLand, float seconds = kFlightTime);

    // Ends the move without its call, as a cancelled touch and the closing of the window do.
    void interrupt();
    // Only if the icon was taken from there.
    void interruptFrom(const Node& home);

    // Told the icon when a move has begun, and null after its end, whatever that was.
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
