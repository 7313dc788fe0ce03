/*
 * Sends the ring lottery's requests and keeps the last reply in public fields for the views.
 * Awards come from the server as ids, and awardId2Index turns them into cells, so awardIds must be
 * filled before a win can be placed.
 */
#include "activities/lottery/DailyLotteryManager.h"

#include <algorithm>

#include "core/network/SendablePack.h"

namespace game {

DailyLotteryManager::DailyLotteryManager() : Keeper(kQueue, Polling{.takesAll = true}) {
    on<&DailyLotteryManager::readOpen>(8617);
    on<&DailyLotteryManager::readState>(kState);
    on<&DailyLotteryManager::readResult>(kResult);
}

void DailyLotteryManager::sendGetLotteryInfo() {
    SendablePack(8600, 8613).send();
}

bool DailyLotteryManager::sendStart() {
    return mDraw->send(SendablePack(8600, 8614));
}

void DailyLotteryManager::sendComplete() {
    SendablePack(8600, 8615).send();
}

void DailyLotteryManager::sendRequstLottery() {
    SendablePack(8600, 8618).send();
}

int DailyLotteryManager::awardId2Index(int id) const {
    return static_cast<int>(std::ranges::find(awardIds, id) - awardIds.begin());
}

void DailyLotteryManager::readState(PackageUnit& in) {
    const auto prizes = readList(in, in.readShort(), &PackageUnit::readShort);
    // The first list that isn't empty fixes the cells for good; a different one later is only
    // logged.
    if (awardIds.empty()) awardIds = prizes;
    if (prizes != awardIds) gameLog.error("Error: diffrent award id in cmd: {}", in.command);

    wonIndexes.clear();
    lastWinAwardId = -1;
    for (const int id : readList(in, in.readShort(), &PackageUnit::readShort)) {
        const int index = awardId2Index(id);
        const bool isPrize = index < std::ssize(awardIds);
        if (isPrize) wonIndexes.push_back(index);
        // The last id in the list decides: with prizes 7, 9, 4, the wins 9, 4 give the cells 1, 2
        // and leave 4 here, while 9, 5 leave -1.
        lastWinAwardId = isPrize ? id : -1;
    }
    drawsLeft = in.readSignedShort();
    price = in.readInt();
}

}  // namespace game
