/*
 * Leads from the first picture to the login scene. The path runs from start() through the network
 * check, the link and the version question to the configuration, if the server names one, and then
 * through initGame() to the resource check and the channel's logo action. mWait holds the one
 * answer that is awaited, and replies that come in another state are dropped or merely noted.
 * update() drives the states that depend on the link. The login opens once the channel has
 * reported and the link is down.
 */
#include "session/updates/Logo.h"

#include <algorithm>
#include <utility>

#include "core/Log.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/downloads/DownloadHandler.h"
#include "core/downloads/UpdateConfig.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "engine/scene/Sprite.h"
#include "session/CommonManage.h"
#include "session/updates/ResourceUpdateManager.h"
#include "ui/popups/LoadingPopView.h"

namespace game {

namespace {

constexpr const char* kSceneForJava = "1000";
constexpr int kVersionRequest = 1033, kVersionReply = 221;
constexpr float kLogoTime = 2;
// In milliseconds, as it is added to Clock::milliseconds().
constexpr std::int64_t kLongestSilence = 15'000;
constexpr float kFirstRetryPause = 1, kLongestRetryPause = 8;

}  // namespace

Ref<Scene> Logo::scene() {
    auto scene = make<Scene>();
    scene->add(make<Logo>());
    return scene;
}

// The observers are registered before start(), so a network check that is answered at once still
// finds its handler.
Logo::Logo() {
    ChannelManager::shared().onSwitchScene(kSceneForJava);
    observe<&Logo::onCheckNetworkResult>(ChannelManager::kNetworkChecked);
    observe<&Logo::onLogoActionSuccess>(ChannelManager::kLogoDone);
    observe<&Logo::onSDKNotifiCanInitGame>(ChannelManager::kMayInit);
    showPicture("OperatorLogo_2.png");
    scheduleOnce<&Logo::showGameLogo>(kLogoTime);
    schedule<&Logo::update>();
    start();
}

Logo::~Logo() {
    // The logos are as large as the screen, and no other scene shows them: they give their memory back.
    removeChildren();
    // The pictures have to be removed first, or this scene would still be using their textures.
    TextureCache::shared().dropUnused();
}

// Replaces all that the scene shows. The white layer is added first and so lies behind the
// picture.
void Logo::showPicture(std::string_view file) {
    removeChildren();
    add(make<ColorLayer>(kWhite, 255));
    add(make<Sprite>(file), {.at = Point{size().width / 2, size().height / 2}});
}

void Logo::showGameLogo() {
    showPicture("Company_Logo.jpg");
    add(make<Sprite>("ZoririzaLoadingTxt.png"), {.at = Point{size().width / 2, 100}, .anchor = Point{0.5f, 0}});
}

// Begins again from the network check even if a start is under way. mHasVersion and mConfigUrl
// survive that, so the server is not asked for the version twice.
void Logo::onSDKNotifiCanInitGame() {
    scheduleOnce<&Logo::showGameLogo>(kLogoTime);
    // While an alert tells the player of a failure, the start begins anew only when he has answered it.
    if (mWait != Wait::player) start();
}

void Logo::start() {
    // A download retry that is still scheduled would otherwise set mWait to configuration in the
    // middle of the new network check.
    unschedule<&Logo::downloadConfig>();
    Utils::initTextResource();
    // Set before the call, because an answer that came during it would be dropped in any other
    // state.
    mWait = Wait::networkCheck;
    ChannelManager::shared().doCheckNetwork();
}

void Logo::onCheckNetworkResult(Object* kind) {
    // The Java part also reports changes of the network that nobody has asked for.
    if (mWait != Wait::networkCheck) return;
    const int* network = unbox<int>(kind);
    // Only a clear report of no network stops the start; one without a number counts as connected.
    if (network && *network == ChannelManager::kNoNetwork) return showFailDialog(slot<&Logo::start>(this));
    // Once the version is known the link is not needed again. A configuration that is still to be
    // fetched has its address in mConfigUrl.
    if (!mHasVersion) return connect();
    mConfigUrl.empty() ? initGame() : downloadConfig();
}

void Logo::connect() {
    mWait = Wait::link;
    // The network client begins to connect when it is first used, so it may be under way.
    auto& client = NetWork::shared();
    if (!client.isConnecting() && !client.isConnected()) client.connectToCenterServer();
}

void Logo::update() {
    // Two states need the link up and linkEnd needs it gone. In the others its state does not
    // matter.
    const bool awaitsLink = mWait == Wait::link || mWait == Wait::version;
    if (!awaitsLink && mWait != Wait::linkEnd) return;
    const auto& client = NetWork::shared();
    if (client.isConnecting()) return;
    if (client.isConnected()) {
        // askForVersion() moves mWait on to version, so the queue is already read in the same
        // pass.
        if (mWait == Wait::link) askForVersion();
        if (mWait == Wait::version) readVersion();
    } else if (awaitsLink) {
        // The dialog sets mWait to player, which keeps the next update() from opening a second
        // one.
        showFailDialog(slot<&Logo::start>(this));
    } else {
        unschedule<&Logo::update>();
        SceneSwitchSetManage::shared().switchScene(kLoginScene);
    }
}

void Logo::askForVersion() {
    UpdateConfig::shared().updateConfigPath();
    const VersionConfig& version = UpdateConfig::shared().version();
    gameLog.debug("Logo: {} - {}.{}", kVersionRequest, version.main, version.sub);
    SendablePack(kVersionRequest).writeByte(version.main).writeByte(version.sub).send();
    mWait = Wait::version;
    // A question sent at 40,000 ms is overdue at 55,000 ms.
    mVersionDue = Clock::milliseconds() + kLongestSilence;
}

// Looks through the login queue for the reply and drops other packets. A first byte other than 0
// means that the address of a newer configuration follows; after a 0, initGame() comes next.
void Logo::readVersion() {
    auto& client = NetWork::shared();
    while (auto in = client.getUnitForBuf(kLoginQueue)) {
        // Removed before its command is looked at, so that the loop does not meet the same packet
        // again.
        client.deleteUnitForBuf(kLoginQueue);
        if (in->command != kVersionReply) continue;
        mHasVersion = true;
        if (in->readByte() != 0) mConfigUrl = in->readString();
        // The link has done its work, and linkEnd can only pass once it is down.
        client.disconnect();
        if (mConfigUrl.empty()) return initGame();
        gameLog.debug("Logo: need update config - {}", mConfigUrl);
        return downloadConfig();
    }
    // The answer is overdue. Cutting the link makes update() tell the player, who can then try again.
    if (Clock::milliseconds() >= mVersionDue) client.disconnect();
}

void Logo::downloadConfig() {
    mWait = Wait::configuration;
    LoadingPopView::showLoading();
    DownloadHandler::downloadConfig(mConfigUrl, slot<&Logo::onConfigDownloaded>(this));
}

void Logo::onConfigDownloaded(bool success) {
    if (mWait != Wait::configuration) return;
    if (!success) {
        LoadingPopView::showLoading(text("TXT_CHAT_WARN_NETWORK_ERROR"));
        // The pause starts at 0, so failures in a row wait 1, 2, 4, 8 and then 8 again. The player
        // is not asked, unlike after other failures.
        mRetryPause = std::clamp(2 * mRetryPause, kFirstRetryPause, kLongestRetryPause);
        return scheduleOnce<&Logo::downloadConfig>(mRetryPause);
    }
    LoadingPopView::hideLoading();
    // A start that begins anew after this goes straight to initGame() instead of fetching the
    // configuration again.
    mConfigUrl.clear();
    UpdateConfig::shared().updateConfigPath();
    initGame();
}

// Runs with or without a new configuration. start() has already loaded the texts, so they are
// cleared before they are loaded again.
void Logo::initGame() {
    DownloadHandler::checkUncompressZip();
    Utils::clearTextResource();
    Utils::initTextResource();
    CommonManage::release();
    CommonManage::shared().reset();
    Utils::clearResourcePath();
    Utils::preloadResSearchDirectory();
    ServerSwitches::isNeedDownloadRes() ? checkResource() : doLogoAction();
}

void Logo::checkResource() {
    mWait = Wait::resources;
    ResourceUpdateManager::shared().checkUpdateInfo(slot<&Logo::onResourcesChecked>(this));
}

void Logo::onResourcesChecked(bool success) {
    if (mWait != Wait::resources) return;
    auto& updates = ResourceUpdateManager::shared();
    // The retry repeats just this check; the network check and the steps after it are not gone
    // through again.
    if (!success) return showFailDialog(slot<&Logo::checkResource>(this));
    if (!updates.checkUpdatePriority(ResourceUpdateManager::kAtStartUp)) return doLogoAction();
    gameLog.debug("Logo....sitch to donwload scene.");
    // The download scene asks for the logo action itself when its files are there, so
    // doLogoAction() is not called on this path.
    SceneSwitchSetManage::shared().switchToDownload(true);
}

// Can be reached twice when the start begins anew. An action that was asked for and has reported
// is not asked for again; without its report it is. mWait is set before the call, so that a report
// during it is not missed.
void Logo::doLogoAction() {
    mWait = mIsChannelReady ? Wait::linkEnd : Wait::channel;
    if (mIsChannelAsked && mIsChannelReady) return;
    mIsChannelAsked = true;
    ChannelManager::shared().doLogoAction();
}

// A report that comes in another state is kept in mIsChannelReady, and doLogoAction() then goes on
// to linkEnd directly.
void Logo::onLogoActionSuccess() {
    mIsChannelReady = true;
    if (mWait == Wait::channel) mWait = Wait::linkEnd;
}

void Logo::showFailDialog(Callback<AlertView::Answer> retry) {
    // Late replies are ignored while the alert is open. The retry, start() or checkResource(),
    // sets mWait anew.
    mWait = Wait::player;
    AlertView::show({.message = text("TXT_CHAT_WARN_NETWORK_ERROR"), .closable = false, .alwaysAnswers = true},
                    std::move(retry));
}

}  // namespace game
