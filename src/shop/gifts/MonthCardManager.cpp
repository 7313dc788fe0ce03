/*
 * Talks to the server about the month card. As soon as a card is known to be owned, today's record
 * is requested; it also brings the card id that a claim sends back. Only a claim that succeeded is
 * announced.
 */
#include "shop/gifts/MonthCardManager.h"

#include "core/network/SendablePack.h"

namespace game {

MonthCardManager::MonthCardManager() : Keeper("monthcardRecvBuffer", {.interval = 1.f / 24, .posts = false}) {
    on<&MonthCardManager::parseTodayRewardRecord>(5097);
    on<&MonthCardManager::parseGetRewardResult>(5099);
}

void MonthCardManager::readOwned(PackageUnit& in) {
    MonthCardInfo::shared().isOwned = in.readByte() == 1;
    sendGetTodayRewardRecord();
}

void MonthCardManager::sendGetTodayRewardRecord() {
    if (MonthCardInfo::shared().isOwned) SendablePack(5000, 5096).send();
}

void MonthCardManager::sendGetTodayReward() {
    mClaim->send(SendablePack(5000, 5098).writeInt(MonthCardInfo::shared().cardId));
}

void MonthCardManager::parseTodayRewardRecord(PackageUnit& in) {
    auto& card = MonthCardInfo::shared();
    // The fields are read in the order of the packet. The post comes last, as its observers look
    // into MonthCardInfo for the new values.
    card.isTakenToday = in.readByte() == 1;
    card.days = in.readByte();
    card.cardId = in.readInt();
    post(kRecordArrived);
}

void MonthCardManager::parseGetRewardResult(PackageUnit& in) {
    if (in.readByte() == kSuccess) post(kRewardGranted, box(1));
}

}  // namespace game
