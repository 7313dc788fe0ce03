#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The reward for a day of the series: the first of these members that is not 0.
struct CheckIn {
    int awardSid = 0, medal = 0, gifts = 0, money = 0;
};

// The sign-in that rewards playing on several days in a row.
class CheckInManager : public Keeper<CheckInManager, QueueKeeper<>> {
  public:
    CheckInManager();

    // The server answers only while today's reward can still be claimed.
    void requestCanCheckIn();
    // Nothing is sent while an earlier sign-in is pending.
    void sendCheckIn();

    // Today's place in the series, from 1; 0 while there is no reward to claim.
    int day() const { return mDay; }

    const std::vector<CheckIn> awards;
    // Tells the hall whether to show the sign-in's icon.
    Callback<bool> onOffer;

  private:
    void readResult(PackageUnit& in);
    void readDay(PackageUnit& in);

    int mDay = 0;
    const Ref<PendingRequest> mSignIn = make<PendingRequest>(9027);
};

}  // namespace game
