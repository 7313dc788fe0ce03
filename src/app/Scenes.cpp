#include "app/Scenes.h"
#include "hall/cups/PersonalQualifyingControl.h"
#include "hall/cups/Pvp2v2RankingView.h"
#include "hall/rankings/RankingList2.h"
#include "hall/town/GameHallControl.h"

#include "activities/treasury/TreasureView.h"
#include "app/Edition.h"
#include "battle/scenes/GameFight.h"
#include "battle/scenes/PreludeFight.h"
#include "core/SceneSwitchSetManage.h"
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

namespace {

void registerWindows() {
    windows().openSmithy = [](int page) { SmithyController::open(static_cast<SmithyPage>(page)); };
    windows().openPetSmithy = [](int page) { SmithyController::open(static_cast<SmithyPage>(page), SmithyOwner::pet); };
    windows().showMenuBar = [] { MenuView::shared().showMenuPanel(); };
    windows().setMenuItemEnabled = [](EMenuType item, bool on) { MenuView::shared().setMenuItemEnabled(item, on); };
    windows().openQuenching = [](PackageProp& equipment) { make<QuenchingView>(equipment)->show(); };
}

}  // namespace

void registerScenes() {
    registerWindows();
    Edition::registerScreens();
    auto& switcher = SceneSwitchSetManage::shared();
    switcher.registerScene<GameHallControl>(SceneSwitchSetManage::kHallScene);
    switcher.registerScene<PreludeFight>(SceneSwitchSetManage::kFirstFightScene);
    switcher.registerScene<RankingList2>(RankingList2::kScene);
    switcher.registerScene<PersonalQualifyingControl>(PersonalQualifyingControl::kScene);
    switcher.registerScene<Pvp2v2RankingView>(Pvp2v2RankingView::kScene);
    switcher.registerScene<GameUnion>(UnionManage::kListScene);
    switcher.registerScene<MyUnion>(UnionManage::kMyUnionScene);
    switcher.registerScene<GameFight>(GameFight::kScene);
    for (const int room : {SceneSwitchSetManage::kRoomScene, 21}) switcher.registerScene<GameRoomControl>(room);
    switcher.registerScene<ResourceUpdateCtrl>(23);
    switcher.registerScene<TreasureView>(TreasureView::kScene);
    switcher.registerScene<MallCtrl>(MallCtrl::kScene);
    switcher.registerScene<AuctionCtrl>(AuctionCtrl::kScene);
    switcher.registerScene<GameArenaControl>(GameArenaControl::kScene);
    switcher.registerScene<GuildWarLobby>(GuildWarLobby::kScene);
    switcher.registerScene<GameTaskLobbyControll>(GameTaskLobbyControll::kScene);
}

}  // namespace game
