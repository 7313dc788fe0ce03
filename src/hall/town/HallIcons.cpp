#include "hall/town/HallIcons.h"

#include <algorithm>

#include "activities/boss/WorldBossManager.h"
#include "activities/daily/CheckInView.h"
#include "activities/daily/DailyCheckView.h"
#include "activities/daily/DailySupplyView.h"
#include "activities/daily/ExperienceView.h"
#include "activities/lottery/NewDailyLotteryView.h"
#include "activities/missions/DailyMissionPopView.h"
#include "activities/news/FlexibleChooseView.h"
#include "activities/practice/PracticeEntranceView.h"
#include "activities/treasury/TreasureView.h"
#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/lock/BagLock.h"
#include "bag/windows/PetView.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/base/Missing.h"
#include "engine/base/Notifications.h"
#include "hall/cups/RankBattleEntrance.h"
#include "hall/room/RoomRequest.h"
#include "hall/town/Houses.h"
#include "session/CommonManage.h"
#include "session/updates/DownloadOffer.h"
#include "shop/gifts/ConsumeCtrl.h"
#include "shop/gifts/FCAwardView.h"
#include "shop/gifts/OnlineAwardsView.h"
#include "shop/mall/sale/SalePromotionView.h"
#include "shop/vip/VipView.h"
#include "smithy/skills/SkillRefiningView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kHeavenChestActivity = 1, kWinnerActivity = 2;

bool reachesLevelOf(const char* levelSwitch, const char* hint) {
    return reachesLevel(toInt(ServerSwitches::getValueByKey(levelSwitch)), hint);
}

bool mayEnterTreasury() {
    if (ownPlayer().guildId > 0) return true;
    PopHintBaseView::showMessage(text("TXT_TREA_BAOKU_08"));
    return false;
}

void enterActivity(int activity) {
    if (RoomRequest::shared().begin()) CommonManage::shared().sendEnterActivity(activity);
}

struct HallIcon {
    std::string_view name;
    // Tells the player why not.
    bool (*mayOpen)() = nullptr;
    void (*open)() = nullptr;
};

const HallIcon kHallIcons[] = {
    {"VIP", nullptr, [] { make<VipView>()->show(); }},
    {"chargeAward", nullptr, [] { make<FCAwardView>()->show(); }},
    {"consume", nullptr, [] { make<ConsumeCtrl>(ConsumeCtrl::CsmType::recharge)->show(); }},
    {"crown", mayEnterTreasury, [] { requestScene(kTreasuryScene); }},
    {"daily_mission", nullptr, [] { make<DailyMissionPopView>()->show(); }},
    {"experience", nullptr, [] { make<ExperienceView>(ExperienceView::Opener::hallIcon)->show(); }},
    {"dailycheck", nullptr, [] { make<DailyCheckView>()->show(); }},
    {"heavenchest", nullptr, [] { enterActivity(kHeavenChestActivity); }},
    {"levelPackage", nullptr, [] { make<ConsumeCtrl>(ConsumeCtrl::CsmType::level)->show(); }},
    {"lottery", nullptr, [] { make<NewDailyLotteryView>()->show(); }},
    {"newMallEntrance", [] { return !askForBagPassword(); }, [] { make<SalePromotionView>()->show(); }},
    {"online", nullptr, [] { make<OnlineAwardsView>()->show(); }},
    {"notice", nullptr, [] { make<FlexibleChooseView>()->show(); }},
    {"pet", nullptr, PetView::open},
    {"practiceEntrance", nullptr, [] { make<PracticeEntranceView>()->show(); }},
    {"pvprank", nullptr, RankBattleEntrance::enterSoloCup},
    {"rank_battle_entrance", nullptr, [] { make<RankBattleEntrance>()->show(); }},
    {"rankFight", [] { return reachesLevelOf("unionOptNeedLevel", "TXT_UNION_GUILD_FIGHT_NOCOM"); },
     [] { post(kHouseTapped, box(static_cast<int>(House::guildWar))); }},
    {"signIn", nullptr, [] { make<DailySupplyView>()->show(); }},
    {"signIn_medal", nullptr, [] { make<CheckInView>()->show(); }},
    {"tapjoy", nullptr, [] { ChargeManager::shared().requestGemFree(); }},
    {"weaponUp", nullptr, [] { SkillRefiningView::open(); }},
    {"winner", nullptr, [] { enterActivity(kWinnerActivity); }},
    {"worldboss", [] { return !offersDownload(); }, [] { WorldBossManager::shared().showEntranceView(); }},
};

}  // namespace

void openHallIcon(std::string_view name) {
    const auto icon = std::ranges::find(kHallIcons, name, &HallIcon::name);
    if (icon == std::end(kHallIcons)) return reportMissing("hall icon", name);
    if (!icon->mayOpen || icon->mayOpen()) icon->open();
}

}  // namespace game
