/*
 * Takes the player from a tapped room to the room's scene: a request goes out, and the reply leads
 * either to the password dialog or to a new room record and the switch of scenes.
 */
#include "hall/arena/LobbyRoomEntry.h"

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/arena/JoinDialogs.h"
#include "hall/arena/RoomListItem.h"
#include "hall/room/RoomRequest.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {

void askToJoin(const ListedRoom& room) {
    if (room.isFighting) return PopHintBaseView::showMessage(text("TXT_CHAT_SYS_FIGHTR"));
    RoomRequest::shared().send(SendablePack(3004, 34).writeShort(room.id));
}

void readJoinResult(PackageUnit& in) {
    // After a 1 the packet goes on with the room itself, otherwise with the number of the room
    // that refused.
    if (in.readByte() == 1) return enterListedRoom(in);
    // A room that was tapped twice refuses twice, but one dialog is enough.
    if (!dynamic_cast<InputDialogView*>(PopViewManager::shared().getCurPopView()))
        make<InputDialogView>(in.readSignedShort())->show();
}

void enterListedRoom(PackageUnit& in) {
    // release() drops the record with the chosen mode in it. If the packet turns out cut, the mode
    // is put back into the new record and the player stays in the lobby.
    const RoomType chosen = GameRoom::shared().roomType;
    GameRoom::release();
    GameRoom::shared().readRoomHead(in);
    if (in.isCut()) {
        GameRoom::shared().roomType = chosen;
        return;
    }
    SceneSwitchSetManage::shared().switchScene(kRoomScene, in);
}

}  // namespace game
