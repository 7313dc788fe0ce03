/*
 * Sets up what the guild's scenes share and hands each reply on UnionManage's queue to the derived
 * scene through unionResponds. The back button only requests the hall; the switch itself happens
 * in goOn.
 */
#include "guild/screens/UnionScene.h"

#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/draw/Texture.h"
#include "guild/UnionManage.h"
#include "session/Windows.h"
#include "social/chat/ChatView.h"
#include "ui/Layout.h"

namespace game {

UnionScene::UnionScene() : SceneController({.posts = false}) {
    addPanel(*this, "grid_bg.png", {{}, size()});
    mMenu = &add(make<Menu>(), {.order = 1});
    mMenu->addItem("ic_back_big_nor.png", {.at = {1244, 686}}, slot(this, [] { requestScene(kHallScene); }));
    observe<&UnionScene::hearReply>(UnionManage::kQueue);
}

void UnionScene::onEntered() {
    windows().showMenuBar();
    ChatView::shared().displayChatViewPannel();
}

void UnionScene::hearReply() {
    unionResponds(UnionManage::shared().lastCommand());
}

void UnionScene::goOn(int scene, PackageUnit&) {
    // Other scene numbers are ignored here, so a new way out of the guild must be added to this
    // condition.
    if (scene != kHallScene && scene != kMallScene && scene != kMarriageScene) return;
    TextureCache::shared().dropUnused();
    SceneSwitchSetManage::shared().switchScene(scene);
}

}  // namespace game
