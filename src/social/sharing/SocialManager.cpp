/*
 * Queues the shares that the server offers and runs them through the strategy one at a time. The
 * sid at the front stays there during the share, since the strategy looks up its item through
 * getCurrentSocialItem(). Results arrive as notifications, are handled a step later, and then the
 * next share starts.
 */
#include "social/sharing/SocialManager.h"

#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/Nodes.h"
#include "session/CommonManage.h"

namespace game {

namespace {

const Column<SocialItem> kShareColumns[] = {
    {"sid", &SocialItem::sid}, {"name", &SocialItem::name}, {"shareContent", &SocialItem::shareContent, text}};

}  // namespace

SocialManager::SocialManager()
    : Keeper("SOCIAL_SHARE_RECV_BUFF_IDENTIFY", {.posts = false}), mItems(loadTable("Share.bin", kShareColumns)) {
    on<&SocialManager::readOffer>(5064);
    observe<&SocialManager::onShareResult>(ChannelManager::kShareEnded);
}

bool SocialManager::isOpen() {
    return toInt(ServerSwitches::getValueByKey("socialSwitch")) == 1;
}

const SocialItem* SocialManager::getCurrentSocialItem() const {
    return mWaiting.empty() ? nullptr : mItems.find(mWaiting.front());
}

void SocialManager::onShareCommand(int sid) {
    if (isOpen()) {
        gameLog.debug("share {} waits", sid);
        mWaiting.push_back(sid);
    }
    // Runs even when sharing is closed and nothing was added: a share that was put off earlier
    // gets another try.
    invokeStrategy();
}

void SocialManager::onShareScreenshot() {
    if (Utils::saveScreenshotToFile("screenshot.jpg") && mStrategy->isFree()) mStrategy->share();
}

bool SocialManager::isReady() const {
    return CommonManage::shared().popupsAllowed;
}

void SocialManager::readOffer(PackageUnit& in) {
    const int sid = in.readSignedShort();
    gameLog.debug("CMD_RES_CAN_SHARE = {}, shareSid = {}", in.command, sid);
    if (sid != 0 && !in.isCut()) onShareCommand(sid);
}

// Of several reports in one frame only the last one counts, since a late "ended" would end the next share. But a
// success is never replaced, because the reward depends on it.
void SocialManager::onShareResult(Object* state) {
    const int* reported = unbox<int>(state);
    if (!reported || mReport == ShareState::posted) return;
    mReport = static_cast<ShareState>(*reported);
    scheduleOnce<&SocialManager::onResultHandler>();
}

void SocialManager::onResultHandler() {
    // The report is cleared before the strategy sees it, so the next one is accepted again, even
    // after a success.
    mStrategy->onShareResult(*std::exchange(mReport, std::nullopt));
    // Only after the strategy has handled the result, because reportShare() needs the front item.
    // A strategy that isn't free is still busy with it, for instance while the player edits the
    // text.
    if (mStrategy->isFree() && !mWaiting.empty()) mWaiting.pop_front();
    invokeStrategy();
}

void SocialManager::invokeStrategy() {
    if (!mWaiting.empty() && mStrategy->isFree()) mStrategy->share();
}

}  // namespace game
