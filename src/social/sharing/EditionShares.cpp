/*
 * Adapts sharing to two other editions. One only adds log lines to the usual strategy. The other
 * goes from the platform list to the text editor and on to the platform's own call, and each way
 * out passes through giveUp(), which makes the strategy free again.
 */
#include "social/sharing/EditionShares.h"

#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "login/editions/PelodinPlatformManager.h"
#include "social/sharing/SocialManager.h"

namespace game {

namespace {

constexpr ShareState kShareRefused{0}, kShareGivenUp{2};

}  // namespace

void BrolkShareStrategy::share() {
    gameLog.debug("[Social] Share Called");
    if (mPlatform != SocialPlatformItem::kNone) gameLog.debug("[Social] Share with plantform : {}", mPlatform);
    SocialShareStrategy::share();
}

void PelodinShareStrategy::onSocialListResult(int id) {
    if (id == SocialPlatformItem::kNone) return giveUp();
    mPlatform = id;
    showContent();
}

void PelodinShareStrategy::onSocialContentResult(bool isConfirmed, const std::string&) {
    constexpr int kLomaru = 1;
    constexpr float kTimeoutPeriod = 300;
    if (!isConfirmed || mPlatform != kLomaru) return giveUp();
    // Should no result ever come, this frees the strategy, so that later shares aren't blocked for
    // good. An earlier result cancels it through giveUp().
    scheduleOnce<&PelodinShareStrategy::giveUp>(kTimeoutPeriod);
    const SocialItem* current = SocialManager::shared().getCurrentSocialItem();
    // Without a current item, as for a screenshot, name and text are empty.
    const SocialItem item = current ? *current : SocialItem();
    PelodinPlatformManager::shareMessageToPlatform(PelodinShareTarget::jt, item.name, item.shareContent);
}

void PelodinShareStrategy::onShareResult(ShareState state) {
    giveUp();
    // State 2 sends nothing to the server, 0 reports a failure, and any other, such as 1, a
    // success.
    if (state != kShareGivenUp) reportShare(state != kShareRefused);
}

void PelodinShareStrategy::giveUp() {
    mIsFree = true;
    unschedule<&PelodinShareStrategy::giveUp>();
}

PelodinShareView::PelodinShareView(std::string_view suggestion)
    : SocialContentView(suggestion, makeFrom<Sprite>("UI/Pelodin", "btn_share_to_jt.png")) {
    static constexpr int kShare = 2, kBack = 3;
    // Replaces the handler set by SocialContentView, so closing this view posts no kAnswered.
    onWillDismiss = slot(this, [this] { gameLog.debug("sceneId = {}", isConfirmed() ? kShare : kBack); });
}

}  // namespace game
