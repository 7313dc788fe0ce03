/*
 * Sends the query and the claim, both answered by 5201: a first byte of 0 means the supply is on
 * offer, which readOffer() stores and passes to the hall.
 */
#include "activities/daily/DailySupplyManager.h"

#include "core/network/SendablePack.h"

namespace game {

DailySupplyManager::DailySupplyManager() : Keeper(kQueue) {
    on<&DailySupplyManager::readOffer>(5201);
}

void DailySupplyManager::chekoutAndChangeDailySupplyBtnVisibility() {
    SendablePack(5000, 5200).send();
}

void DailySupplyManager::sendGettingAward() {
    mClaim->send(SendablePack(5000, 5202));
}

void DailySupplyManager::readOffer(PackageUnit& in) {
    mIsOnOffer = in.readByte() == 0;
    onOffer(mIsOnOffer);
}

}  // namespace game
