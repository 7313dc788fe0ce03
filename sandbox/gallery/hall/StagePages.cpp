#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "core/Texts.h"
#include "hall/stages/BuyPveLaveView.h"
#include "hall/stages/GameTaskLobbyControll.h"
#include "hall/stages/TowerHall.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

// The lobby with the hall of this stage; with 0 only the map shows.
auto stagesLobby(int stage) {
    return [stage](Scene& scene, GameServer& server) {
        deliver(server, Reply{5213, 2, i8(1)});  // a race on the first stage
        ownPlayer().lastLevel = ownPlayer().level;
        PVEConfigManage::shared().stageToOpen = stage;
        scene.add(make<GameTaskLobbyControll>());
        catchUp(server, 3);
    };
}

const GamePage stageMapPage("stages", stagesLobby(0));
const GamePage stageHallPage("stages: hall", stagesLobby(3));
const GamePage racedHallPage("stages: race", stagesLobby(1));
const GamePage towerPage("stages: tower", stagesLobby(TowerHall::kStage));

const GamePage entriesPage("stages: entries", [](Scene&, GameServer&) {
    make<BuyPveLaveView>(text("TXT_PVE_GOUMAI_COUPLE"), StageEntries{.buyable = 5, .unitPrice = 30}, 3, kCoupleStage)
        ->show();
});

}  // namespace
}  // namespace game
