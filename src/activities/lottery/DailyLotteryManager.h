#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// Whether a lottery is open today, and the state of the one with twelve cells. Views hear of each reply by the
// notification kQueue.
class DailyLotteryManager : public Keeper<DailyLotteryManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "dailyLotteryRecvBuffer";
    // The replies that others read or look for: about the ring of twelve cells, and of a draw on the turntable.
    static constexpr int kState = 8612, kResult = 8616, kTableResult = 8627;

    DailyLotteryManager();

    // Answered by kState.
    void sendGetLotteryInfo();
    // Answered by kResult. False while an earlier one is pending.
    bool sendStart();
    bool isDrawing() const { return mDraw->isAwaited(); }
    // The prize has been shown.
    void sendComplete();
    // Answered through onOpen.
    void sendRequstLottery();

    // The number of prizes for an award that is none of them.
    int awardId2Index(int id) const;

    // Whether the hall is to show its icon.
    Callback<bool> onOpen;

    // Of the turntable, whose window reads the answers. The one to a refresh is the state, which others bring, too.
    const Ref<PendingRequest> tableRefresh = make<PendingRequest>(), tableDraw = make<PendingRequest>(kTableResult);

    std::vector<int> awardIds;    // by cell
    std::vector<int> wonIndexes;  // today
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
