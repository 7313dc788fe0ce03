#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// What a day of the series gives: the first of these that is not 0.
struct CheckIn {
    int awardSid = 0, medal = 0, gifts = 0, money = 0;
};

// The sign-in that rewards days of playing in a row.
class CheckInManager : public Keeper<CheckInManager, QueueKeeper<>> {
  public:
    CheckInManager();

    // The server answers only while today's reward is still to be had.
    void requestCanCheckIn();
    // One at a time.
    void sendCheckIn();

    // Of the series, from 1; 0 while there is nothing to take.
    int day() const { return mDay; }

    const std::vector<CheckIn> awards;
    // Whether the hall is to show its icon.
    Callback<bool> onOffer;

  private:
    void readResult(PackageUnit& in);
    void readDay(PackageUnit& in);

    int mDay = 0;
    const Ref<PendingRequest> mSignIn = make<PendingRequest>(9027);
};

}  // namespace game
