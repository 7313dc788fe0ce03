/*
 * Tells the player his minutes and quits the game at the limit. fetchTime() sends the request;
 * CommonManage hands the answer to readPlayTime(), which passes the minutes to showNotice(), and
 * this may schedule forceOffline(). The button and its explanation stand apart from that path.
 * They are found by their tags on the running scene, so no pointer to them is kept here.
 */
#include "session/QeliReviewVersionManager.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Stage.h"
#include "session/CommonManage.h"
#include "session/GameSession.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

constexpr int kLimitButtonTag = 962, kLimitNoticeTag = 963;
constexpr int kAboveEverything = 99999;

// Looked up anew on each call, so a scene change leaves no stale pointer. Null when there is no
// scene or no notice on it.
AlertView* shownLimitNotice() {
    const Scene* scene = Stage::shared().scene();
    return scene ? scene->childWithTag<AlertView>(kLimitNoticeTag) : nullptr;
}

bool isHintOnScreen() {
    return std::ranges::any_of(PopViewManager::shared().shownPopups(),
                               [](const auto& popup) { return dynamic_cast<PopHintBaseView*>(popup.get()); });
}

}  // namespace

QeliReviewVersionManager::QeliReviewVersionManager() {
    CommonManage::shared().handOver(5221, slot<&QeliReviewVersionManager::readPlayTime>(this));
}

void QeliReviewVersionManager::showButton() {
    Scene* scene = Stage::shared().scene();
    if (!scene || scene->childWithTag<CCButtonEx>(kLimitButtonTag)) return;
    const auto [width, height] = Stage::size();
    // The anchor puts the button's right edge on the screen's right edge. Its order of 99999 lies
    // above the guide's layer, which has 9999.
    scene->add(
        makeFrom<CCButtonEx>("", "btn_onlinelimit_notice.png", -kAboveEverything,
                             slot<&QeliReviewVersionManager::onBtnClick>(this)),
        {.at = {width, height / 2 + 50}, .anchor = {1, 0.5f}, .order = kAboveEverything, .tag = kLimitButtonTag});
}

void QeliReviewVersionManager::onBtnClick() {
    if (shownLimitNotice()) return;
    // The tag is what lets the check above and shutdownNotice() find this alert again.
    AlertView::show({.message = text("TXT_CHAT_LIMIT_12"), .closable = false})->setTag(kLimitNoticeTag);
}

void QeliReviewVersionManager::shutdownNotice() {
    if (AlertView* notice = shownLimitNotice()) notice->dismiss();
}

void QeliReviewVersionManager::fetchTime() {
    // Calls itself again after the delay until no hint is shown, and only then sends the request.
    if (isHintOnScreen()) return scheduleOnce<&QeliReviewVersionManager::fetchTime>(5);
    SendablePack(5000, 5222).send();
}

void QeliReviewVersionManager::readPlayTime(PackageUnit& in) {
    const int minutes = in.readInt();
    // A cut pack is dropped, whatever number was read from it.
    if (!in.isCut()) showNotice(minutes);
}

void QeliReviewVersionManager::showNotice(int minutes) {
    PopHintBaseView::showMessage(fill(text("TXT_CHAT_CONTINUOUS_GAME"), {{"%d", minutes}}));
    const int limit = toInt(ServerSwitches::getValueByKey("QELI_REVIEW_VERSION_MINUTES_LIMIT"));
    // A limit of 0 or less turns the logout off. With a limit of 180, 179 minutes only show the
    // hint and 180 start the logout. A further answer during the delay doesn't schedule a second
    // one.
    if (limit <= 0 || minutes < limit || isScheduled<&QeliReviewVersionManager::forceOffline>()) return;
    // Quitting at once would take the hint away before it could be read.
    scheduleOnce<&QeliReviewVersionManager::forceOffline>(2);
}

void QeliReviewVersionManager::forceOffline() {
    GameSession::shared().quitGame();
}

}  // namespace game
