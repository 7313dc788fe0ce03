/*
 * Logs players in for publishers that have several kinds of account. openSdkLogin hands the kind
 * to the platform, onSdkLoginEnd notes it when the SDK has finished, and doGameLogin then builds
 * the request that fits the kind from the channel's login parameters. The Pelodin delegate keeps
 * the kind in PelodinPlatformManager and in UserDefaults. The form delegate keeps it in
 * mLoginKind, where kNoLoginKind stands for a login by form.
 */
#include "login/editions/OwnFlowDelegates.h"

#include "core/ServerSwitches.h"
#include "core/platform/ChannelManager.h"
#include "engine/system/UserDefaults.h"
#include "login/editions/PelodinPlatformManager.h"
#include "session/GameSession.h"

namespace game {

Ref<LoginView> SDKLoginDelegatePelodin::createLoginView() {
    return make<PelodinSDKLoginView>(slot<&SDKLoginDelegatePelodin::onSDKEnterGame>(this),
                                     slot<&SDKLoginDelegatePelodin::chooseServer>(this));
}

void SDKLoginDelegatePelodin::openSdkLogin(int kind) {
    PelodinPlatformManager::doPelodinLogin(static_cast<PelodinLoginType>(kind));
}

// An unknown or missing kind leaves the former one in place. A known one is stored as an offset:
// yv as kFirstStoredKind + 0, lomaru as kFirstStoredKind + 1. Reordering PelodinLoginType would
// therefore change the meaning of values that devices already hold.
void SDKLoginDelegatePelodin::onSdkLoginEnd() {
    const std::string kind = ChannelManager::shared().loginParameter("platform_pelodin_logintype");
    if (kind != "Yv" && kind != "Lomaru") return;
    const PelodinLoginType type = kind == "Yv" ? PelodinLoginType::yv : PelodinLoginType::lomaru;
    PelodinPlatformManager::shared().loginType = type;
    UserDefaults::shared().setInteger(GameSession::kAccountKind, kFirstStoredKind + static_cast<int>(type));
    UserDefaults::shared().save();
}

void SDKLoginDelegatePelodin::doGameLogin() {
    const auto& channel = ChannelManager::shared();
    const std::string uid = channel.loginParameter(kSdkUser), accessToken = channel.loginParameter(kSdkPassword);
    if (PelodinPlatformManager::shared().loginType == PelodinLoginType::lomaru) {
        return sendGameLogin(uid, accessToken, beginLogin(3621, 2));
    }
    // For yv the token takes the user's place and the pf parameter the password's, so the uid is
    // written into the pack beforehand.
    sendGameLogin(accessToken, channel.loginParameter("platform_pelodin_pf"), beginLogin().writeString(uid));
}

std::string SDKLoginDelegatePelodin::getVersionUpdateURL() const {
    return ServerSwitches::getValueByKey("APK_UPDATE_URL_ADDRESS_PELODIN");
}

// The edition is kept by reference and must outlive the delegate.
FormAndSdkLoginDelegate::FormAndSdkLoginDelegate(const FormAndSdkEdition& edition) : mEdition(edition) {
    on<&FormAndSdkLoginDelegate::readFormsTrial>(kTrialResult);
}

Ref<LoginView> FormAndSdkLoginDelegate::createLoginView() {
    return make<FormAndSdkLoginView>(mEdition, formHandlers(), slot<&FormAndSdkLoginDelegate::onSDKEnterGame>(this));
}

void FormAndSdkLoginDelegate::enterGame(const Account& account) {
    // Clears what an earlier SDK login has left, or doGameLogin would send that account instead of
    // the form's.
    mLoginKind = kNoLoginKind;
    mAccount = account;
    if (!mEdition.checksForm || DefaultLoginDelegate::checkGameLoginConditions()) requestForGameLogin();
}

void FormAndSdkLoginDelegate::readFormsTrial(PackageUnit& in) {
    mLoginKind = kNoLoginKind;
    readTrial(in);
}

void FormAndSdkLoginDelegate::openSdkLogin(int kind) {
    const bool isOffered =
        kind == FormAndSdkEdition::kFacebook || (kind == FormAndSdkEdition::kGoogle && mEdition.offersGoogle);
    // The kind waits here until onSdkLoginEnd copies it to mLoginKind, so an SDK login that
    // doesn't finish leaves the current kind alone.
    mAskedKind = isOffered ? kind : kNoLoginKind;
    doNativeMethod(mEdition.helper, "loginWithType", std::to_string(kind));
}

void FormAndSdkLoginDelegate::doGameLogin() {
    if (mLoginKind == kNoLoginKind) return DefaultLoginDelegate::doGameLogin();
    const auto& channel = ChannelManager::shared();
    // openSdkLogin notes no kind but these two, so whatever isn't Google is Facebook here.
    sendGameLogin(
        channel.loginParameter(kSdkUser), channel.loginParameter(kSdkPassword),
        mLoginKind == FormAndSdkEdition::kGoogle ? beginLogin(1510, 3810) : beginLogin(1511, mEdition.facebookRequest));
}

// Both publishers, TR and PT, have the same address.
std::string FormAndSdkLoginDelegate::getVersionUpdateURL() const {
    return ServerSwitches::getValueByKey("APK_UPDATE_URL_ADDRESS_TR");
}

}  // namespace game
