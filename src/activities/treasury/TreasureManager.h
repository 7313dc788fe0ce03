#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "bag/Goods.h"
#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

struct TreasurePrice {
    int amount = 0;
    BuyType currency = BuyType::gold;
};

struct Treasure {
    int sid = 0;
    TreasurePrice repair, quickRepair, expedition;
    int repairSeconds = 0;
    int stage = 0;  // on which the attack is fought
    int catapultEffect = 0, phyReduceEffect = 0;
    std::string catapultDescription;
};

struct TreasureRank {
    int rank = 0;
    std::string name;
    int value = 0;
};

struct TreasureRepair {
    std::string name;
    int amount = 0;  // how much of the treasure's health this player has repaired
};

enum class TreasuryState { unknown, repair, attack, shop, shopClosed };

// The treasury event: a guild repairs a treasure, attacks it and buys in its shop. The keeper holds what the server has
// told of the event, and counts down to its next phase.
class TreasureManager : public Keeper<TreasureManager, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "TREASURE_RECV_BUFFER_IDENTIFY";
    // Posted each second of the countdown.
    static constexpr const char* kTimeChanged = "TREASURE_UPDATE_TIME";
    static constexpr int kState = 8721, kExpedition = 8723, kRepairStart = 8725, kRepairFinish = 8727, kHealth = 8730,
                         kRepairList = 8732, kRanking = 8736, kRepairState = 8738, kAttack = 8739;
    static constexpr int kNoCountdown = -1, kNotRanked = -1;

    TreasureManager();

    // The event's treasure; null when the table doesn't have it.
    const Treasure* getTreasure() const;
    // Whether the treasure is being repaired or attacked. Then the countdown is green.
    bool isContested() const {
        return treasuryState == TreasuryState::repair || treasuryState == TreasuryState::attack;
    }

    // These requests spend or begin something, so none is sent again before its answer. False when nothing was sent.
    void requestExpeditionTSC() { mExpedition->send(SendablePack(kModule, 8722)); }
    bool requestRepairTreasure() { return repair->send(SendablePack(kModule, 8724)); }
    void requestFinishRepair() { repair->send(SendablePack(kModule, 8726)); }
    void requestAttackTreasure() { mAttack->send(SendablePack(kModule, 8728)); }
    const Ref<PendingRequest> repair = make<PendingRequest>(kRepairStart, kRepairFinish);
    bool canSendExpedition() const { return !expeditionLocked && !mExpedition->isAwaited(); }

    void requestTreasureState() { request(8720); }
    void requestGetTreasureHP() { request(8729); }
    void requestRepairList() { request(8731); }
    void requestTreasureRankList() { request(8735); }
    void requestRepairState() { request(8737); }

    // The goods of the event's shop, without those whose item is unknown.
    std::vector<Goods> treasuryGoods;

    TreasuryState treasuryState = TreasuryState::unknown;
    std::string stateText;  // also set by the ranking's reply
    int countdownSeconds = 0;
    bool expeditionLocked = false;  // the catapult has been sent, or can't be sent

    int currentHP = 0, maxHP = 0;
    bool repairStarted = false, repairFinished = false, repairRunning = false;
    int repairFrom = 0, repairTo = 0;  // their difference is the time left of the repair, in half seconds
    std::vector<TreasureRepair> repairList;

    int ownRank = kNotRanked, rankValue = 0;
    std::vector<TreasureRank> rankList;

  private:
    static constexpr int kModule = 8700;

    static void request(int command) { SendablePack(kModule, command).send(); }
    void readState(PackageUnit& in);
    void readExpedition(PackageUnit& in);
    void readRepairStart(PackageUnit& in);
    void readRepairFinish(PackageUnit& in);
    void readRepairTimes(PackageUnit& in);
    void readHealth(PackageUnit& in);
    void readRepairList(PackageUnit& in);
    void readRanking(PackageUnit& in);
    void readRepairState(PackageUnit& in);
    void readAttack(PackageUnit& in);
    void countDown();

    const Ref<PendingRequest> mExpedition = make<PendingRequest>(kExpedition), mAttack = make<PendingRequest>(kAttack);
    std::vector<Treasure> mTreasures;
    int mTreasureSid = 0;
    std::int64_t mNextChange = 0;  // on the engine's clock, in milliseconds
};

}  // namespace game
