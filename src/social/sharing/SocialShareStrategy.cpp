#include "social/sharing/SocialShareStrategy.h"

#include "core/GameData.h"
#include "core/JavaCalls.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "social/sharing/ShareViews.h"
#include "social/sharing/SocialManager.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr std::string_view kPlatformKey = "social_key_platform", kShareRequest = "receiveJNICallSocialRequest";

const Column<SocialPlatformItem> kPlatformColumns[] = {{"id", &SocialPlatformItem::id},
                                                       {"icon", &SocialPlatformItem::icon}};

}  // namespace

SocialShareStrategy::SocialShareStrategy()
    : mPlatforms(loadRows("SocialList_fb.bin", kPlatformColumns)), mPlatform(toInt(Utils::getGameData(kPlatformKey))) {
    observe<&SocialShareStrategy::onPlatformSelected>(SocialListView::kAnswered);
    observe<&SocialShareStrategy::onShareComfirmed>(SocialContentView::kAnswered);
    observe<&SocialShareStrategy::onPlayerChanged>("not_social_player_change");
}

void SocialShareStrategy::share() {
    mIsFree = false;
    if (mPlatform != SocialPlatformItem::kNone) return onSocialListResult(mPlatform);
    make<SocialListView>(mPlatforms)->show();
}

void SocialShareStrategy::onPlatformSelected(Object* id) {
    if (const int* chosen = unbox<int>(id)) onSocialListResult(*chosen);
}

void SocialShareStrategy::onSocialListResult(int id) {
    gameLog.debug("sharing on platform {}", id);
    if (id == SocialPlatformItem::kNone) {
        mIsFree = true;
        return;
    }
    remember(id);
    doNativeMethod(kChannelClass, kShareRequest, std::to_string(id));
}

void SocialShareStrategy::onShareResult(ShareState state) {
    gameLog.debug("the share is in state {}", static_cast<int>(state));
    switch (state) {
        case ShareState::readyForText:
            return scheduleOnce<&SocialShareStrategy::scheduleToShowContent>();
        case ShareState::posted:
            if (const SocialItem* item = SocialManager::shared().getCurrentSocialItem()) {
                SendablePack(5000, 5058).writeShort(item->sid).writeByte(mPlatform).writeByte(1).send();
            }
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

void SocialShareStrategy::scheduleToShowContent() {
    const SocialItem* item = SocialManager::shared().getCurrentSocialItem();
    make<SocialContentView>(item ? item->shareContent : "")->show();
}

void SocialShareStrategy::onShareComfirmed(Object* answer) {
    const SCVData* edited = unbox<SCVData>(answer);
    if (!edited) return;
    if (edited->isConfirmed) return doNativeMethod(kChannelClass, "receiveJNICallSocialPostMessage", edited->text);
    mIsFree = true;
}

void SocialShareStrategy::onPlayerChanged() {
    remember(SocialPlatformItem::kNone);
    doNativeMethod(kChannelClass, kShareRequest, std::string_view());
}

void SocialShareStrategy::remember(int platform) {
    mPlatform = platform;
    Utils::savaGameData(kPlatformKey, std::to_string(platform));
}

}  // namespace game
