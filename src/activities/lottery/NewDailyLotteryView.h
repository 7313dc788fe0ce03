#pragma once

#include <vector>

#include "core/Table.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TurnPrice;
class Turntable;

// A prize that the turntable can hold.
struct TabelProp {
    int sid = 0, awardId = 0;
};

// Row n tells what the day's n-th refresh and n-th draw cost. One with a freeze time is free once the server's
// countdown has run out.
struct TabelRule {
    int sid = 0;
    int refreshFreezeTime = 0, refreshNeedDiamond = 0;
    int drawFreezeTime = 0, drawNeedDiamond = 0;
};

// The turntable lottery: the player locks the slots that he likes, refreshes the others and draws. The server decides
// everything. While the window is closed, its replies wait in their queue.
class NewDailyLotteryView : public QueueKeeper<FramedPopup> {
  public:
    NewDailyLotteryView();

    void dismiss() override;

  private:
    void addPrizeGrid();
    void showHelp();
    void refreshLottery();
    void startLottery();
    void animationFinish();
    void askForState();
    void finishDraw();
    void requestEnded(Object* ended);
    void stopUnansweredDraw();
    void readState(PackageUnit& in);
    void readLockResult(PackageUnit& in);
    void readDrawResult(PackageUnit& in);
    TabelRule getRuleById(int id) const;
    void resetButtonStatus();

    const Table<TabelProp> mPrizes;
    const std::vector<TabelRule> mRules;
    Turntable* mWheel;
    MenuItem *mRefresh, *mDraw;
    TurnPrice *mRefreshPrice, *mDrawPrice;
    const Ref<PendingRequest> mStateRequest = make<PendingRequest>();
    bool mIsStateKnown = false;
    bool mIsDrawOpen = false;  // from a draw until the server is told that the prize has been shown
};

}  // namespace game
