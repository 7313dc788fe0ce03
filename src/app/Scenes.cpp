#include "app/Scenes.h"

#include "battle/scenes/GameFight.h"
#include "core/SceneSwitchSetManage.h"
#include "core/Texts.h"
#include "hall/MenuView.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/room/GameRoomControl.h"
#include "login/LoginEntrances.h"
#include "login/SDKLoginDelegate.h"
#include "session/updates/ResourceUpdateCtrl.h"

namespace game {

namespace {

// Until the hall and the other scenes behind the login are here.
void enterHall(PackageUnit&, int) {
    auto& switcher = SceneSwitchSetManage::shared();
    if (switcher.hasScene(SceneSwitchSetManage::kHallScene))
        return switcher.switchScene(SceneSwitchSetManage::kHallScene);
    AlertView::tell(text("TXT_LOGIN_TIPS_LOGIN_SUCCESS"));
}

void registerLoginEntrances() {
    for (const auto entrance : {LoginEntrance::hall, LoginEntrance::roleCreation, LoginEntrance::roleSelection,
                                LoginEntrance::tutorialFight}) {
        loginEntrances()[entrance] = enterHall;
    }
}

void registerWindows() {
    windows().showMenuBar = [] { MenuView::shared().showMenuPanel(); };
    windows().setMenuItemEnabled = [](EMenuType item, bool on) { MenuView::shared().setMenuItemEnabled(item, on); };
}

}  // namespace

void registerScenes() {
    registerLoginEntrances();
    registerWindows();
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<SDKLoginDelegateZoriRiza>(SceneSwitchSetManage::kLoginScene);
    switcher.registerScene<GameFight>(GameFight::kScene);
    for (const int room : {SceneSwitchSetManage::kRoomScene, 21}) switcher.registerScene<GameRoomControl>(room);
    switcher.registerScene<ResourceUpdateCtrl>(23);
    switcher.registerScene<GameArenaControl>(GameArenaControl::kScene);
    switcher.registerScene<GuildWarLobby>(GuildWarLobby::kScene);
}

}  // namespace game
