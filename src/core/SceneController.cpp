/*
 * Asks the server for a scene and switches to it once the answer agrees.
 */
#include "core/SceneController.h"

#include "core/SceneSwitchSetManage.h"
#include "core/network/SendablePack.h"

namespace game {

void requestScene(int number) {
    SendablePack(3003, 22).writeShort(number).send();
}

SceneController::SceneController(Polling polling) : QueueKeeper("hallArenaCounterpartRecvBuffer", polling) {
    on<&SceneController::goOn>(23);
}

void SceneController::goOn(PackageUnit& in) {
    const bool isAgreed = in.readByte() == 1;
    const int number = in.readSignedShort();
    // Asked after both fields are read, so that a packet ending within the number switches
    // nothing.
    if (isAgreed && !in.isCut()) SceneSwitchSetManage::shared().switchScene(number);
}

}  // namespace game
