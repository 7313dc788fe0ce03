#include "core/scenes/AutoQuitScene.h"

#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Notifications.h"

namespace game {

Ref<Scene> AutoQuitScene::holding(const Ref<Node>& screen) {
    const auto scene = make<AutoQuitScene>();
    scene->add(screen);
    return scene;
}

void AutoQuitScene::onEnter() {
    observe<&AutoQuitScene::quit>(kQuits);
}

// The screen is removed before the keepers whose data it shows are released. The login follows at once, so that no
// other change of scenes comes in between.
void AutoQuitScene::quit() {
    removeChildren();
    post(kHasQuit);
    SceneSwitchSetManage::shared().switchScene(kLoginScene);
}

}  // namespace game
