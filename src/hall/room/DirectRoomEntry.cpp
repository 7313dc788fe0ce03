/*
 * Reads the replies that lead straight into a room: the head goes into the shared GameRoom, and
 * the package is passed on to the scene that opens.
 */
#include "hall/room/DirectRoomEntry.h"

#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/draw/Texture.h"
#include "session/GameRoom.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

void enterRoom(PackageUnit& in) {
    auto& room = GameRoom::shared();
    // Kept because readRoomHead may have changed the mode before the package turns out to be cut.
    const RoomType mode = room.roomType;
    room.readRoomHead(in);
    if (in.isCut()) {
        room.roomType = mode;  // the mode in which the arena opens next
        return;
    }
    TextureCache::shared().dropUnused();
    const int scene = room.roomType == RoomType::winner ? kWinnersRoomScene : kRoomScene;
    SceneSwitchSetManage::shared().switchScene(scene, in);
}

void enterJoinedRoom(PackageUnit& in) {
    // After any byte but 1 comes no room but a second byte, which picks the message.
    if (in.readByte() == 1) return enterRoom(in);
    const bool isFighting = in.readByte() == 1;
    PopHintBaseView::showMessage(text(isFighting ? "TXT_CHAT_SYS_FIGHTR" : "TXT_CHAT_ROOM_ENOUGH"));
}

}  // namespace game
