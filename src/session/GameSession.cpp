#include "session/GameSession.h"

#include "core/Log.h"
#include "core/Texts.h"
#include "core/network/NetWork.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/AutoQuitScene.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/Engine.h"
#include "engine/base/Notifications.h"
#include "engine/system/Sound.h"
#include "engine/system/UserDefaults.h"
#include "session/QeliReviewVersionManager.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

// In seconds, from cutting the link to the logout: the link has certainly ended by then.
constexpr float kLogoutPause = 2.4f;

void runSteps(const SessionSteps::Steps& steps) {
    for (const auto step : steps) step();
}

// False while a switch to or from the login scene is under way: then either the number or the name is already the other
// scene's.
bool isAtLogin() {
    const auto& switcher = SceneSwitchSetManage::shared();
    return switcher.currentScene() == kLoginScene && switcher.currentSceneName() == "Login";
}

}  // namespace

GameSession::GameSession() {
    observe<&GameSession::releaseStaticManager>(AutoQuitScene::kHasQuit);
    observe<&GameSession::onSDKQuitGame>(ChannelManager::kLoggedOut);
    observe<&GameSession::onLinkEnded>(NetWork::kLinkEnded);
}

void GameSession::initGame() {
    gameLog.debug("begin init game......");
    runSteps(steps.load);
    gameLog.debug("End init game......");
}

void GameSession::quitGame() {
    // The alert about a lost link calls this function when it closes, also when this very function closes it (below).
    if (mQuits) return;
    mQuits = true;
    runSteps(steps.reset);
    Sound::shared().stopMusic();
    PopViewManager::shared().dismissAllPopView();
    if (isAtLogin()) {
        releaseStaticManager();
    } else {
        post(AutoQuitScene::kQuits);
    }
    mQuits = false;
}

void GameSession::releaseStaticManager() {
    runSteps(steps.release);
    releaseLoginKeepers();
}

void GameSession::onSDKQuitGame() {
    if (NetWork* client = NetWork::existing()) client->disconnect();
    scheduleOnce<&GameSession::quitGame>(kLogoutPause);
    UserDefaults::shared().setInteger(kAccountKind, -1);
    UserDefaults::shared().save();
}

void GameSession::onLinkEnded(Object* reason) {
    const LinkEnd* end = unbox<LinkEnd>(reason);
    // No scene has a number yet: the first scene (Logo) still runs, and looks after its link itself.
    if (!end || *end == LinkEnd::requested || SceneSwitchSetManage::shared().currentScene() < 0) return;
    const bool isReplaced = *end == LinkEnd::replacedByOtherLogin;
    mFarewell = isReplaced ? "TXT_LOGIN_WARN_OTHER_LOGIN" : "TXT_CHAT_WARN_NETWORK_DISCONNECT";
    AlertView::show({.message = text(mFarewell), .closable = isReplaced, .alwaysAnswers = true},
                    slot<&GameSession::onFarewellRead>(this));
}

void GameSession::onFarewellRead(AlertView::Answer answer) {
    quitGame();
    // A change of scenes has closed the alert before the player could read it: it is shown again at the login.
    if (answer == AlertView::cancelled) scheduleOnce<&GameSession::repeatFarewell>();
}

void GameSession::repeatFarewell() {
    AlertView::tell(text(mFarewell));
}

void GameSession::keyBackClicked() {
    QeliReviewVersionManager::shutdownNotice();
    if (mLeaveQuestion) return mLeaveQuestion->dismiss();
    if (!Stage::shared().scene()) return;
    const char* question = isAtLogin() ? "TXT_LOGIN_ANZHUO_TISHI9" : "TXT_LOGIN_ANZHUO_TISHI8";
    mLeaveQuestion = AlertView::ask(text(question), slot<&GameSession::leave>(this));
}

void GameSession::leave() {
    if (!isAtLogin()) return ChannelManager::shared().doLogout();
    gameLog.debug("Utils::shutDownApp==>excute");
    Engine::current()->end();
}

}  // namespace game
