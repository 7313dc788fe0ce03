/*
 * Leads the player from the login form into the game. The list of servers is fetched as soon as
 * the screen exists, and the choice is kept in mServers. A login goes to the center server, whose
 * answer fills mReceived; a second request then goes to the game server named there, and its
 * answer opens the next scene. Requests wait in mRequests behind a loading view, which the code
 * that handles the answer has to hide or replace. mAccount keeps the entries between these steps,
 * because requests are sent later than they are made.
 */
#include "login/scene/DefaultLoginDelegate.h"

#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/downloads/DownloadHandler.h"
#include "core/downloads/UpdateConfig.h"
#include "core/platform/ChannelManager.h"
#include "login/roles/Entrance.h"
#include "session/CommonManage.h"
#include "session/GameSession.h"
#include "session/GameSettingManager.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

DefaultLoginDelegate::DefaultLoginDelegate() : QueueKeeper(kLoginQueue), mRequests(make<LoginManager>()) {
    on<&DefaultLoginDelegate::readLogin>(kLoginResult);
    on<&DefaultLoginDelegate::readRegistration>(5);
    on<&DefaultLoginDelegate::readTrial>(kTrialResult);
    on<&DefaultLoginDelegate::readServerList>(13);
    on<&DefaultLoginDelegate::readEntry>(kEntry);
    on<&DefaultLoginDelegate::readAccountText>(260);
    on<&DefaultLoginDelegate::readPasswordAnswer>(kRecoveryResult);
    observe<&DefaultLoginDelegate::onLinkEnded>(NetWork::kLinkEnded);
}

void DefaultLoginDelegate::onEntered() {
    // The view must be set before the list is requested, since the answer writes the server's name
    // to it. A virtual call from the constructor would not reach a subclass's createLoginView;
    // here it does.
    mView = &add(createLoginView());
    requestForServerList();
}

Ref<LoginView> DefaultLoginDelegate::createLoginView() {
    return make<DefaultLoginView>(formHandlers());
}

DefaultLoginView::Handlers DefaultLoginDelegate::formHandlers() {
    return {.enter = slot<&DefaultLoginDelegate::enterGame>(this),
            .findPassword = slot<&DefaultLoginDelegate::findPassword>(this),
            .tryPlay = slot<&DefaultLoginDelegate::tryPlay>(this),
            .openRegistration = slot<&DefaultLoginDelegate::openRegistration>(this),
            .chooseServer = slot<&DefaultLoginDelegate::chooseServer>(this)};
}

// ---- requests

void DefaultLoginDelegate::await(const char* tip) {
    constexpr float kLongestWait = 30;
    CommonManage::shared();  // must exist to show the reason of a refusal; a logout has ended it
    LoadingPopView::showLoading(tip ? text(tip) : std::string(), kLongestWait,
                                slot<&DefaultLoginDelegate::onSilence>(this));
}

// The 30 seconds start with the queueing, so they cover the time to connect as well. LoginManager
// does not give up by itself; onSilence ends the attempts when no answer comes.
void DefaultLoginDelegate::request(const char* tip, Callback<> send, std::optional<ServerAddress> gameServer) {
    await(tip);
    mRequests->pushRequest(std::move(send), std::move(gameServer));
}

void DefaultLoginDelegate::tell(const char* message) {
    // Without servers the player can do nothing else.
    AlertView::tell(text(message), slot(this, [this] {
                        // Checked when the message is closed and not when it is shown, so a list
                        // that has come in meanwhile is not fetched again.
                        if (mServers.servers().empty()) requestForServerList();
                    }));
}

void DefaultLoginDelegate::fail() {
    LoadingPopView::hideLoading();
    tell("TXT_CHAT_WARN_NETWORK_ERROR");
}

void DefaultLoginDelegate::refuse() {
    LoadingPopView::hideLoading();
    AlertView::tell(text("TXT_LOGIN_WARN_NOT_LOGIN"));
}

void DefaultLoginDelegate::awaitReason() {
    constexpr float kLongestWait = 2;
    // The server's message with the reason ends the wait, and may have done so already.
    if (!LoadingPopView::isLoading()) return;
    // Takes the place of the wait of up to 30 seconds that request() began.
    LoadingPopView::showLoading({}, kLongestWait, slot<&DefaultLoginDelegate::refuse>(this));
}

void DefaultLoginDelegate::onSilence() {
    // The queue is emptied first, or LoginManager would connect again and send requests whose wait
    // is over.
    mRequests->popAllRequest();
    NetWork::shared().disconnect();
    fail();
}

void DefaultLoginDelegate::onLinkEnded(Object* reason) {
    const LinkEnd* end = unbox<LinkEnd>(reason);
    // An end on request leaves the queue alone, because the request for the next server may be
    // waiting in it.
    if (!end || *end == LinkEnd::requested) return;
    // GameSession tells the player.
    mRequests->popAllRequest();
    LoadingPopView::hideLoading();
}

// ---- the servers

