#include "app/Game.h"

#include <utility>

#include "app/Scenes.h"
#include "app/SessionLists.h"
#include "bag/buying/Receipts.h"
#include "core/network/NetWork.h"
#include "engine/system/Sound.h"
#include "hall/room/invitations/Invitations.h"
#include "session/CommonManage.h"
#include "session/GameSession.h"
#include "session/GameSettingManager.h"
#include "session/updates/Logo.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

// Some editions cover the game with an empty popup while the publisher's payment page is open. This closes it.
void uncoverGame() {
    CommonManage* common = CommonManage::existing();
    if (!common || !std::exchange(common->isEnterBackground, false)) return;
    if (PopViewBase* cover = PopViewManager::shared().getCurPopView()) cover->dismiss();
}

}  // namespace

void startGame(Engine& engine) {
    auto& session = GameSession::shared();
    session.steps = sessionSteps();
    registerScenes();
    Receipts::shared();            // a payment that the last run began may end before the login
    GameSettingManager::shared();  // the saved volumes hold from the first sound on
    engine.setBackKeyReceiver(slot<&GameSession::keyBackClicked>(&session));
    engine.onBackground = [&engine] {
        engine.stopFrames();
        Sound::shared().pauseMusic();
    };
    engine.onForeground = [&engine] {
        engine.restartFrames();
        uncoverGame();
        Sound::shared().resumeMusic();
        // Invitations that came while the app was in the background are out of date.
        if (NetWork* client = NetWork::existing()) client->deleteAllUnitForBuf(Invitations::kQueue);
    };
    Stage::shared().show(Logo::scene());
}

}  // namespace game
