/*
 * Shows the hall as a whole and some of its parts alone. The hall page goes through the real scene
 * switch, whereas the others add single parts to the scene they are given.
 */
#include "actors/players/PlayerManage.h"
#include "app/Scenes.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/input/TouchDispatcher.h"
#include "hall/MenuView.h"
#include "hall/town/DashBoard.h"
#include "hall/town/UserInfoView.h"
#include "sandbox/HallPlaces.h"
#include "sandbox/checks/Findings.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "session/CommonManage.h"

namespace game {

namespace {

const GamePage hallPage("hall", [](Scene&, GameServer& server) {
    // Server and client get the same guild, so that neither contradicts the other.
    server.player.guild = ownPlayer().guildId = ServerGuilds::kSkylarks;
    CommonManage::shared().isFirstHall = false;  // or a hint about the play time would cover the hall
    tolerate("ui_hall_house.pvr.ccz at 1008");   // the rankings lie under the icons until the town is dragged
    // The scenes have to be registered before one of them can be switched to by number.
    registerScenes();
    SceneSwitchSetManage::shared().switchScene(kHallScene);
});

const GamePage dashBoardPage("notice sign and diamond strip", [](Scene& scene, GameServer& server) {
    scene.add(make<UserInfoView>(UserInfoView::Kind::diamondsAlone), {.at = {15, 670}});
    // x is declared in the loop's head and lives through all rounds: the signs stand at 40, 180
    // and 320, with no notice, one digit and two digits.
    for (float x = 40; const int notices : {0, 9, 27}) {
        scene.add(make<DashBoard>(), {.at = {x, 610}, .anchor = {0, 1}}).updateNoticeNum(notices);
        x += 140;
    }
    catchUp(server, 6);
});

const GamePage menuBarPage("menu bar", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    MenuView::shared().showMenuPanel();
    for (const auto item : {EMenuType::community, EMenuType::system}) {
        // A begin and an end at the same place make a tap. The panel is shown before, so there is
        // something to hit, and the system item is tapped last.
        TouchDispatcher::shared().begin(0, placeOf(item));
        TouchDispatcher::shared().end(0, placeOf(item));
    }
});

}  // namespace

}  // namespace game
