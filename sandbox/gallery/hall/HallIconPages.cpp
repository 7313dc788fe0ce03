/*
 * Shows the hall's icons over the town, all at once.
 */
#include "engine/scene/Stage.h"
#include "hall/town/GameHallBtnManager.h"
#include "sandbox/gallery/GamePage.h"
#include "session/QeliReviewVersionManager.h"

namespace game {

namespace {

const GamePage hallIcons("hall icons and play time", [](Scene& scene, GameServer&) {
    addTownBackdrop(scene);
    auto& icons = scene.add(make<GameHallBtnManager>(nullptr));
    // Each valid button is made visible and set to its animated state, whatever the player's level
    // or progress would allow.
    for (const ButtonConfig* row : ButtonConfigManager::shared().allValidButtons()) {
        icons.showOrHiddenBtnWithName(row->name, true);
        icons.changeBtnAnimateStateWithName(row->name, true);
    }
    QeliReviewVersionManager::shared().showButton();
});

}  // namespace

}  // namespace game
