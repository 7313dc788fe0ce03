#pragma once

#include "bag/buying/ChargeStrategy.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The one way to buy diamonds for real money. It tells the player when the server has credited them.
class ChargeManager : public Keeper<ChargeManager, QueueKeeper<>> {
  public:
    static constexpr const char* kRecharged = "EVENT_GAME_PURCHASE_SUCCESSED";

    ChargeManager();

    // Otherwise no screen offers a recharge.
    static bool isOpenCharge();

    void doCharge() { mStrategy->doCharge(); }
    void requestGemFree() { mStrategy->onRequestGemFree(); }

  private:
    void onNetworkCommunication(PackageUnit& in);
    void onRechargeResualt(Object* result);
    void onRechargeCancelOrFail() { mStrategy->onSdkRespond(false, {}); }

    const Ref<ChargeStrategy> mStrategy = make<ChargeStrategyZoriRiza>();
};

}  // namespace game
