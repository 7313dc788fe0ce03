#pragma once

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The awards that a player may take once a day. Both requests are answered by whether they are still on offer.
class DailySupplyManager : public Keeper<DailySupplyManager, QueueKeeper<>> {
  public:
    DailySupplyManager();

    void chekoutAndChangeDailySupplyBtnVisibility();
    void sendGettingAward(Callback<bool> onAnswer);

    // Whether the hall is to show its icon.
    Callback<bool> onOffer;

  private:
    void readOffer(PackageUnit& in);

    Callback<bool> mOnAnswer;
};

}  // namespace game
