#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The awards that a player may take once a day. Both requests are answered by whether they are still on offer; views
// hear of it by the notification kQueue.
class DailySupplyManager : public Keeper<DailySupplyManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "checkInRecvBuffer";

    DailySupplyManager();

    void chekoutAndChangeDailySupplyBtnVisibility();
    void sendGettingAward();
    bool canClaim() const { return mIsOnOffer && !mClaim->isAwaited(); }

    // Whether the hall is to show its icon.
    Callback<bool> onOffer;

  private:
    void readOffer(PackageUnit& in);

    const Ref<PendingRequest> mClaim = make<PendingRequest>(5201);
    bool mIsOnOffer = true;  // only then the window is opened
};

}  // namespace game
