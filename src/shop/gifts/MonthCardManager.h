#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// What is known of the player's month card, which gives him a reward a day.
struct MonthCardInfo : Keeper<MonthCardInfo> {
    bool isOwned = false;
    // As the latest record said: a claim doesn't change it.
    bool isTakenToday = false;
    int days = 0, cardId = 0;
};

// Asks for today's record of the month card and claims its reward. While there is none, the answers wait for the next.
class MonthCardManager : public Keeper<MonthCardManager, QueueKeeper<>> {
  public:
    static constexpr const char* kRecordArrived = "NOTIFY_REV_MONTHCRAD_INFO";
    static constexpr const char* kRewardGranted = "NOTIFY_MONTHCARD_GET_RESULT_SUCCEED";

    MonthCardManager();

    // Whether the player has a card; this comes among the common replies.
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