void DefaultLoginDelegate::requestForServerList() {
    request("TXT_LOGIN_TIPS_GET_SERV_LIST", slot(this, [] { NetWork::shared().sendServerList(); }));
}

void DefaultLoginDelegate::readServerList(PackageUnit& in) {
    LoadingPopView::hideLoading();
    mServers.parseListDataFromUnit(in);
    // A copy is passed, since the pointer leads into mServers, which selectServer changes.
    if (const ServerBase* selected = mServers.selectedServer()) selectServer(ServerBase(*selected));
    // The reference is weak: the player may have closed the list before the answer came.
    if (const Ref<ServerListView> list = mServerList.get())
        list->serverListResult(mServers.servers(), ServersManager::lastServerId());
}

void DefaultLoginDelegate::chooseServer() {
    const auto list = make<ServerListView>(slot<&DefaultLoginDelegate::selectServer>(this));
    // The servers known so far are shown at once. Through mServerList the answer to the request
    // below then refreshes the same view.
    list->serverListResult(mServers.servers(), ServersManager::lastServerId());
    list->show();
    mServerList = list;
    // The list in hand may be old, and tell wrongly how busy the servers are.
    requestForServerList();
}

void DefaultLoginDelegate::selectServer(const ServerBase& server) {
    mServers.setSelectServer(server);
    mView->setServer(server.name);
    // Comes last, so that a subclass finds the choice already stored and shown.
    onServerSelected();
}

bool DefaultLoginDelegate::checkServerSelected() {
    if (mServers.selectedServer()) return true;
    tell("TXT_LOGIN_SERVERLIST_CHOOSE");
    return false;
}

// ---- the login

void DefaultLoginDelegate::enterGame(const Account& account) {
    mAccount = account;
    requestForGameLogin();
}

// Only the first thing missing is told: the name, then the password, then the server. A missing
// server goes through tell(), which also fetches the list when there is none.
bool DefaultLoginDelegate::checkGameLoginConditions() {
    const char* missing = mAccount.name.empty()       ? "TXT_CHAT_PROMPT_WRITE_NAME"
                          : mAccount.password.empty() ? "TXT_MENU_ROOMPWD_INPUTTIP"
                                                      : nullptr;
    if (!missing) return checkServerSelected();
    AlertView::tell(text(missing));
    return false;
}

void DefaultLoginDelegate::requestForGameLogin() {
    if (!checkGameLoginConditions()) return;
    request("TXT_LOGIN_TIPS_LOGIN", slot<&DefaultLoginDelegate::doGameLogin>(this));
}

SendablePack DefaultLoginDelegate::beginLogin(int main, int sub) {
    // Read when the request is sent, so a login that follows a download of the configuration
    // carries the new version.
    const VersionConfig& version = UpdateConfig::shared().version();
    return SendablePack(main, sub).writeByte(version.main).writeByte(version.sub);
}

void DefaultLoginDelegate::sendGameLogin(std::string_view user, std::string_view password, SendablePack login) const {
    login.writeString(user)
        .writeString(password)
        .writeByte(mServers.selectedServerId())
        .writeString(mDeviceInfo)
        .send();
}

// The first byte is 1 for an accepted login; the account and then the game server follow, and must
// be read in this order. The loading view stays, since the game server has yet to answer.
void DefaultLoginDelegate::readLogin(PackageUnit& in) {
    if (in.readByte() != 1) return readRefusal(in);
    mReceived.account = in.readInt();
    readReceivedServer(in, mReceived);
    moveToGameServer();
}

bool DefaultLoginDelegate::moveToGameServer() {
    const auto address = serverAddressAndPort(mReceived.address);
    if (!address) {
        fail();
        return false;
    }
    GameSession::shared().initGame();
    // Because an address is given, LoginManager leaves the center server and connects there before
    // it sends. The text is that of the first step, so the player sees one wait.
    request("TXT_LOGIN_TIPS_LOGIN", slot<&DefaultLoginDelegate::sendGameServerVerify>(this), address);
    return true;
}

void DefaultLoginDelegate::readRefusal(PackageUnit& in) {
    constexpr int kNewerClient = 1, kNewerConfiguration = 2;
    const int reason = in.readByte();
    if (reason == kNewerClient) {
        LoadingPopView::hideLoading();
        AlertView::tell(text("TXT_LOGIN_ANZHUO_TISHI7"),
                        slot(this, [this] { ChannelManager::shared().doShowURL(getVersionUpdateURL()); }));
    } else if (reason == kNewerConfiguration) {
        LoadingPopView::hideLoading();  // the next wait has no limit, since a download may take long
        LoadingPopView::showLoading(text("TXT_LOGIN_DETECT"));
        DownloadHandler::downloadConfig(in.readString(), slot<&DefaultLoginDelegate::onConfigDownloaded>(this));
    } else {
        // Any other reason is not told from the number; the text comes in the server's own
        // message.
        awaitReason();
    }
}

