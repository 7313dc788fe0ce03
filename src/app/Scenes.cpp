#include "app/Scenes.h"

#include "core/SceneSwitchSetManage.h"
#include "session/updates/ResourceUpdateCtrl.h"

namespace game {

void registerScenes() {
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<ResourceUpdateCtrl>(23);
}

}  // namespace game
