/*
 * Leads the player from the question about maintenance to the game server. The answers of the
 * server arrive in the handlers that the constructor registers, and each handler starts the next
 * step. What the center server names is kept in mReceived, and saveLogin stores the account and
 * the server once they are accepted. Registration and the list of servers appear as frames that
 * hide the buttons of the view for as long as they are open.
 */
#include "login/editions/LoginControl.h"

#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "login/editions/EditionLoginViews.h"
#include "session/CommonManage.h"
#include "session/GameSession.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr PopupKind kLoginFrame{.dimmed = false};

}  // namespace

LoginControl::LoginControl(Layout layout) : mLayout(layout) {
    mAccount = loadAccount();
    on<&LoginControl::readLoginResult>(kLoginResult);
    on<&LoginControl::readTrialResult>(kTrialResult);
    on<&LoginControl::switchToScene>(kEntry);
    on<&LoginControl::readMaintainState>(MaintainState::kReply);
    on<&LoginControl::readRecoveryResult>(kRecoveryResult);
    // These two events come from MaintainNoticeView: the end of its countdown fetches the server
    // list anew, and the player's wish to go on continues the login.
    observe<&LoginControl::requestForServerList>(MaintainNoticeView::kTimeIsUp);
    observe<&LoginControl::onMaintainEnd>(MaintainNoticeView::kEnded);
    observe<&LoginControl::versionUpdate>("event_request_updateVersion");
}

void LoginControl::onEntered() {
    requestForMaintainType();
    SDKLoginDelegate::onEntered();
    mView->removeForumButton();
}

Ref<LoginView> LoginControl::createLoginView() {
    if (mLayout == Layout::startButton) return SDKLoginDelegate::createLoginView();
    if (mLayout == Layout::startAndContact)
        return make<ZeqSDKLoginView>(entering(), slot<&LoginControl::chooseServer>(this));
    return make<DefaultLoginView>(formHandlers(), LoginForm{.fieldGround = "bg_ellipse_4.png"});
}

std::string LoginControl::getVersionUpdateURL() const {
    return ServerSwitches::getValueByKey("APK_UPDATE_URL_ADDRESS_ZORIRIZA");
}

void LoginControl::versionUpdate() const {
    ChannelManager::shared().doShowURL(getVersionUpdateURL());
}

// ---- the frames

void LoginControl::showFrame(const Ref<PopViewBase>& frame) {
    mView->controls().setVisible(false);
    // Set before the frame is shown, so that no way of closing it can leave the buttons hidden.
    frame->onWillDismiss = slot(this, [this] { mView->controls().setVisible(true); });
    frame->show();
}

void LoginControl::openRegistration() {
    constexpr int kLongestPassword = 12;
    const auto frame = make<RegisterView>(slot<&LoginControl::registerAccount>(this), kLongestPassword, kLoginFrame);
    showFrame(frame);
    mRegistration = frame;
}

void LoginControl::chooseServer() {
    // Marks the next list as asked for by the player. Lists that arrive for another reason update
    // the servers without opening a frame.
    mShowsNextList = true;
    requestForServerList();
}

void LoginControl::readServerList(PackageUnit& in) {
    DefaultLoginDelegate::readServerList(in);
    // The flag is cleared before the test for an empty list. Otherwise it would survive an empty
    // answer, and a later list would open a frame that nobody asked for.
    if (!std::exchange(mShowsNextList, false) || mServers.servers().empty()) return;
    const auto frame = make<ServerListView>(slot<&LoginControl::selectServer>(this), kLoginFrame);
    frame->serverListResult(mServers.servers(), ServersManager::lastServerId());
    showFrame(frame);
}

// ---- the login

void LoginControl::onServerSelected() {
    if (isAutoLogin()) onSDKEnterGame(kNoLoginKind);
}

void LoginControl::enterGame(const Account& account) {
    mAccount = account;
    // The class is named in the call, so an override of this check in a class between or below is
    // passed over.
    if (DefaultLoginDelegate::checkGameLoginConditions()) requestForGameLogin();
}

void LoginControl::sdkLoginEnd() {
    constexpr int kLoggedIn = 50;
    const int result = ChannelManager::shared().loginType();
    // Three outcomes: kNotLoggedIn is refused, any other number but kLoggedIn merely ends the
    // waiting, and kLoggedIn goes on to loginSdkUser after a short delay.
    if (result == kNotLoggedIn) return refuse();
    if (result != kLoggedIn) return LoadingPopView::hideLoading();
    onSdkLoginEnd();
    scheduleOnce<&LoginControl::loginSdkUser>(0.3f);
}

void LoginControl::loginSdkUser() {
    LoadingPopView::hideLoading();
    // The publisher's login can end before a server is chosen. The request needs one, so the
    // player is sent to the list instead.
    if (mServers.selectedServer()) return requestForGameLogin();
    AlertView::tell(text("TXT_LOGIN_SERVERLIST_CHOOSE"), slot<&LoginControl::chooseServer>(this));
}

