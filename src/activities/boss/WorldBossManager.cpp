/*
 * Keeps the state of the world boss event and turns the server's messages into windows, callbacks
 * and posts. The bosses and the ways to revive come from tables, while message 9901 tells which
 * bosses are open and how long a fallen player must wait. enterFight() prepares GameRoom and sends
 * the request through mEntry, and readEntry() either announces the entry or takes the preparation
 * back. Messages are held until isReady() allows popups.
 */
#include "activities/boss/WorldBossManager.h"

#include <algorithm>

#include "activities/boss/WorldBossEntranceView.h"
#include "activities/boss/WorldBossRankingView.h"
#include "activities/boss/WorldBossRealiveView.h"
#include "actors/players/PlayerManage.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "core/Times.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "engine/base/Lookup.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

const Column<WorldBossConfig> kWorldBossColumns[] = {{"sid", &WorldBossConfig::sid},
                                                     {"pveid", &WorldBossConfig::pveId},
                                                     {"desc", &WorldBossConfig::description, text},
                                                     {"bossHead", &WorldBossConfig::headImage},
                                                     {"tips", &WorldBossConfig::tips, text},
                                                     {"allowLevel", &WorldBossConfig::requiredLevel},
                                                     {"bossName", &WorldBossConfig::name, text},
                                                     {"bossImageFile", &WorldBossConfig::image}};

const Column<WorldBossRealiveStyleConfig> kReviveStyleColumns[] = {
    {"sid", &WorldBossRealiveStyleConfig::sid},
    {"costDiamond", &WorldBossRealiveStyleConfig::cost},
    {"btnName", &WorldBossRealiveStyleConfig::buttonImage}};

// The order of the reads is the order of the fields in the message. The list of ranks, the
// player's own record and that of the last hitter share this layout.
RecordPlayer readBossRank(PackageUnit& in) {
    RecordPlayer record;
    record.rank = in.readInt();
    record.playerId = in.readInt();
    record.name = in.readString();
    record.score = in.readInt();
    return record;
}

}  // namespace

WorldBossManager::WorldBossManager()
    : Keeper("WORLDBOSS_RECV_BUFFER_IDENTIFY", Polling{.posts = false}),
      mBosses(loadRows("WorldBoss.bin", kWorldBossColumns)) {
    // Without bosses the styles stay empty, and getPaymentSidForFreeCharge() then gives -1.
    if (!mBosses.empty()) mStyles = loadRows("WbRelivePay.bin", kReviveStyleColumns);
    on<&WorldBossManager::readOpenBosses>(9901);
    on<&WorldBossManager::readEntry>(9903);
    on<&WorldBossManager::readClosing>(9904);
    on<&WorldBossManager::readRanking>(9905);
}

WorldBossConfig* WorldBossManager::getBossConfigBySid(int sid) {
    return findLastBy(mBosses, &WorldBossConfig::sid, sid);
}

int WorldBossManager::getPaymentSidForFreeCharge() const {
    // The cost is kept as text, so only a cell that reads exactly "0" counts as free. The first
    // such row wins.
    const auto found = std::ranges::find(mStyles, std::string("0"), &WorldBossRealiveStyleConfig::cost);
    return found == mStyles.end() ? -1 : found->sid;
}

std::string WorldBossManager::getRealiveCountDownStr() const {
    const std::int64_t left = mReviveDeadline - Clock::milliseconds();
    // Part seconds are cut off: 90500 ms left are shown as 90 seconds. During the last second the
    // text shows zero seconds, and it becomes empty only once the deadline is reached.
    return left > 0 ? Utils::formatTimeWithSecToHMS(static_cast<int>(left / 1000)) : "";
}

void WorldBossManager::requestNeedShowWorldBoss() {
    SendablePack(9900, 9913).send();
}

