/*
 * Keeps the client's picture of the treasury event: readers unpack the server's replies into
 * public fields, from which the scene and its panels draw. Values must be read in the order in
 * which the package holds them, and those sent just in some cases must be read just in those. A
 * state reply sets the phase, the treasure and the countdown. When the countdown runs out, the
 * state is asked for again, which brings the next phase. Prices and the stage of the fight come
 * from a table loaded in the constructor, looked up by the treasure's sid.
 */
#include "activities/treasury/TreasureManager.h"

#include <algorithm>

#include "core/Table.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "engine/base/Lookup.h"
#include "session/GameRoom.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// The pointer to member chooses which of the row's prices the cell fills, so one function serves
// the repair, the quick repair and the expedition.
Column<Treasure> amountColumn(const char* caption, TreasurePrice Treasure::*price) {
    return {caption, [price](Treasure& row, std::string_view cell) { (row.*price).amount = toInt(cell); }};
}

Column<Treasure> currencyColumn(const char* caption, TreasurePrice Treasure::*price) {
    return {caption, [price](Treasure& row, std::string_view cell) {
                // A zero cell leaves the currency at its default, gold.
                if (const int kind = toInt(cell); kind != 0) (row.*price).currency = static_cast<BuyType>(kind);
            }};
}

const Column<Treasure> kTreasureColumns[] = {{"sid", &Treasure::sid},
                                             amountColumn("repairNeedGold", &Treasure::repair),
                                             {"repairNeedTime", &Treasure::repairSeconds},
                                             amountColumn("repairDiamond", &Treasure::quickRepair),
                                             {"catapultEffectSid", &Treasure::catapultEffect},
                                             amountColumn("summonNeedDiamond", &Treasure::expedition),
                                             {"catapultDec", &Treasure::catapultDescription, text},
                                             {"phyReduceEffectID", &Treasure::phyReduceEffect},
                                             {"pveProcesserSid", &Treasure::stage},
                                             currencyColumn("repairNeedCoin", &Treasure::repair),
                                             currencyColumn("quickRepairNeedCoin", &Treasure::quickRepair),
                                             currencyColumn("summonNeedCoin", &Treasure::expedition)};

}  // namespace

TreasureManager::TreasureManager()
    : Keeper(kQueue, Polling{.takesAll = true}),
      treasuryGoods(Goods::loadFromFile("TreasuryGoods.bin")),
      mTreasures(loadRows("GameTreasury.bin", kTreasureColumns)) {
    // The shop's views draw an item and open its details through getProp(), so goods without one
    // must not reach them.
    std::erase_if(treasuryGoods, [](const Goods& goods) { return !goods.getProp(); });
    // mTreasureSid is 0 until the first state arrives. Without such a row in the table,
    // getTreasure() gives null until then.
    std::erase_if(mTreasures, [](const Treasure& treasure) { return treasure.sid <= 0; });
    on<&TreasureManager::readState>(kState);
    on<&TreasureManager::readExpedition>(kExpedition);
    on<&TreasureManager::readRepairStart>(kRepairStart);
    on<&TreasureManager::readRepairFinish>(kRepairFinish);
    on<&TreasureManager::readHealth>(kHealth);
    on<&TreasureManager::readRepairList>(kRepairList);
    on<&TreasureManager::readRanking>(kRanking);
    on<&TreasureManager::readRepairState>(kRepairState);
    on<&TreasureManager::readAttack>(kAttack);
}

// The pointer leads into mTreasures, which doesn't change after the constructor. A later state may
// name another treasure, though, so callers ask again instead of keeping it.
const Treasure* TreasureManager::getTreasure() const {
    return findLastBy(mTreasures, &Treasure::sid, mTreasureSid);
}

