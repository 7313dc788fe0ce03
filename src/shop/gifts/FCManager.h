#pragma once

#include "core/network/QueueKeeper.h"

namespace game {

// Asks whether the award for the first recharge is still on offer, and again after each recharge. The hall owns this
// object; while the player is elsewhere, answers wait in their queue.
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