void LoginControl::requestForMaintainType() {
    request(nullptr, slot(this, [this] { MaintainState::request(mServers.selectedServerId(-1)); }));
}

void LoginControl::readMaintainState(PackageUnit& in) {
    mMaintenance.read(in);
    // Without a notice the login goes on at once. With one it waits until the notice posts kEnded,
    // which calls onMaintainEnd through the observer.
    if (!mMaintenance.showNotice(mServers.selectedServerId(-1))) onMaintainEnd();
}

void LoginControl::onMaintainEnd() {
    // Where there is no server list yet, the player goes on waiting for it.
    if (mMaintenance.isOfServer || !mServers.servers().empty()) LoadingPopView::hideLoading();
    // An answer about a chosen server belongs to a login under way, which continues here. A
    // general answer, as after entering the scene, starts no login.
    if (mMaintenance.isOfServer) onSdkEnd();
}

void LoginControl::readGameServer(PackageUnit& in) {
    // Initializers in braces are evaluated from left to right, so the id is read before the name.
    // As arguments of an ordinary call the two reads could change places.
    mReceived.server = {.id = in.readByte(), .name = in.readString()};
    mReceived.address = in.readString();
}

void LoginControl::readLoginResult(PackageUnit& in) {
    const int result = in.readByte();
    // For 0 the reason follows in the same pack. For numbers other than 0 and 1 this pack is read
    // no further.
    if (result == 0) return readRefusal(in);
    if (result != 1) return awaitReason();
    mReceived.account = in.readInt();
    readGameServer(in);
    // If the move fails, nothing is stored and the earlier login remains.
    if (!moveToGameServer()) return;
    // Must come before the post below, because saveLogin is what sets mIsOtherPlayer.
    saveLogin();
    CommonManage::shared().setServerId(mReceived.server.id);
    // Posted only now, because moveToGameServer has just loaded the keepers that listen to it.
    if (std::exchange(mIsOtherPlayer, false)) post(GameSession::kOtherPlayer);
}

void LoginControl::readTrialResult(PackageUnit& in) {
    if (in.readByte() != 1) return awaitReason();
    mReceived.account = in.readInt();
    const Account trial{.name = in.readString(), .password = in.readString()};
    readGameServer(in);
    // Checked before mAccount and the view change, so a pack that ends too early cannot leave half
    // a trial account in them.
    if (in.isCut()) return refuse();
    mAccount = trial;
    mView->setUserInfo(mAccount);
    // Does not call selectServer, which may open the publisher's screen.
    mServers.setSelectServer(mReceived.server);
    mView->setServer(mReceived.server.name);
    // Needs the server selected above, since saveLogin does nothing without one.
    saveLogin();
    requestForGameLogin();
}

void LoginControl::readRecoveryResult(PackageUnit& in) {
    // From this edition's server only 1 means success. The base class takes any number but 0 for it.
    if (in.readByte() > 1) {
        LoadingPopView::hideLoading();
        return AlertView::tell(text("TXT_LOGIN_PROMPT_REQUEST_PWD_FAILED"));
    }
    // The result byte has been consumed by the test above, and readPasswordAnswer expects to read
    // it itself.
    in.rewind();
    readPasswordAnswer(in);
}

void LoginControl::saveLogin() {
    if (!mServers.selectedServer()) return;
    Account stored = loadAccount();
    // Collected with |= because a trial is saved twice. If "A" is stored and the trial is "B", the
    // first save sets the flag and stores "B". The save after the login compares "B" with "B", and
    // a plain assignment would lose the change before kOtherPlayer is posted.
    mIsOtherPlayer |= stored.name != mAccount.name;
    // An empty name or password leaves the stored one as it is.
    if (!mAccount.name.empty()) stored.name = mAccount.name;
    if (!mAccount.password.empty()) stored.password = mAccount.password;
    saveAccount(stored);
    mServers.saveServerDataToNative();
}

// ---- the accounts of the publisher Zeq

void LoginControl::sdkLoginSuccessZEQ() {
    LoadingPopView::hideLoading();
    scheduleOnce<&LoginControl::requestForMaintainType>();
    gameLog.debug("---sdkLoginSuccessZEQ---");
}

void LoginControl::onZEQAccountLoginCompleted(Object* result) {
    if (const int* code = unbox<int>(result); code && *code != 0) return;
    LoadingPopView::hideLoading();
    PopHintBaseView::showMessage(ZeqPlatform::kSwitchFailedHint);
}

void LoginControl::initZeqData() {
    // Takes a copy, so firstLoginAnswer keeps this value until the next call, even if the player
    // changes meanwhile.
    mFirstLoginAnswer = ZeqPlatform::playerId();
}

}  // namespace game
