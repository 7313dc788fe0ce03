#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The daily supply: awards that the player may claim once a day. The answer to both requests tells whether they are
// still on offer. Views hear of it by kQueue.
class DailySupplyManager : public Keeper<DailySupplyManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "checkInRecvBuffer";

    DailySupplyManager();

    void chekoutAndChangeDailySupplyBtnVisibility();
    void sendGettingAward();
    bool canClaim() const { return mIsOnOffer && !mClaim->isAwaited(); }

    // Tells the hall whether to show the supply's icon.
    Callback<bool> onOffer;

  private:
    void readOffer(PackageUnit& in);

    const Ref<PendingRequest> mClaim = make<PendingRequest>(5201);
    bool mIsOnOffer = true;  // true at first: the window can be opened only while there is an offer
};

}  // namespace game
