/*
 * Sends the wish for another scene to the server and switches once command 23 brings its consent.
 * Derived controllers override goOn() to read what follows the scene's number.
 */
#include "core/scenes/SceneController.h"

#include "core/network/SendablePack.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/system/Sound.h"

namespace game {

void requestScene(int number) {
    SendablePack(3003, 22).writeShort(number).send();
}

std::optional<int> readAgreedScene(PackageUnit& in) {
    if (in.readByte() != 1) return std::nullopt;
    const int scene = in.readSignedShort();
    // Checked after both reads, since a number from a cut packet means nothing.
    return in.isCut() ? std::nullopt : std::optional(scene);
}

void keepTownMusicPlaying() {
    // Starting the piece again would interrupt it at each change of scene.
    if (!Sound::shared().isMusicPlaying()) Sound::shared().playMusic("background.mp3");
}

SceneController::SceneController(Polling polling) : QueueKeeper(kSceneQueue, polling) {
    on<&SceneController::readAgreement>(23);
}

void SceneController::readAgreement(PackageUnit& in) {
    if (const auto scene = readAgreedScene(in)) goOn(*scene, in);
}

void SceneController::goOn(int scene, PackageUnit&) {
    SceneSwitchSetManage::shared().switchScene(scene);
}

}  // namespace game
