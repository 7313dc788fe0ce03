#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// Whether a lottery is open today, and the state of the ring lottery (DailyLotteryView). Views hear of each reply by
// kQueue.
class DailyLotteryManager : public Keeper<DailyLotteryManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "dailyLotteryRecvBuffer";
    // The replies that others look for: the ring lottery's state and result, and the result of the turntable.
    static constexpr int kState = 8612, kResult = 8616, kTableResult = 8627;

    DailyLotteryManager();

    // Answered by kState.
    void sendGetLotteryInfo();
    // Draws a prize. Answered by kResult. False, and nothing is sent, while an earlier draw is pending.
    bool sendStart();
    bool isDrawing() const { return mDraw->isAwaited(); }
    // Tells the server that the prize has been shown. Only then the server pays it out.
    void sendComplete();
    // Asks whether a lottery is open. The answer goes to onOpen.
    void sendRequstLottery();

    // The cell of an award; the number of cells for an award that is no prize.
    int awardId2Index(int id) const;

    // Tells the hall whether to show the lottery's icon.
    Callback<bool> onOpen;

    // The pending requests of the turntable, whose window (NewDailyLotteryView) reads the answers. A refresh has no
    // answer of its own but the turntable's state, so the window tells when it has been answered.
    const Ref<PendingRequest> tableRefresh = make<PendingRequest>(), tableDraw = make<PendingRequest>(kTableResult);

    std::vector<int> awardIds;    // the prizes, by cell
    std::vector<int> wonIndexes;  // the cells whose prizes the player has won today
    int lastWinAwardId = -1;
    int price = 0;  // of a draw, in diamonds
    int drawsLeft = 0;

  private:
    void readOpen(PackageUnit& in) { onOpen(in.readByte() != 0); }
    void readState(PackageUnit& in);
    void readResult(PackageUnit& in) { lastWinAwardId = in.readShort(); }

    const Ref<PendingRequest> mDraw = make<PendingRequest>(kResult);
};

}  // namespace game