std::string DefaultLoginDelegate::getVersionUpdateURL() const {
    return ServerSwitches::getValueByKey("APK_UPDATE_URL_ADDRESS");
}

void DefaultLoginDelegate::onConfigDownloaded(bool success) {
    auto& configuration = UpdateConfig::shared();
    // A copy, because updateConfigPath may change the version, and the comparison needs the one
    // from before.
    const VersionConfig old = configuration.version();
    configuration.updateConfigPath();
    // Without a new version the server would answer the next login in the same way, again and again.
    if (!success || configuration.version() == old) return fail();
    LoadingPopView::hideLoading();
    // Starts again at the center server with the account still in mAccount.
    requestForGameLogin();
}

void DefaultLoginDelegate::sendGameServerVerify() const {
    SendablePack(3000, 21).writeInt(mReceived.account).send();
}

void DefaultLoginDelegate::readEntry(PackageUnit& in) {
    // Must come first: lastServerId below and openEntrance rely on the stored server. A login that
    // fails before this answer does not replace the stored account.
    saveGameData();
    CommonManage::shared().setServerId(ServersManager::lastServerId());
    switchToScene(in);
}

void DefaultLoginDelegate::switchToScene(PackageUnit& in) {
    GameSettingManager::shared().reloadData();
    LoadingPopView::hideLoading();
    if (!openEntrance(static_cast<Entrance>(in.readByte()), in, mReceived.account)) refuse();
}

void DefaultLoginDelegate::saveGameData() const {
    // Compared before saving, as afterwards the two names would always be equal.
    const bool isOtherPlayer = loadAccount().name != mAccount.name;
    saveAccount(mAccount);
    if (isOtherPlayer) post(GameSession::kOtherPlayer);
    mServers.saveServerDataToNative();
}

void DefaultLoginDelegate::readAccountText(PackageUnit& in) {
    CommonManage::shared().account = in.readString();
}

// ---- the game's own accounts

void DefaultLoginDelegate::openRegistration() {
    const auto registration = make<RegisterView>(slot<&DefaultLoginDelegate::registerAccount>(this));
    registration->show();
    mRegistration = registration;
}

void DefaultLoginDelegate::registerAccount(const Account& account) {
    mAccount = account;
    request("TXT_LOGIN_TIPS_REGIEST", slot(this, [this] {
                SendablePack(1023, 4)
                    .writeString(mAccount.name)
                    .writeString(mAccount.password)
                    .writeString(mAccount.email)
                    .writeString(mDeviceInfo)
                    .send();
            }));
}

void DefaultLoginDelegate::readRegistration(PackageUnit& in) {
    LoadingPopView::hideLoading();
    // On any other result the registration view stays open, so the player can try again.
    if (in.readByte() != kSuccess) return;
    if (const Ref<RegisterView> registration = mRegistration.get()) registration->dismiss();
    // Only fills in the form; the player still has to log in.
    mView->setUserInfo(mAccount);
    AlertView::tell(text("TXT_LOGIN_TIPS_REGISTER_SUCCESS"));
}

void DefaultLoginDelegate::tryPlay() {
    request("TXT_LOGIN_TIPS_LOGIN", slot(this, [this] {
                beginLogin(1024, 6).writeByte(mServers.selectedServerId()).writeString(mDeviceInfo).send();
            }));
}

void DefaultLoginDelegate::readTrial(PackageUnit& in) {
    if (in.readByte() != 1) return awaitReason();
    mReceived.account = in.readInt();
    // Braces evaluate their entries from left to right, so the name is read before the password.
    // Arguments of an ordinary call would have no such order.
    mAccount = {.name = in.readString(), .password = in.readString()};
    readReceivedServer(in, mReceived);
    // The server in the answer becomes the chosen one, because the login below checks for a choice
    // and sends its id.
    selectServer(mReceived.server);
    mView->setUserInfo(mAccount);
    // The new account now takes the usual way through the center server, whose answer fills
    // mReceived again.
    requestForGameLogin();
}

void DefaultLoginDelegate::findPassword(const std::string& account) {
    mAccount.name = account;
    request("TXT_LOGIN_TIPS_REQUEST_PWD",
            slot(this, [this] { SendablePack(1005, 9009).writeString(mAccount.name).send(); }));
}

void DefaultLoginDelegate::readPasswordAnswer(PackageUnit& in) {
    LoadingPopView::hideLoading();
    // Here 0 means failure, and only then is a second byte read for the reason. Reasons other than
    // 3 and 4 get the general text.
    if (in.readByte() != 0) return AlertView::tell(text("TXT_LOGIN_WARN_REQUEST_PWD_SUC"));
    const int reason = in.readByte();
    AlertView::tell(text(reason == 3   ? "TXT_LOGIN_INPUTID_NOTEXIST"
                         : reason == 4 ? "TXT_LOGIN_WARN_TEST_USER_REQUET_PWD"
                                       : "TXT_LOGIN_PROMPT_REQUEST_PWD_FAILED"));
}

}  // namespace game
