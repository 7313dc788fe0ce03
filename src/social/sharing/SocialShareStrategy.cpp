/*
 * Holds the steps common to all strategies and the usual way of sharing. share() finds a platform,
 * asks the Java side to begin, opens the text editor once that is ready, and hands over the edited
 * text. mIsFree is false from share() until the attempt ends; SocialManager starts nothing new
 * before that, so every path that ends a share must set it back.
 */
#include "social/sharing/SocialShareStrategy.h"

#include "core/GameData.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/platform/JavaCalls.h"
#include "session/GameSession.h"
#include "social/sharing/ShareViews.h"
#include "social/sharing/SocialManager.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr std::string_view kPlatformKey = "social_key_platform", kShareRequest = "receiveJNICallSocialRequest";

const Column<SocialPlatformItem> kPlatformColumns[] = {{"id", &SocialPlatformItem::id},
                                                       {"icon", &SocialPlatformItem::icon}};

}  // namespace

GeneralShareStrategy::GeneralShareStrategy(std::string_view platformTable)
    : mPlatforms(loadRows(platformTable, kPlatformColumns)) {
    // The views know nothing of the strategy; their answers come back as notifications and go to
    // the virtual on...Result() methods.
    observe<&GeneralShareStrategy::onPlatformSelected>(SocialListView::kAnswered);
    observe<&GeneralShareStrategy::onShareComfirmed>(SocialContentView::kAnswered);
}

void GeneralShareStrategy::share() {
    mIsFree = false;
    make<SocialListView>(mPlatforms)->show();
}

void GeneralShareStrategy::onPlatformSelected(Object* id) {
    if (const int* chosen = unbox<int>(id)) onSocialListResult(*chosen);
}

void GeneralShareStrategy::showContent() {
    const SocialItem* item = SocialManager::shared().getCurrentSocialItem();
    make<SocialContentView>(item ? item->shareContent : "")->show();
}

void GeneralShareStrategy::onShareComfirmed(Object* answer) {
    if (const SCVData* edited = unbox<SCVData>(answer)) onSocialContentResult(edited->isConfirmed, edited->text);
}

void GeneralShareStrategy::reportShare(bool isPosted) const {
    // Without a current item, as for a screenshot, there is nothing to reward and nothing is sent.
    if (const SocialItem* item = SocialManager::shared().getCurrentSocialItem()) {
        SendablePack(5000, 5058).writeShort(item->sid).writeByte(mPlatform).writeByte(isPosted).send();
    }
}

SocialShareStrategy::SocialShareStrategy() : GeneralShareStrategy("SocialList_fb.bin") {
    // A platform chosen in an earlier run is used again, so share() can skip the list.
    mPlatform = toInt(Utils::getGameData(kPlatformKey));
    observe<&SocialShareStrategy::onPlayerChanged>(GameSession::kOtherPlayer);
}

void SocialShareStrategy::share() {
    if (mPlatform == SocialPlatformItem::kNone) return GeneralShareStrategy::share();
    mIsFree = false;
    onSocialListResult(mPlatform);
}

void SocialShareStrategy::onSocialListResult(int id) {
    gameLog.debug("sharing on platform {}", id);
    // The player closed the list. The share stays at the front of the manager's queue, because
    // only a reported result removes it.
    if (id == SocialPlatformItem::kNone) {
        mIsFree = true;
        return;
    }
    // Stored before the platform has answered, so the choice is kept even if this share fails.
    remember(id);
    doNativeMethod(kChannelClass, kShareRequest, std::to_string(id));
}

void SocialShareStrategy::onShareResult(ShareState state) {
    gameLog.debug("the share is in state {}", static_cast<int>(state));
    // The cases that break end the share and free the strategy. readyForText returns early, since
    // the share goes on in the text editor, and unknown states leave everything as it is. Only a
    // success is reported to the server.
    switch (state) {
        case ShareState::readyForText:
            return scheduleOnce<&SocialShareStrategy::showContent>();
        case ShareState::posted:
            reportShare(true);
            break;
        case ShareState::appMissing:
            PopHintBaseView::showMessage(text("TXT_VIP_NEED_INSTALL_FBAPP"));
            break;
        case ShareState::notBegun:
        case ShareState::notPosted:
        case ShareState::failed:
            break;
        default:
            return;
    }
    mIsFree = true;
}

void SocialShareStrategy::onSocialContentResult(bool isConfirmed, const std::string& edited) {
    // The strategy stays busy here until onShareResult() brings the outcome; without a
    // confirmation it is free at once.
    if (isConfirmed) return doNativeMethod(kChannelClass, "receiveJNICallSocialPostMessage", edited);
    mIsFree = true;
}

// Another player must not post through the platform that the previous one chose, so the stored
// choice is reset and share() shows the list again.
void SocialShareStrategy::onPlayerChanged() {
    remember(SocialPlatformItem::kNone);
    doNativeMethod(kChannelClass, kShareRequest, std::string_view());
}

void SocialShareStrategy::remember(int platform) {
    mPlatform = platform;
    Utils::savaGameData(kPlatformKey, std::to_string(platform));
}

}  // namespace game
