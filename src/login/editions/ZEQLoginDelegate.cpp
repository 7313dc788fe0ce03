/*
 * Runs Zeq's login in two steps: first the question about maintenance, then the login itself.
 * doGameLogin merely sends the question; the reply reaches readMaintainState, which either shows a
 * notice or goes straight on to onMaintainEnd, and from there loginProtocol sends the account. The
 * last reply stays in mMaintenance, where onServerSelected and onMaintainEnd look at it.
 */
#include "login/editions/ZEQLoginDelegate.h"

#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "login/editions/EditionLoginViews.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

namespace {

// Remembers that the player has switched accounts. This happens in the game, where there is no login scene, so the
// keeper outlives the logout that follows.
class AccountSwitch : public Keeper<AccountSwitch> {
  public:
    static constexpr bool kOutlivesLogin = true;

    AccountSwitch() { observe<&AccountSwitch::hear>(ZeqPlatform::kAccountSwitched); }

    // Reads and clears the flag in one step, so that one switch starts one login.
    bool take() { return std::exchange(mHasHappened, false); }

  private:
    void hear() { mHasHappened = true; }

    bool mHasHappened = false;
};

}  // namespace

ZEQLoginDelegate::ZEQLoginDelegate() {
    gameLog.debug("ZEQLoginDelegate::ZEQLoginDelegate()");
    // Creates the keeper now, so that it is already listening when the player switches accounts in
    // the game.
    AccountSwitch::shared();
    on<&ZEQLoginDelegate::readMaintainState>(MaintainState::kReply);
    on<&ZEQLoginDelegate::readAccountChange>(3655);
    observe<&ZEQLoginDelegate::onBindingAccountEnd>(ZeqPlatform::kBindingEnded);
    observe<&ZEQLoginDelegate::onMaintainEnd>(MaintainNoticeView::kEnded);
}

void ZEQLoginDelegate::onEntered() {
    request(nullptr, slot<&ZEQLoginDelegate::doRequestForMaintainType>(this));
    SDKLoginDelegate::onEntered();
}

Ref<LoginView> ZEQLoginDelegate::createLoginView() {
    return make<ZeqSDKLoginView>(entering(), slot<&ZEQLoginDelegate::chooseServer>(this));
}

void ZEQLoginDelegate::onServerSelected() {
    // Under any status but 0 the login doesn't begin by itself.
    if (mMaintenance.status != 0) return;
    const bool isNew = ZeqPlatform::playerId().empty();
    // take() stands first so that the flag is cleared for a new player too. Behind isNew it would
    // be skipped and start another login later.
    if (AccountSwitch::shared().take() || isNew) onSDKEnterGame(kNoLoginKind);
}

void ZEQLoginDelegate::doGameLogin() {
    doRequestForMaintainType();
    LoadingPopView::hideLoading();
    await(nullptr);
}

void ZEQLoginDelegate::readMaintainState(PackageUnit& in) {
    LoadingPopView::hideLoading();
    mMaintenance.read(in);
    gameLog.debug("ZEQLoginDelegate::excuteLoginAndMaintain MaintainType = {:d}, Status = {}", mMaintenance.isOfServer,
                  mMaintenance.status);
    // When a notice is shown, the login goes on later, through the event kEnded that the notice
    // posts. Without a notice nobody posts it, so the same method is called directly.
    if (!mMaintenance.showNotice(mServers.selectedServerId(-1))) onMaintainEnd();
}

void ZEQLoginDelegate::onMaintainEnd() {
    // The reply to the question from onEntered, asked before a server was chosen, ends here
    // without a login.
    if (mMaintenance.isOfServer) request("TXT_LOGIN_TIPS_LOGIN", slot<&ZEQLoginDelegate::loginProtocol>(this));
}

void ZEQLoginDelegate::loginProtocol() const {
    const auto& channel = ChannelManager::shared();
    sendGameLogin(channel.loginParameter(kSdkUser), channel.loginParameter(kSdkPassword));
}

void ZEQLoginDelegate::readAccountChange() {
    LoadingPopView::hideLoading();
    // Here the last argument is "true" and the account is empty; the list of accounts in
    // ZeqSwitchAccountView passes "false".
    doNativeMethod(ZeqPlatform::kHelper, "receiveJNICallChangeAccount", "", "true");
}

void ZEQLoginDelegate::onBindingAccountEnd() {
    LoadingPopView::hideLoading();
}

}  // namespace game
