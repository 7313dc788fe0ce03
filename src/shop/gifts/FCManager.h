#pragma once

#include "core/network/QueueKeeper.h"

namespace game {

// Asks whether the award for the first recharge is still on offer, and again after each recharge. It belongs to the
// hall; while there is none, the answers wait.
class FCManager : public QueueKeeper<> {
  public:
    explicit FCManager(Callback<bool> onOffer);

    void sendCheckoutWhetherNeedShowRewardMessage();

  private:
    bool isReady() const override;
    void readOffer(PackageUnit& in);

    Callback<bool> mOnOffer;
};

}  // namespace game
