/*
 * Keeps a level's awards on offer until the player claims them, and opens windows that have to
 * wait for a suitable moment. Package 9018 fills mOffer and starts a timer that shows the award
 * window; the claim calls endOffer, which clears the offer and stops that timer. A second timer,
 * which always runs, opens the account dialog once its flag is set and looks for a guild war
 * record in the queue.
 */
#include "activities/tasks/UpgradeAwardManager.h"

#include <algorithm>
#include <utility>

#include "activities/tasks/UpgradeAwards.h"
#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "guild/war/RecordPlayer.h"
#include "guild/war/UnionWarRecordView.h"
#include "guild/war/UnionWarRoom.h"
#include "login/account/ChangeUserPwdView.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/guide/GuideManage.h"
#include "social/sharing/SocialManager.h"

namespace game {

namespace {

// A fight, or the start of one, would close the record before the player has read it. In lobbies it is shown even
// though popups are not allowed there.
bool canShowGuildWarRecord() {
    if (ownPlayer().isOnRewardScreen || GameRoom::shared().isRoomSceneOpen) return false;
    const int scene = SceneSwitchSetManage::shared().currentScene();
    return CommonManage::shared().popupsAllowed || (scene != kFightScene && scene != kRoomScene);
}

// Only looks at the unit at first, so a record that cannot be shown yet stays in its queue for the
// next tick. Once taken out it is gone: a cut one is dropped without a window.
void showGuildWarRecord() {
    auto unit = NetWork::shared().getUnitForBuf(UnionWarRoom::kQueue);
    if (!unit || unit->command != UnionWarRoom::kOwnRecord || !canShowGuildWarRecord()) return;
    NetWork::shared().deleteUnitForBuf(UnionWarRoom::kQueue);
    const RecordPlayer record = RecordPlayer::readOwn(*unit);
    if (!unit->isCut()) make<UnionWarRecordView>(record)->show();
}

}  // namespace

UpgradeAwardManager::UpgradeAwardManager() : Keeper("levelRewardRecvBuffer", Polling{.posts = false}) {
    on<&UpgradeAwardManager::readOffer>(9018);
    schedule<&UpgradeAwardManager::netWorkCommunication>(0.2f);
    observe<&UpgradeAwardManager::parseNotification>(CommonManage::kQueue);
}

// ---- awards for a level

bool UpgradeAwardManager::isReady() const {
    return !mOffer && CommonManage::shared().popupsAllowed;
}

// The first count decides the kind of offer. With 3, three awards follow and no number to choose
// is read. With 0, 4, four awards and 2, the player picks two of the four.
void UpgradeAwardManager::readOffer(PackageUnit& in) {
    const auto readAward = [](PackageUnit& unit) { return unit.readSignedShort(); };
    LevelUpOffer offer{.level = in.readSignedShort(), .sid = in.readSignedShort()};
    const int given = in.readByte();
    offer.awards = readList(in, given > 0 ? given : in.readByte(), readAward);
    // Without this cap, a number above the size of the list could never be reached by choosing,
    // and the window could not be claimed.
    if (given == 0) offer.selectCount = std::min(in.readByte(), static_cast<int>(offer.awards.size()));
    if (in.isCut()) return;
    SocialManager::shared().levelUpShareSid = in.readSignedShort();
    mOffer = std::move(offer);
    schedule<&UpgradeAwardManager::showAwardsView>(0.5f);
}

// The timer keeps calling this until the claim. It runs only while mOffer is set, and the window
// gets its own copy, so endOffer may clear the offer while the window still exists.
void UpgradeAwardManager::showAwardsView() {
    if (!CommonManage::shared().popupsAllowed || (mView && mView->isOnStage())) return;
    const auto view = make<UpgradeAwards>(*mOffer, slot<&UpgradeAwardManager::endOffer>(this));
    mView = view;
    view->show();
}

void UpgradeAwardManager::endOffer() {
    mOffer.reset();
    unschedule<&UpgradeAwardManager::showAwardsView>();
}

// ---- the account, and the guild war

void UpgradeAwardManager::parseNotification() {
    // A notice that comes during the guide is dropped, not put off.
    if (CommonManage::shared().lastCommand() == CommonManage::kAccountWanted && !GuideManage::shared().isGUide())
        mAccountDialogPending = true;
}

void UpgradeAwardManager::netWorkCommunication() {
    // The order of the two conditions matters: the flag is cleared only when popups are allowed,
    // so the dialog is not lost while it waits.
    if (CommonManage::shared().popupsAllowed && std::exchange(mAccountDialogPending, false))
        make<ChangeUserPwdView>(ChangeUserPwdView::Mode::account)->show();
    showGuildWarRecord();
}

}  // namespace game
