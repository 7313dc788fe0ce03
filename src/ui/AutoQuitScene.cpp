#include "ui/AutoQuitScene.h"

#include "core/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"

namespace game {

void AutoQuitScene::onEnter() {
    observe<&AutoQuitScene::quit>("QuitSceneStartNotify");
}

void AutoQuitScene::quit() {
    stopObserving();
    unscheduleAll();
    removeChildren();
    // Whoever logs out may still be at work in this frame.
    scheduleOnce<&AutoQuitScene::showLogin>();
    post("QuitSceneEndNotify");
}

void AutoQuitScene::showLogin() {
    SceneSwitchSetManage::shared().switchScene(SceneSwitchSetManage::kLoginScene);
}

}  // namespace game
