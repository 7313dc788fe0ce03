#include "core/scenes/SceneController.h"

#include "core/network/SendablePack.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"

namespace game {

void requestScene(int number) {
    SendablePack(3003, 22).writeShort(number).send();
}

void keepTownMusicPlaying() {
    if (!Sound::shared().isMusicPlaying()) Sound::shared().playMusic("background.mp3");
}

SceneController::SceneController(Polling polling) : QueueKeeper("hallArenaCounterpartRecvBuffer", polling) {
    on<&SceneController::goOn>(23);
}

void SceneController::goOn(PackageUnit& in) {
    const bool isAgreed = in.readByte() == 1;
    const int number = in.readSignedShort();
    if (isAgreed && !in.isCut()) SceneSwitchSetManage::shared().switchScene(number);
}

}  // namespace game