void TreasureManager::readState(PackageUnit& in) {
    using enum TreasuryState;
    stateText = in.readString();
    const bool firstFlag = in.readByte() != 0;
    const bool secondFlag = in.readByte() != 0;
    // The lock is sent only when the second flag is off, which means attack or shopClosed. Reading
    // it in the other phases would shift the values behind it; there the field keeps what it had.
    if (!secondFlag) expeditionLocked = in.readByte() != 0;
    countdownSeconds = in.readInt();
    mTreasureSid = in.readSignedShort();
    treasuryState = firstFlag ? (secondFlag ? repair : attack) : (secondFlag ? shop : shopClosed);

    if (countdownSeconds == kNoCountdown) return unschedule<&TreasureManager::countDown>();
    mNextChange = Clock::milliseconds() + 1000 * std::int64_t{countdownSeconds};
    schedule<&TreasureManager::countDown>(1);
}

// The clock tells what is left, since no ticks come while the app is in the background. Half a second is added because
// a tick comes a little early or late.
void TreasureManager::countDown() {
    // With 10 seconds to go, a tick after 980 ms finds 9020 + 500 and one after 1020 ms finds 8980
    // + 500. Both give 9, where the late one alone would give 8.
    countdownSeconds = static_cast<int>(std::max<std::int64_t>(0, mNextChange - Clock::milliseconds() + 500) / 1000);
    post(kTimeChanged);
    if (countdownSeconds > 0) return;
    unschedule<&TreasureManager::countDown>();
    requestTreasureState();
}

void TreasureManager::readExpedition(PackageUnit& in) {
    expeditionLocked = in.readByte() != 0;
    PopHintBaseView::showMessage(in.readString());
}

void TreasureManager::readRepairStart(PackageUnit& in) {
    repairStarted = in.readByte() == 1;
    // The text is read in both cases, because on success the times stand behind it.
    const std::string refusal = in.readString();
    repairStarted ? readRepairTimes(in) : PopHintBaseView::showMessage(refusal);
}

void TreasureManager::readRepairFinish(PackageUnit& in) {
    repairFinished = in.readByte() == 1;
    PopHintBaseView::showMessage(in.readString());
}

void TreasureManager::readRepairState(PackageUnit& in) {
    repairRunning = in.readByte() == 1;
    if (repairRunning) readRepairTimes(in);
}

void TreasureManager::readRepairTimes(PackageUnit& in) {
    repairFrom = in.readInt();
    repairTo = in.readInt();
}

void TreasureManager::readHealth(PackageUnit& in) {
    currentHP = in.readInt();
    maxHP = in.readInt();
}

void TreasureManager::readRepairList(PackageUnit& in) {
    maxHP = in.readInt();
    repairList = readList(in, in.readSignedShort(), [](PackageUnit& entry) {
        // Braces make the two reads run from left to right. As arguments in parentheses their
        // order would be open, and the fields could be mixed up.
        return TreasureRepair{entry.readString(), entry.readInt()};
    });
}

void TreasureManager::readRanking(PackageUnit& in) {
    ownRank = in.readSignedShort();
    rankValue = in.readInt();
    stateText = in.readString();
    // The entries carry no rank: it is counted from 1 in the order in which they arrive.
    int rank = 0;
    rankList = readList(in, in.readSignedShort(), [&rank](PackageUnit& entry) {
        return TreasureRank{++rank, entry.readString(), entry.readInt()};
    });
}

void TreasureManager::readAttack(PackageUnit& in) {
    auto& switcher = SceneSwitchSetManage::shared();
    // The answer to a second tap must not disturb the fight that the first tap has begun.
    if (switcher.currentScene() == kFightScene) return;
    const bool isAccepted = in.readByte() == 1;
    const Treasure* treasure = getTreasure();
    // A refusal puts -1 here, so that no earlier stage stays behind.
    GameRoom::shared().mapId = isAccepted && treasure ? treasure->stage : -1;
    if (!isAccepted) return;
    GameRoom::shared().roomType = RoomType::treasure;
    switcher.switchScene(kFightScene);
}

}  // namespace game
