/*
 * Starts a purchase: by default in the game's own window of products, for ChargeStrategyZoriRiza
 * through the ChannelManager.
 */
#include "bag/buying/ChargeStrategy.h"

#include "bag/buying/ChargeManager.h"
#include "core/platform/ChannelManager.h"

namespace game {

void ChargeStrategy::doCharge() {
    ChargeManager::shared().showChargeView();
}

void ChargeStrategyZoriRiza::doCharge() {
    ChannelManager::shared().doPurchase(0);
}

}  // namespace game
