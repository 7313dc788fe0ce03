/*
 * Both pages give the server a newcomer as its player and enter the game anew before they show
 * anything. One then switches to the first fight's scene, the other adds the prelude to its own
 * scene.
 */
#include "app/Scenes.h"
#include "battle/scenes/GamePrelude.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "sandbox/checks/Findings.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

void becomeNewcomer(GameServer& server) {
    // The player is set before enterGame, which is handed the same server.
    server.player = ServerPlayer::newcomer("LAN", 1);
    enterGame(server);
    registerScenes();
}

const GamePage firstFightPage("first fight", [](Scene&, GameServer& server) {
    becomeNewcomer(server);
    tolerate("no touch reaches");  // while the guide speaks
    SceneSwitchSetManage::shared().switchScene(kFirstFightScene);
});

const GamePage storyPage("story", [](Scene& scene, GameServer& server) {
    becomeNewcomer(server);
    scene.add(make<GamePrelude>());
});

}  // namespace
}  // namespace game
