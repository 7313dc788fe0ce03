#include "activities/daily/DailySupplyManager.h"

#include "core/network/SendablePack.h"

namespace game {

DailySupplyManager::DailySupplyManager() : Keeper("checkInRecvBuffer", Polling{.posts = false}) {
    on<&DailySupplyManager::readOffer>(5201);
}

void DailySupplyManager::chekoutAndChangeDailySupplyBtnVisibility() {
    SendablePack(5000, 5200).send();
}

void DailySupplyManager::sendGettingAward(Callback<bool> onAnswer) {
    mOnAnswer = std::move(onAnswer);
    SendablePack(5000, 5202).send();
}

void DailySupplyManager::readOffer(PackageUnit& in) {
    const bool isOnOffer = in.readByte() == 0;
    mOnAnswer(isOnOffer);
    onOffer(isOnOffer);
}

}  // namespace game
