/*
 * Maps an icon's name to what a tap on it does, by a table whose rows hold up to two functions:
 * one that may refuse and one that opens. openHallIcon finds the row, asks the first function if
 * there is one, and then runs the second. Many rows make a window and show it; others request a
 * scene, call a manager or post a notification.
 */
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
#include "core/Texts.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/base/Missing.h"
#include "engine/base/Notifications.h"
#include "hall/room/RoomRequest.h"
#include "hall/town/Houses.h"
#include "hall/town/RankBattleEntrance.h"
#include "session/ButtonConfig.h"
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

// enterActivity passes these numbers on as they are.
constexpr int kHeavenChestActivity = 1, kWinnerActivity = 2;

bool mayEnterTreasury() {
    // A guild id of 0 counts as no guild: the player gets the message, and the scene is not
    // requested.
    if (ownPlayer().guildId > 0) return true;
    PopHintBaseView::showMessage(text("TXT_TREA_BAOKU_08"));
    return false;
}

void enterActivity(int activity) {
    // begin() can refuse, and then nothing is sent.
    if (RoomRequest::shared().begin()) CommonManage::shared().sendEnterActivity(activity);
}

// The functions are plain pointers, so the table's lambdas can capture nothing and must fetch what
// they need when they are called.
struct HallIcon {
    std::string_view name;
    // Null when the player always may. If he may not, he is told why.
    bool (*mayOpen)() = nullptr;
    // Called without a test for null, so a row must set it although the default is null.
    void (*open)() = nullptr;
};

// A name should have one row, since the search stops at the first match. The guild war row checks
// the gate itself, because the notification it posts leads to GameHallControl::sendSwitchScene,
// which requests the scene without a check. It must carry a boxed int, as that method takes no
// other type. For the sale and the world boss the answer is turned round: true from
// askForBagPassword or offersDownload keeps the icon from opening.
const HallIcon kHallIcons[] = {
    {IconName::kVip, nullptr, [] { make<VipView>()->show(); }},
    {IconName::kFirstRecharge, nullptr, [] { make<FCAwardView>()->show(); }},
    {IconName::kRecharge, nullptr, [] { make<ConsumeCtrl>(ConsumeCtrl::CsmType::recharge)->show(); }},
    {IconName::kTreasury, mayEnterTreasury, [] { requestScene(kTreasuryScene); }},
    {IconName::kDailyMissions, nullptr, [] { make<DailyMissionPopView>()->show(); }},
    {IconName::kExperience, nullptr, [] { make<ExperienceView>(ExperienceView::Opener::hallIcon)->show(); }},
    {IconName::kDailyCheck, nullptr, [] { make<DailyCheckView>()->show(); }},
    {IconName::kHeavenChest, nullptr, [] { enterActivity(kHeavenChestActivity); }},
    {IconName::kLevelGifts, nullptr, [] { make<ConsumeCtrl>(ConsumeCtrl::CsmType::level)->show(); }},
    {IconName::kLottery, nullptr, [] { make<NewDailyLotteryView>()->show(); }},
    {IconName::kSale, [] { return !askForBagPassword(); }, [] { make<SalePromotionView>()->show(); }},
    {IconName::kOnlineGift, nullptr, [] { make<OnlineAwardsView>()->show(); }},
    {IconName::kNews, nullptr, [] { make<FlexibleChooseView>()->show(); }},
    {IconName::kPets, nullptr, PetView::open},
    {IconName::kPractice, nullptr, [] { make<PracticeEntranceView>()->show(); }},
    {IconName::kSoloCup, nullptr, RankBattleEntrance::enterSoloCup},
    {IconName::kCups, nullptr, [] { make<RankBattleEntrance>()->show(); }},
    {IconName::kGuildWar, [] { return passesGate(House::guildWar); },
     [] { post(kHouseTapped, box(static_cast<int>(House::guildWar))); }},
    {IconName::kDailySupply, nullptr, [] { make<DailySupplyView>()->show(); }},
    {IconName::kMedalSignIn, nullptr, [] { make<CheckInView>()->show(); }},
    {IconName::kFreeDiamonds, nullptr, [] { ChargeManager::shared().requestGemFree(); }},
    {IconName::kSkillRefining, nullptr, [] { SkillRefiningView::open(); }},
    {IconName::kWinner, nullptr, [] { enterActivity(kWinnerActivity); }},
    {IconName::kWorldBoss, [] { return !offersDownload(); }, [] { WorldBossManager::shared().showEntranceView(); }},
};

}  // namespace

void openHallIcon(std::string_view name) {
    const auto icon = std::ranges::find(kHallIcons, name, &HallIcon::name);
    // An unknown name is reported and opens nothing, so a new icon needs a row in the table.
    if (icon == std::end(kHallIcons)) return reportMissing("hall icon", name);
    // The check can show the player a message, so it is made once, on the tap itself, and not to
    // find out in advance whether an icon would open.
    if (!icon->mayOpen || icon->mayOpen()) icon->open();
}

}  // namespace game
