/*
 * Runs one download from the network check to the change of scene. askForNetwork() is the entry,
 * also after a failure. The answer leads to start(), at once or after a question to the player,
 * and from there the manager's reports drive the view. mWait lets through only the channel reports
 * that the scene is waiting for. At the start the channel's logo action comes before the next
 * scene; in mid-game the scene changes without it.
 */
#include "session/updates/ResourceUpdateCtrl.h"

#include "core/Texts.h"
#include "core/network/NetWork.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Notifications.h"
#include "session/CommonManage.h"

namespace game {

namespace {

constexpr std::int64_t kSpeedInterval = 1000;

}  // namespace

ResourceUpdateCtrl::ResourceUpdateCtrl(const SceneOrder& order)
    : mIsAtStartUp(order.isAtStartUp), mNextScene(order.returnTo), mView(add(make<ResourceUpdateView>())) {
    // At the start nobody has logged in yet. A logout has only closed the question to the player, so it is asked again.
    if (mIsAtStartUp) observe<&ResourceUpdateCtrl::askForNetwork>(AutoQuitScene::kQuits);
    observe<&ResourceUpdateCtrl::onNetworkChecked>(ChannelManager::kNetworkChecked);
    observe<&ResourceUpdateCtrl::onLogoActionSuccess>(ChannelManager::kLogoDone);
}

// A run that is under way is stopped first, so its reports cannot mix with the new check. Files
// already recorded are not fetched again.
void ResourceUpdateCtrl::askForNetwork() {
    ResourceUpdateManager::shared().stop();
    mWait = Wait::networkCheck;
    ChannelManager::shared().doCheckNetwork();
}

void ResourceUpdateCtrl::onNetworkChecked(Object* kind) {
    // The Java part also reports changes of the network that nobody has asked for.
    if (mWait != Wait::networkCheck) return;
    // Cleared at once, or a later unasked report would start a second run.
    mWait = Wait::nothing;
    const int* network = unbox<int>(kind);
    if (network && *network == ChannelManager::kWirelessLan) return start();
    if (network && *network == ChannelManager::kNoNetwork) {
        return AlertView::tell(text("TXT_CHAT_WARN_NETWORK_ERROR"), slot<&ResourceUpdateCtrl::askForNetwork>(this));
    }
    // Any other network, and a report without a number, needs the player's consent before the
    // download.
    AlertView::show({.message = text("TXT_MENU_WLAN_XIAZAI"), .cancellable = true},
                    slot(this, [this](AlertView::Answer answer) { answer == AlertView::ok ? start() : giveUp(); }));
}

// updateResources() counts the files before it returns, so their progress can be shown right away.
// With nothing to fetch, its report of completion even comes before that.
void ResourceUpdateCtrl::start() {
    auto& updates = ResourceUpdateManager::shared();
    updates.updateResources(mIsAtStartUp ? ResourceUpdateManager::kAtStartUp : ResourceUpdateManager::kOnDemand,
                            slot<&ResourceUpdateCtrl::onUpdate>(this));
    mView.showProgress(updates.progress());
    mSpeedTime = Clock::milliseconds();
    // Files from earlier runs are part of the starting value, so they do not count towards the
    // speed.
    mSpeedBytes = updates.progress().present;
}

void ResourceUpdateCtrl::onUpdate(ResourceUpdateManager::Event event) {
    switch (event) {
        case ResourceUpdateManager::Event::itemCompleted:
            mView.showProgress(ResourceUpdateManager::shared().progress());
            return measureSpeed();
        case ResourceUpdateManager::Event::priorityCompleted:
            return onPriorityCompleted();
        case ResourceUpdateManager::Event::priorityFailed:
            AlertView::show({.message = text("TXT_LOGIN_ANZHUO_TISHI5")}, slot(this, [this](AlertView::Answer answer) {
                                answer == AlertView::ok ? askForNetwork() : giveUp();
                            }));
    }
}

// Called when a file is complete, so during one long file the figure stands still. 512,000 bytes
// in 2,000 ms give 256,000 a second. Before the interval is over the old starting point stays, and
// small files add up.
void ResourceUpdateCtrl::measureSpeed() {
    const std::int64_t now = Clock::milliseconds(), present = ResourceUpdateManager::shared().progress().present;
    const std::int64_t passed = now - mSpeedTime;
    if (passed < kSpeedInterval) return;
    mView.showSpeed(1000 * static_cast<double>(present - mSpeedBytes) / static_cast<double>(passed));
    mSpeedTime = now;
    mSpeedBytes = present;
}

void ResourceUpdateCtrl::onPriorityCompleted() {
    if (!mIsAtStartUp) return returnToGame();
    // Set before the call, so that a report during doLogoAction() is accepted.
    mWait = Wait::channel;
    ChannelManager::shared().doLogoAction();
}

void ResourceUpdateCtrl::onLogoActionSuccess() {
    // The change of scene is scheduled, as this can run inside start(), which still uses the view
    // afterwards.
    if (mWait == Wait::channel) scheduleOnce<&ResourceUpdateCtrl::showNextScene>();
}

void ResourceUpdateCtrl::giveUp() {
    // Without the files that are fetched at the start nobody can play.
    mIsAtStartUp ? askForNetwork() : returnToGame();
}

void ResourceUpdateCtrl::returnToGame() {
    // When the link has been lost, the alert that says so leads to the login.
    if (NetWork::shared().isConnected()) scheduleOnce<&ResourceUpdateCtrl::showNextScene>();
}

void ResourceUpdateCtrl::showNextScene() {
    SceneSwitchSetManage::shared().switchScene(mNextScene);
}

// Popups are held back from here until onLeave(), which has to set the flag again.
void ResourceUpdateCtrl::onEntered() {
    CommonManage::shared().popupsAllowed = false;
    askForNetwork();
}

void ResourceUpdateCtrl::onLeave() {
    CommonManage::shared().popupsAllowed = true;
    // A file that arrives after this belongs to an old run and is not reported to the scene that
    // has been left.
    ResourceUpdateManager::shared().stop();
}

}  // namespace game
