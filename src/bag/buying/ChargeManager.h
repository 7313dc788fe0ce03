#pragma once

#include <functional>

#include "bag/buying/ChargeStrategy.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

class PopViewBase;

// Sells diamonds for real money, in the way of the publisher's edition. Tells the player when the server has credited
// them.
class ChargeManager : public Keeper<ChargeManager, QueueKeeper<>> {
  public:
    static constexpr const char* kRecharged = "EVENT_GAME_PURCHASE_SUCCESSED";

    ChargeManager();

    // Whether diamonds can be bought. While they can't, no screen offers it.
    static bool isOpenCharge();

    void doCharge() { mStrategy->doCharge(); }
    void requestGemFree() { mStrategy->onRequestGemFree(); }

    // ---- for the editions

    // To be called at each login.
    void setStrategy(Ref<ChargeStrategy> strategy);
    ChargeStrategy& strategy() const { return *mStrategy; }
    // To be called once after each login: goes on with purchases that were left unfinished.
    void resumePurchases();

    // Makes the window of products: a ChargeViewDefault, unless the edition sets another function.
    std::function<Ref<PopViewBase>()> makeChargeView;
    // Opens the window of products, unless it is open already.
    void showChargeView();
    // The open window of products; null while it is closed.
    PopViewBase* chargeView() const;
    // These two show and hide the waiting wheel. They do nothing while the window of products is closed.
    void showWaitingView();
    void hideWaitingView();

  private:
    void onNetworkCommunication(PackageUnit& in);
    void onRechargeResualt(Object* result);
    void onRechargeCancelOrFail() { mStrategy->onSdkRespond(false, {}); }

    Ref<ChargeStrategy> mStrategy = make<ChargeStrategyZoriRiza>();
    Weak<PopViewBase> mView;
};

}  // namespace game
