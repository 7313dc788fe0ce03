/*
 * Connects the game's screens to the numbers and hooks by which other code opens them.
 * registerWindows fills the functions in windows(), so that callers need not know the window
 * classes, and registerScenes maps scene numbers to scene classes in the shared switcher.
 * startGame calls registerScenes before it shows the first scene, so the mappings stand before any
 * switch between scenes.
 */
#include "app/Scenes.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/cups/Pvp2v2RankingView.h"
#include "hall/rankings/RankingList2.h"
#include "hall/town/GameHallControl.h"

#include "activities/treasury/TreasureView.h"
#include "app/Edition.h"
#include "battle/scenes/GameFight.h"
#include "battle/scenes/PreludeFight.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "guild/UnionManage.h"
#include "guild/screens/GameUnion.h"
#include "guild/screens/MyUnion.h"
#include "hall/MenuView.h"
#include "hall/arena/GameArenaControl.h"
#include "hall/room/GameRoomControl.h"
#include "hall/stages/GameTaskLobbyControll.h"
#include "session/updates/ResourceUpdateCtrl.h"
#include "shop/auction/AuctionCtrl.h"
#include "shop/mall/MallCtrl.h"
#include "smithy/forge/SmithyController.h"
#include "smithy/quenching/QuenchingView.h"

namespace game {

void registerWindows() {
    // The page comes as a plain int and is cast without a range check, so callers must pass a
    // number that SmithyPage defines.
    windows().openSmithy = [](int page) { SmithyController::open(static_cast<SmithyPage>(page)); };
    // The same controller as for openSmithy; only the owner argument makes it work on the pet's
    // equipment.
    windows().openPetSmithy = [](int page) { SmithyController::open(static_cast<SmithyPage>(page), SmithyOwner::pet); };
    // MenuView::shared is called when the hook runs, not here, so filling the hooks does not
    // itself create the menu.
    windows().showMenuBar = [] { MenuView::shared().showMenuPanel(); };
    windows().setMenuItemEnabled = [](EMenuType item, bool on) { MenuView::shared().setMenuItemEnabled(item, on); };
    windows().openQuenching = [](PackageProp& equipment) { make<QuenchingView>(equipment)->show(); };
}

void registerScenes() {
    registerWindows();
    // The login scene is registered in there, which is why kLoginScene is absent from the list
    // below. An edition can thus bring its own login without a change here.
    Edition::registerScreens();
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<GameHallControl>(kHallScene);
    switcher.registerScene<PreludeFight>(kFirstFightScene);
    switcher.registerScene<RankingList2>(kRankingScene);
    switcher.registerScene<PersonalQualifyingControl>(kSoloCupScene);
    switcher.registerScene<Pvp2v2RankingView>(kTeamCupScene);
    switcher.registerScene<GameUnion>(kGuildListScene);
    switcher.registerScene<MyUnion>(kOwnGuildScene);
    switcher.registerScene<GameFight>(kFightScene);
    // Both room numbers lead to the same class, so a switch to either one opens a GameRoomControl.
    for (const int room : {kRoomScene, kWinnersRoomScene}) switcher.registerScene<GameRoomControl>(room);
    switcher.registerScene<ResourceUpdateCtrl>(kDownloadScene);
    switcher.registerScene<TreasureView>(kTreasuryScene);
    switcher.registerScene<MallCtrl>(kMallScene);
    switcher.registerScene<AuctionCtrl>(kAuctionScene);
    switcher.registerScene<GameArenaControl>(kArenaScene);
    switcher.registerScene<GuildWarLobby>(kGuildWarScene);
    switcher.registerScene<GameTaskLobbyControll>(kStageLobbyScene);
}

}  // namespace game
