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

// The wheel with its eight slots, and the show of a draw. Its points are those of the lottery's window.
class Turntable : public Node {
  public:
    static constexpr int kSlots = 8;

    // A tap on a slot with goods tells its position.
    explicit Turntable(Callback<int> onSlotTap);

    // The other positions are empty; what has none on the wheel is dropped.
    void show(std::span<const TurntableSlot> slots);
    void flipLock(int position);
    void setTouchable(bool touchable);
    bool hasGoods() const;
    bool isAllLocked() const;

    // Until it is told where to stop, or stopped where it is.
    void spin();
    void stop() { mState = State::still; }
    // The call is made when the prize has flown away; at once for a position that the wheel lacks.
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
    float mSpeed = 0, mBraking = 0;  // by the step
    int mWinner = 0, mPasses = 0;
};

}  // namespace game
