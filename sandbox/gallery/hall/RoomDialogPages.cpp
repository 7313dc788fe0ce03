/*
 * Shows the dialogs of a room and the invitations to one. Each page first puts what its dialog
 * displays into the shared room, the skills or an Invitation, then makes the dialog and shows it.
 * The invite list is different: it asks the server and is filled during catchUp.
 */
#include "hall/room/GameRoomBettingInput.h"
#include "hall/room/GameRoomSettingView.h"
#include "hall/room/InviteListView.h"
#include "hall/room/invitations/InvitePopView.h"
#include "hall/room/panels/SelectPropertyView.h"

#include "actors/players/SkillManage.h"
#include "sandbox/gallery/GamePage.h"

namespace game {
namespace {

void showRoomSettings(RoomType type) {
    // The dialog takes no arguments, so the shared room is filled in before it is made. The values
    // stay in that room after the page.
    GameRoom& room = GameRoom::shared();
    room.roomType = type;
    room.roomName = "High Noon";
    room.roomPassword = "Skylark";
    room.mapId = 1;
    make<GameRoomSettingView>()->show();
}

const GamePage roomSettingsPage("room: settings",
                                [](Scene&, GameServer&) { showRoomSettings(RoomType::matchedArena); });
const GamePage roomMapsPage("room: settings with maps",
                            [](Scene&, GameServer&) { showRoomSettings(RoomType::freeArena); });

const GamePage stakePage("room: stake", [](Scene&, GameServer&) { make<GameRoomBettingInput>()->show(); });

const GamePage fightItemsPage("room: fight items", [](Scene&, GameServer&) {
    // Both items are added before the view is made, so it finds them from the start.
    SkillManage::shared().addFightSkill(0);
    SkillManage::shared().addFightSkill(7);
    make<SelectPropertyView>()->show();
});

// Does what the room's controller does: hands the server's lists to the window.
class InviteListPage : public QueueKeeper<InviteListView> {
  public:
    InviteListPage() : QueueKeeper("hallArenaCounterpartRecvBuffer") {
        // The reader comes before the request, so that no answer can arrive without one.
        on<&InviteListView::readPlayerList>(150);
        requestPlayerList();
    }
};

const GamePage inviteListPage("room: invite list", [](Scene&, GameServer& server) {
    make<InviteListPage>()->show();
    catchUp(server, 2);
});

void showInvitation(Invitation invitation, int vipLevel) {
    // Replaces whatever inviter the caller passed, which is why the callers leave it empty.
    // vipFlag is set even when the level is 0, as for the stage invitation.
    invitation.inviter = {.name = "Thunder Lily", .vipLevel = vipLevel, .vipFlag = true};
    make<InvitePopView>(invitation)->show();
}

const GamePage stageInvitationPage("invitation: stage", [](Scene&, GameServer&) {
    showInvitation({.inviter = {}, .roomType = RoomType::stage, .map = 2, .text = {}}, 0);
});
const GamePage arenaInvitationPage("invitation: arena", [](Scene&, GameServer&) {
    // Opens four invitations in a row without closing any, the one to the free arena last.
    for (const RoomType type : {RoomType::corpsCup, RoomType::guildWar, RoomType::matchedArena, RoomType::freeArena}) {
        showInvitation({.inviter = {}, .roomType = type, .text = "Windy Meadow"}, 3);
    }
});
const GamePage betInvitationPage("invitation: bet", [](Scene&, GameServer&) {
    showInvitation(
        {.inviter = {}, .roomType = RoomType::betting, .might = 1240, .text = "<6500> diamonds are at stake"}, 3);
});

}  // namespace
}  // namespace game
