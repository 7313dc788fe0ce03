#include "bag/buying/ChargeStrategy.h"

#include "core/ChannelManager.h"

namespace game {

void ChargeStrategyZoriRiza::doCharge() {
    ChannelManager::shared().doPurchase(0);
}

}  // namespace game
