#include "app/Game.h"

#include "app/Scenes.h"
#include "app/SessionLists.h"
#include "core/network/NetWork.h"
#include "engine/system/Sound.h"
#include "session/Logo.h"

namespace game {

void startGame(Engine& engine) {
    auto& session = GameSession::shared();
    session.steps = sessionSteps();
    registerScenes();
    engine.setBackKeyReceiver(slot<&GameSession::keyBackClicked>(&session));
    engine.onBackground = [&engine] {
        engine.stopFrames();
        Sound::shared().pauseMusic();
    };
    engine.onForeground = [&engine] {
        engine.restartFrames();
        Sound::shared().resumeMusic();
        // Invitations that came meanwhile are out of date.
        if (NetWork* client = NetWork::existing()) client->deleteAllUnitForBuf("INVITE_RECV_BUFF_IDENTIFY");
    };
    Stage::shared().show(Logo::scene());
}

}  // namespace game