bool WorldBossManager::enterFight(int bossSid, int styleSid) {
    const auto boss = std::ranges::find(mBosses, bossSid, &WorldBossConfig::sid);
    // A pending entry must be ruled out before GameRoom is touched below, or the map of the fight
    // being entered would change. Here the player gets no message, unlike when his level is too
    // low.
    if (boss == mBosses.end() || mEntry->isPending()) return false;
    if (!boss->canEnterWithPlayerLevel(ownPlayer().level)) {
        PopHintBaseView::showMessage(fill(text("TXT_UNION_LEVEL_MATCH"), {{"/s", boss->requiredLevel}}));
        return false;
    }
    GameRoom::shared().mapId = bossSid;
    GameRoom::shared().roomType = RoomType::stage;
    return mEntry->send(SendablePack(9900, 9902).writeByte(bossSid).writeByte(styleSid));
}

void WorldBossManager::showEntranceView() {
    canShowRealiveView() ? showRealiveView() : make<WorldBossEntranceView>()->show();
}

bool WorldBossManager::isReady() const {
    return CommonManage::shared().popupsAllowed;
}

void WorldBossManager::readOpenBosses(PackageUnit& in) {
    // The message names only the open bosses, so the flags of the last one must be cleared first.
    // Sids that are not in the table are skipped.
    for (WorldBossConfig& boss : mBosses) boss.isOpen = false;
    for (const int sid : readList(in, in.readSignedByte(), &PackageUnit::readSignedByte)) {
        if (WorldBossConfig* boss = getBossConfigBySid(sid)) boss->isOpen = true;
    }
    // The server sends a duration in seconds: 30 gives a deadline 30000 ms from now, and 0 one
    // that is already over. It must be set before canShowRealiveView() compares it with the clock.
    mReviveDeadline = Clock::milliseconds() + 1000 * in.readSignedShort();
    if (canShowRealiveView()) showRealiveView();
    onOpen(true);
}

void WorldBossManager::readEntry(PackageUnit& in) {
    // On success mEntry is left pending on purpose, which keeps enterFight() from sending again on
    // the way into the fight.
    if (in.readByte() != 0 && !in.isCut()) return post(kEntered);
    // A refused or cut reply undoes the map set by enterFight() and ends the wait, so that the
    // player can try again.
    GameRoom::shared().mapId = -1;
    mEntry->answer();
}

void WorldBossManager::readRanking(PackageUnit& in) {
    const bool hasLastHit = in.readByte() != 0;
    WorldBossRanking ranking;
    ranking.bossSid = in.readSignedByte();
    ranking.ranks = readList(in, in.readInt(), readBossRank);
    // The record is read in full and kept only if the message was long enough for it. Otherwise
    // own stays empty instead of holding a half-read record.
    if (const RecordPlayer own = readBossRank(in); !in.isCut()) ranking.own = own;
    if (hasLastHit) {
        // The whole record has to be read, though only the name is kept.
        if (const RecordPlayer hitter = readBossRank(in); !in.isCut()) ranking.lastHitter = hitter.name;
    }
    // A ranking window that is still on stage takes the new data, so repeated messages do not
    // stack windows.
    if (mRankingView && mRankingView->isOnStage()) return mRankingView->setRanking(std::move(ranking));
    const auto view = make<WorldBossRankingView>(std::move(ranking));
    mRankingView = view;
    view->show();
}

// The window is shown only in the hall, since only from there the player gets into the fight that he pays for.
bool WorldBossManager::canShowRealiveView() const {
    // The last condition keeps a further 9901 message from opening a second window over the one on
    // stage.
    return SceneSwitchSetManage::shared().currentScene() == kHallScene && mReviveDeadline > Clock::milliseconds() &&
           !(mReviveView && mReviveView->isOnStage());
}

void WorldBossManager::showRealiveView() {
    // Takes the first open boss in the order of the table. With none open it returns before other
    // popups are closed.
    const auto boss = std::ranges::find(mBosses, true, &WorldBossConfig::isOpen);
    if (boss == mBosses.end()) return;
    // Has to come before show(), or the new window would be dismissed with the others.
    PopViewManager::shared().dismissAllPopView();
    const auto view = make<WorldBossRealiveView>(*boss);
    mReviveView = view;
    view->show();
}

}  // namespace game
