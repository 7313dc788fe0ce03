/*
 * Sends the question about the first recharge award, on demand and after a recharge, and hands the
 * answer to the callback.
 */
#include "shop/gifts/FCManager.h"

#include "bag/buying/ChargeManager.h"
#include "core/network/SendablePack.h"

namespace game {

FCManager::FCManager(Callback<bool> onOffer)
    : QueueKeeper("firstRechargeRecvBuffer", {.posts = false}), mOnOffer(std::move(onOffer)) {
    on<&FCManager::readOffer>(5091);
    observe<&FCManager::sendCheckoutWhetherNeedShowRewardMessage>(ChargeManager::kRecharged);
}

void FCManager::sendCheckoutWhetherNeedShowRewardMessage() {
    SendablePack(5000, 5090).send();
}

bool FCManager::isReady() const {
    return NetWork::shared().isConnected();
}

// A byte of 0 means that the award is on offer, so the callback gets true for 0 and false
// otherwise.
void FCManager::readOffer(PackageUnit& in) {
    mOnOffer(in.readByte() == 0);
}

}  // namespace game
