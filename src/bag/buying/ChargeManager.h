#pragma once

#include <functional>

#include "bag/buying/ChargeStrategy.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

class PopViewBase;

// The one way to buy diamonds for real money. It tells the player when the server has credited them.
class ChargeManager : public Keeper<ChargeManager, QueueKeeper<>> {
  public:
    static constexpr const char* kRecharged = "EVENT_GAME_PURCHASE_SUCCESSED";

    ChargeManager();

    // Otherwise no screen offers a recharge.
    static bool isOpenCharge();

    void doCharge() { mStrategy->doCharge(); }
    void requestGemFree() { mStrategy->onRequestGemFree(); }

    // ---- for the editions

    // At each login.
    void setStrategy(Ref<ChargeStrategy> strategy);
    ChargeStrategy& strategy() const { return *mStrategy; }
    // Once after each login: takes up what an earlier one has left unfinished.
    void resumePurchases();

    // Makes the window of products; a ChargeViewDefault unless the edition has another.
    std::function<Ref<PopViewBase>()> makeChargeView;
    // Unless it is open already.
    void showChargeView();
    // Null while none is open.
    PopViewBase* chargeView() const;
    // The wheel turns only over that window.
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
