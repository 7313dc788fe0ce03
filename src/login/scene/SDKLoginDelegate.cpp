/*
 * Logs in through the publisher's screen and turns the outcome into the account for the game's own
 * login. Both ways in, the button and a stored kind of account, pass through onSDKEnterGame(),
 * which shows the loading popup and opens the screen. The kLoggedIn notice later leads to
 * sdkLoginEnd(), which refuses, stops quietly or requests the game login.
 */
#include "login/scene/SDKLoginDelegate.h"

#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/system/UserDefaults.h"
#include "login/scene/GeneralSDKLoginView.h"
#include "session/GameSession.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

namespace {

// In seconds: enough to type a name and a password. An answer that comes later still counts.
constexpr float kLongestSdkWait = 60;

}  // namespace

SDKLoginDelegate::SDKLoginDelegate() {
    observe<&SDKLoginDelegate::onNotiDeviceInfo>(ChannelManager::kDeviceInfo);
    observe<&SDKLoginDelegate::onSdkEnd>(ChannelManager::kLoggedIn);
    // Comes after the observers, so that an answer posted during the call is not missed.
    ChannelManager::shared().doCheckDeviceInfo();
}

Ref<LoginView> SDKLoginDelegate::createLoginView() {
    return make<GeneralSDKLoginView>(entering(), slot<&SDKLoginDelegate::chooseServer>(this));
}

Callback<MenuItem&> SDKLoginDelegate::entering() {
    return slot(this, [this] { onSDKEnterGame(kNoLoginKind); });
}

void SDKLoginDelegate::onNotiDeviceInfo(Object* info) {
    if (const auto* text = unbox<std::string>(info)) mDeviceInfo = *text;
}

void SDKLoginDelegate::readServerList(PackageUnit& in) {
    // The list has to be read first: onSDKEnterGame() goes on only when checkServerSelected()
    // agrees.
    DefaultLoginDelegate::readServerList(in);
    // Where a publisher has several kinds of account, a player who has not logged out gets in without a tap.
    const int kind = UserDefaults::shared().getInteger(GameSession::kAccountKind) - kFirstStoredKind;
    // A stored 10 or 11 gives kind 0 or 1 and enters at once; a stored 0 gives -10 and waits for a
    // tap.
    if (kind == 0 || kind == 1) onSDKEnterGame(kind);
}

void SDKLoginDelegate::onSDKEnterGame(int kind) {
    if (!checkGameLoginConditions()) return;
    LoadingPopView::showLoading(text("TXT_LOGIN_TIPS_LOGIN"), kLongestSdkWait, slot<&SDKLoginDelegate::refuse>(this));
    openSdkLogin(kind);
}

void SDKLoginDelegate::openSdkLogin(int) {
    ChannelManager::shared().doLoginAction();
}

void SDKLoginDelegate::sdkLoginEnd() {
    const int result = ChannelManager::shared().loginType();
    if (result == kNotLoggedIn) return refuse();
    LoadingPopView::hideLoading();
    if (result == kCancelled) return;
    // Fills mAccount before the request is made.
    onSdkLoginEnd();
    requestForGameLogin();
}

void SDKLoginDelegate::onSdkLoginEnd() {
    const auto& channel = ChannelManager::shared();
    mAccount = {.name = channel.loginParameter(kSdkUser), .password = channel.loginParameter(kSdkPassword)};
}

}  // namespace game
