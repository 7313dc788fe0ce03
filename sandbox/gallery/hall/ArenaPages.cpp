/*
 * Shows the arena, the guild war lobby and two of the arena's dialogs. The two screens are added
 * to the scene and then given time to catch up with the server, while the dialogs open by
 * themselves.
 */
#include "actors/players/PlayerManage.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/arena/JoinDialogs.h"
#include "sandbox/gallery/GamePage.h"
#include "session/CommonManage.h"

namespace game {
namespace {

const GamePage arenaPage("arena", [](Scene& scene, GameServer& server) {
    scene.add(make<GameArenaControl>());
    catchUp(server, 3);
});

const GamePage warLobbyPage("arena: guild war", [](Scene& scene, GameServer& server) {
    // Guild and server time are seen to before the lobby is made.
    ownPlayer().guildId = 7;
    CommonManage::shared().requestServerTime();
    scene.add(make<GuildWarLobby>());
    catchUp(server, 3);
});

const GamePage roomSearchPage("arena: search", [](Scene&, GameServer&) { make<SearchRoomView>()->show(); });
const GamePage roomPasswordPage("arena: password", [](Scene&, GameServer&) { make<InputDialogView>(7)->show(); });

}  // namespace
}  // namespace game
