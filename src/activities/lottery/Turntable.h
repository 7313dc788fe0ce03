#pragma once

#include <array>
#include <span>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class LotteryGoodsView;

struct TurntableSlot {
    int awardId = 0;
    int position = 0;  // clockwise from the top
    bool isLocked = false;
};

// The wheel with its eight slots, which turns during a draw. Its coordinates are those of the lottery's window.
class Turntable : public Node {
  public:
    static constexpr int kSlots = 8;

    // `onSlotTap` gets the position of a slot with goods that was tapped.
    explicit Turntable(Callback<int> onSlotTap);

    // Positions that are not listed become empty. A slot with a position that the wheel lacks is ignored.
    void show(std::span<const TurntableSlot> slots);
    void flipLock(int position);
    void setTouchable(bool touchable);
    bool hasGoods() const;
    bool isAllLocked() const;

    // Turns the wheel until stopAt() or stop().
    void spin();
    void stop() { mState = State::still; }
    // Stops the wheel with this slot at the top. `onEnd` is called when the prize has flown away, or at once when the
    // wheel has no such slot.
    void stopAt(int position, Callback<> onEnd);
    bool isStill() const { return mState == State::still; }
    bool isShowingResult() const { return mState > State::spinning; }

  private:
    enum class State { still, spinning, passingTarget, braking, prizeFlies };

    Point getCirclePoint(int position) const;
    void updateStatus();
    void updateRotate();
    bool isPassAngle() const;
    void readyToBreakDown();
    void breakDown();
    void getAward();
    void endDraw();

    Callback<int> mOnSlotTap;
    Callback<> mOnEnd;
    Node* mWheel;
    std::array<LotteryGoodsView*, kSlots> mSlots{};
    State mState = State::still;
    float mAngle = 0;                // in degrees
    float mSpeed = 0, mBraking = 0;  // in degrees per step
    int mWinner = 0, mPasses = 0;
};

}  // namespace game
