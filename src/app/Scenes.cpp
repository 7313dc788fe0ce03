#include "app/Scenes.h"
#include "hall/town/GameHallControl.h"

#include "battle/scenes/GameFight.h"
#include "core/SceneSwitchSetManage.h"
#include "core/Texts.h"
#include "hall/MenuView.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/room/GameRoomControl.h"
#include "login/LoginEntrances.h"
#include "login/SDKLoginDelegate.h"
#include "session/updates/ResourceUpdateCtrl.h"
#include "smithy/forge/SmithyController.h"
#include "smithy/quenching/QuenchingView.h"

namespace game {

namespace {

void enterHall(PackageUnit&, int) {
    SceneSwitchSetManage::shared().switchScene(SceneSwitchSetManage::kHallScene);
}

// Without a role there is no record to play with.
void missRoleScreens(PackageUnit&, int) {
    AlertView::tell(text("TXT_LOGIN_TIPS_NO_ROLE_SCREENS"));
}

void registerLoginEntrances() {
    loginEntrances() = {{LoginEntrance::hall, enterHall},
                        {LoginEntrance::roleCreation, missRoleScreens},
                        {LoginEntrance::roleSelection, missRoleScreens},
                        {LoginEntrance::tutorialFight, enterHall}};
}

void registerWindows() {
    windows().openSmithy = [](int page) { SmithyController::open(static_cast<SmithyPage>(page)); };
    windows().openPetSmithy = [](int) { SmithyController::open(SmithyPage::upgrade, SmithyOwner::pet); };
    windows().showMenuBar = [] { MenuView::shared().showMenuPanel(); };
    windows().setMenuItemEnabled = [](EMenuType item, bool on) { MenuView::shared().setMenuItemEnabled(item, on); };
    windows().openQuenching = [](PackageProp& equipment) { make<QuenchingView>(equipment)->show(); };
}

}  // namespace

void registerScenes() {
    registerLoginEntrances();
    registerWindows();
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<SDKLoginDelegateZoriRiza>(SceneSwitchSetManage::kLoginScene);
    switcher.registerScene<GameHallControl>(SceneSwitchSetManage::kHallScene);
    switcher.registerScene<GameFight>(GameFight::kScene);
    for (const int room : {SceneSwitchSetManage::kRoomScene, 21}) switcher.registerScene<GameRoomControl>(room);
    switcher.registerScene<ResourceUpdateCtrl>(23);
    switcher.registerScene<GameArenaControl>(GameArenaControl::kScene);
    switcher.registerScene<GuildWarLobby>(GuildWarLobby::kScene);
}

}  // namespace game
