#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// What is known of the player's month card, which gives him a reward each day.
struct MonthCardInfo : Keeper<MonthCardInfo> {
    bool isOwned = false;
    // As the latest record (5097) told. A claim doesn't change it.
    bool isTakenToday = false;
    int days = 0, cardId = 0;
};

// Asks for today's record of the month card, and claims its reward.
class MonthCardManager : public Keeper<MonthCardManager, QueueKeeper<>> {
  public:
    static constexpr const char* kRecordArrived = "NOTIFY_REV_MONTHCRAD_INFO";
    static constexpr const char* kRewardGranted = "NOTIFY_MONTHCARD_GET_RESULT_SUCCEED";

    MonthCardManager();

    // Reads whether the player has a card. The reply comes among the common ones, which hand it over.
    void readOwned(PackageUnit& in);

    // Sends nothing without a card.
    void sendGetTodayRewardRecord();
    void sendGetTodayReward();

  private:
    void parseTodayRewardRecord(PackageUnit& in);
    void parseGetRewardResult(PackageUnit& in);

    const Ref<PendingRequest> mClaim = make<PendingRequest>(5099);
};

}  // namespace game
