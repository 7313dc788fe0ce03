#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class Actor;
class BaseContainer;
class Label;

// The lottery in which a light runs round twelve prizes. This edition's hall opens the turntable in its place.
class DailyLotteryView : public FramedPopup {
  public:
    DailyLotteryView();

    void dismiss() override;

  private:
    enum class Phase { resting, running, slowing, stopped, flashing };

    void close() override;
    void recharge();
    void start();
    void lotteryResponds();
    void showState();
    void showPrize(int cell, int awardId, bool isWon);
    void tick();
    void runOn();
    void slowDown();
    void flash();
    void finish();
    void rest();
    void moveLight();

    BaseContainer* mCells;
    Node* mLight;
    Actor* mFlash = nullptr;
    Label *mDrawsLeft, *mPrice;
    MenuItem* mStart;
    Phase mPhase = Phase::resting;
    int mLitCell = 0;
    int mSteps = 0;    // that the light has made in this phase
    int mTicks = 0;    // since the light's last step
    int mResult = -1;  // the cell that has won; -1 until the server has told it
    bool mHasNewState = false;
};

}  // namespace game
