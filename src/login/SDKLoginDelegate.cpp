#include "login/SDKLoginDelegate.h"

#include "core/ChannelManager.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/system/UserDefaults.h"
#include "login/GeneralSDKLoginView.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

namespace {

// Enough to type a name and a password. An answer that comes later still counts.
constexpr float kLongestSdkWait = 60;

// How the publisher's login has ended; all other kinds are successes.
constexpr int kNotLoggedIn = 51, kCancelled = 52;

}  // namespace

SDKLoginDelegate::SDKLoginDelegate() {
    observe<&SDKLoginDelegate::onNotiDeviceInfo>("EVENT_GAME_CHECK_DEVICEINFO");
    observe<&SDKLoginDelegate::onSdkEnd>("EVENT_GAME_ONLOGIN_SUCCESS");
    ChannelManager::shared().doCheckDeviceInfo();
}

Ref<LoginView> SDKLoginDelegate::createLoginView() {
    return make<GeneralSDKLoginView>(slot<&SDKLoginDelegate::onSDKEnterGame>(this),
                                     slot<&SDKLoginDelegate::chooseServer>(this));
}

void SDKLoginDelegate::onNotiDeviceInfo(Object* info) {
    if (const auto* text = unbox<std::string>(info)) mDeviceInfo = *text;
}

void SDKLoginDelegate::readServerList(PackageUnit& in) {
    DefaultLoginDelegate::readServerList(in);
    // Publishers with several kinds of account remember the player's kind until he logs out.
    const int kind = UserDefaults::shared().getInteger("PelodinLoginType");
    if (kind == 10 || kind == 11) onSDKEnterGame();
}

void SDKLoginDelegate::onSDKEnterGame() {
    if (!checkGameLoginConditions()) return;
    LoadingPopView::showLoading(text("TXT_LOGIN_TIPS_LOGIN"), kLongestSdkWait, slot<&SDKLoginDelegate::refuse>(this));
    ChannelManager::shared().doLoginAction();
}

void SDKLoginDelegate::sdkLoginEnd() {
    const int result = ChannelManager::shared().loginType();
    if (result == kNotLoggedIn) return refuse();
    LoadingPopView::hideLoading();
    if (result != kCancelled) requestForGameLogin();
}

void SDKLoginDelegateZoriRiza::doGameLogin() {
    const auto& channel = ChannelManager::shared();
    sendGameLogin(channel.loginParameter("serverName"), channel.loginParameter("password"));
}

std::string SDKLoginDelegateZoriRiza::getVersionUpdateURL() const {
    return ServerSwitches::getValueByKey("APK_UPDATE_URL_ADDRESS_ZORIRIZA");
}

}  // namespace game
