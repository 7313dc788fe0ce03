/*
 * Describes the buttons of the hall: making, joining and leaving rooms, queueing for the cup,
 * entering stages and redeeming a code. Many openers switch to a scene through visitScene, and
 * openStage chooses the stage before it does so. Openers that lead into a room or a queue are
 * wrapped in enterOnce, so opening them again does not enter twice. The invitation and the code
 * window are popups and need no switch.
 */
#include "actors/tables/PVEConfigManage.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/room/invitations/InvitePopView.h"
#include "hall/stages/GameTaskLobbyControll.h"
#include "login/account/InputChangeCodeView.h"
#include "sandbox/SampleRoom.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

template <class Controller>
void visitScene(int scene) {
    auto& switcher = SceneSwitchSetManage::shared();
    // The controller is registered right before the switch, so the scene number is known even if
    // nothing has registered it yet.
    switcher.registerScene<Controller>(scene);
    switcher.switchScene(scene);
}

void visitArena() {
    visitScene<GameArenaControl>(kArenaScene);
}

// Opens the scene only once: the player can't leave a room or a queue before its answer has come.
template <class Enter>
auto enterOnce(Enter enter) {
    // The lambda is mutable because it remembers the scene between calls. On the first call there
    // is none, so it enters; later calls return at once while that scene is on stage, and enter
    // again when it is gone. Each copy of the lambda has its own memory.
    return [enter, scene = Weak<Scene>()]() mutable {
        if (scene && scene->isOnStage()) return;
        enter();
        // Read only after enter(), which is what brings the new scene onto the stage.
        scene = Stage::shared().scene();
    };
}

auto openStage(int stage) {
    return [stage] {
        // The lobby gets no argument, so the stage is left in the shared manager before the
        // switch.
        PVEConfigManage::shared().stageToOpen = stage;
        visitScene<GameTaskLobbyControll>(kStageLobbyScene);
    };
}

constexpr const char *kCreateRoom = "btn_create_team_nor.png", *kConfirmRoom = "com_btn_normal_nor.png",
                     *kOkInHall = "btn_popview_ok_nor.png";
constexpr int kCraterStage = 3, kTowerStage = 5;

// CreateRoom, BetOnARoom and CreateStageRoom all expect request 32. On a repeat BetOnARoom taps
// only the confirm button, without kCreateRoom.
const SpendingButtons hall(
    {{.name = "CreateRoom", .open = visitArena, .taps = {kCreateRoom}, .request = 32},
     {.name = "BetOnARoom",
      .open =
          [] {
              // Set before the arena opens, so that the room is created as a betting room. The
              // value stays in the shared room afterwards.
              GameRoom::shared().roomType = RoomType::betting;
              visitArena();
          },
      .taps = {kCreateRoom, kConfirmRoom},
      .request = 32,
      .tapsAgain = {kConfirmRoom}},
     {.name = "QuickJoin", .open = visitArena, .taps = {"Quick join"}, .request = 155},
     {.name = "JoinListedRoom", .open = visitArena, .taps = {"Skylarks only"}, .request = 34},
     {.name = "AcceptInvitation",
      .open = [] { make<InvitePopView>(Invitation{.roomType = RoomType::freeArena})->show(); },
      .taps = {"btn_accept_nor.png"},
      .request = 137},
     {.name = "StartFight",
      .open = enterOnce([] { SampleRoom{.type = RoomType::matchedArena}.enter(); }),
      .taps = {"txt_start_nor.png"},
      .request = 40},
     {.name = "GetReady",
      .open = enterOnce([] {
          // Player 2002 has seat 0 and the own player seat 1, so the button to tap is the one for
          // getting ready and not the one for starting.
          SampleRoom{.type = RoomType::matchedArena, .others = {{0, 2002}}, .ownSeat = 1}.enter();
      }),
      .taps = {"txt_ready_nor.png"},
      .request = 37},
     {.name = "LeaveRoom",
      .open = enterOnce([] { SampleRoom{}.enter(); }),
      .taps = {"ic_back_big_nor.png"},
      .request = 68},
     {.name = "JoinCupQueue",
      .open = enterOnce([] { visitScene<PersonalQualifyingControl>(kSoloCupScene); }),
      .taps = {"btn_start_qualifying.png"},
      .request = 11000},
     {.name = "CreateStageRoom",
      .open = openStage(kCraterStage),
      .taps = {"btn_task_lobby_create_team.png"},
      .request = 32},
     {.name = "EnterTower", .open = openStage(kTowerStage), .taps = {"txt_enter_tower_nor.png"}, .request = 193},
     {.name = "BuyStageEntries",
      .open = openStage(kCraterStage),
      .taps = {"btn_addGem.png", "btn_add_small_nor.png", kOkInHall, kOkInHall},
      .request = 13008},
     {.name = "RedeemCode", .open = [] { make<InputChangeCodeView>()->show(); }, .taps = {kOkInHall}, .request = 199}});

}  // namespace
}  // namespace game
