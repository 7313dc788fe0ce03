/*
 * Builds the ordered steps that a session runs at login and logout, as three lists of plain
 * functions. Small templates and wrappers turn calls on the keepers into such steps. The last
 * login step connects reply numbers from the queues of CommonManage and PackManage to readers in
 * other folders. The steps pass nothing to each other except through the keepers, so a step's
 * place in its list decides what it finds ready.
 */
#include "app/SessionLists.h"

#include "activities/boss/WorldBossManager.h"
#include "activities/daily/DailySupplyManager.h"
#include "activities/lottery/DailyLotteryManager.h"
#include "activities/missions/ExpeditionCtrl.h"
#include "activities/missions/SpeedActionController.h"
#include "activities/news/AnnounceControl.h"
#include "activities/news/FlexibleManage.h"
#include "activities/tasks/TaskManage.h"
#include "activities/tasks/UpgradeAwardManager.h"
#include "activities/treasury/TreasureManager.h"
#include "actors/players/PlayerManage.h"
#include "actors/players/TitleManager.h"
#include "actors/tables/BulletBombConfig.h"
#include "actors/tables/MagicSkillConfig.h"
#include "actors/tables/MonsterConfig.h"
#include "actors/tables/PVEConfigManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "actors/tables/StateEffectConfig.h"
#include "actors/tables/VipTable.h"
#include "app/Edition.h"
#include "bag/PackManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/ProductManager.h"
#include "bag/lock/BagLock.h"
#include "bag/pets/PetManager.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "guild/UnionManage.h"
#include "guild/war/UnionWarRoom.h"
#include "hall/MenuView.h"
#include "hall/room/invitations/Invitations.h"
#include "items/awards/AwardTable.h"
#include "items/cards/CardSkillControl.h"
#include "items/model/PropManage.h"
#include "items/pets/PetTables.h"
#include "session/ButtonConfig.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/PropertyManage.h"
#include "session/QeliReviewVersionManager.h"
#include "session/guide/GuideManage.h"
#include "shop/auction/AuctionManage.h"
#include "shop/gifts/MonthCardManager.h"
#include "shop/vip/VipManage.h"
#include "smithy/quenching/QuenchingManager.h"
#include "smithy/skills/SkillRefiningManager.h"
#include "social/chat/AnnounceManager.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChatView.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/FriendControl.h"
#include "social/mail/MailControl.h"
#include "social/marriage/MarriageControl.h"
#include "social/sharing/SocialManager.h"

namespace game {

namespace {

// For keepers that may stay as they are: nothing is released first, so one that already exists
// keeps its object and its state. The call is made only so that the keeper exists from this step
// on.
template <class T>
void create() {
    T::shared();
}

// For keepers that read tables: they are made anew, since the login may have brought newer tables.
template <class T>
void load() {
    // The release has to come first. Without it, shared() would hand back the present object, with
    // what it read from the older tables.
    T::release();
    T::shared();
}

// Wraps a member call in a function without arguments, so that it fits into a list. It stands
// among the login's steps and is also the only reset step. The object itself stays until the
// release list drops it.
void resetCommon() {
    CommonManage::shared().reset();
}

// Has to run after the step that loads ProductManager, because that step replaces the object. Ids
// told earlier would come from the one about to be released.
void tellProductIds() {
    ChannelManager::shared().doSendInfoToJava(JavaAndVorasNetworkType::productIds,
                                              ProductManager::shared().getProductIdStringFormat());
}

// Some replies arrive in one keeper's queue but are read by another keeper. Those readers may be released and made
// anew, so each is looked up when its reply comes.
void handOverReplies() {
    // The lambdas capture nothing, so no slot holds a reference to a reader. Of these readers only
    // PetManager has steps in the session's lists; shared() reaches the others when their reply
    // arrives.
    auto& common = CommonManage::shared();
    common.handOver(5209, slot(&common, [](PackageUnit& in) { ExpeditionCtrl::shared().readState(in); }));
    common.handOver(5213, slot(&common, [](PackageUnit& in) { SpeedActionController::shared().readState(in); }));
    common.handOver(8629, slot(&common, [](PackageUnit& in) { MonthCardManager::shared().readOwned(in); }));
    // The constructor of PackManage binds its other numbers itself, and these five are not among
    // them. This runs as the last login step, when PackManage and PetManager have already been
    // made.
    auto& bag = PackManage::shared();
    bag.handOver(PackManage::kPetWear, slot(&bag, [](PackageUnit& in) { PetManager::shared().readWears(in); }));
    // The package stays unnamed because nothing is read from it: the arrival of this number is
    // enough to ask for the password.
    bag.handOver(PackManage::kLocked, slot(&bag, [](PackageUnit&) { openBagPassword(); }));
    bag.handOver(8541, slot(&bag, [](PackageUnit& in) { SkillRefiningManager::shared().parseRefiningInfo(in); }));
    bag.handOver(8545, slot(&bag, [](PackageUnit& in) { SkillRefiningManager::shared().parseRefiningEventLog(in); }));
    bag.handOver(8561, slot(&bag, [](PackageUnit& in) { QuenchingManager::shared().parseQuenchingResult(in); }));
}

}  // namespace

// The order within a list matters. The text resource is cleared and filled first, PropManage is
// loaded before GoodsManage, since a Goods finds its item there, and PetTables comes before
// PetManager. A keeper made by create starts anew at the next login only if the release list names
// it, while one made by load is replaced at login in any case. The release list also names some
// that no login step makes, such as GameRoom and MenuView.
SessionSteps sessionSteps() {
    // One step per line, however short the lines are.
    // clang-format off
    return {
        .load =
            {
                Utils::clearTextResource,
                Utils::initTextResource,
                load<AwardTable>,
                load<TaskManage>,
                load<PropManage>,
                resetCommon,
                load<PlayerBasicInfoConfig>,
                load<GoodsManage>,
                create<PropertyManage>,
                load<VipTable>,
                load<VipManage>,
                load<UnionManage>,
                create<MarriageControl>,
                load<TitleManager>,
                load<SocialManager>,
                load<WorldBossManager>,
                load<ButtonConfigManager>,
                load<ProductManager>,
                load<PetTables>,
                create<PetManager>,
                load<AnnounceControl>,
                load<TreasureManager>,
                load<CardSkillControl>,
                create<PackManage>,
                load<MonsterConfig>,
                load<BulletBombConfig>,
                load<MagicSkillConfig>,
                load<StateEffectConfig>,
                load<PVEConfigManage>,
                load<PVPConfigManage>,
                create<UpgradeAwardManager>,
                create<FriendControl>,
                create<MailControl>,
                create<DailyLotteryManager>,
                create<ChargeManager>,
                Edition::chooseStrategies,
                create<AuctionManage>,
                tellProductIds,
                create<FlexibleManage>,
                create<Invitations>,
                create<UnionWarRoom>,
                create<ChattingManager>,
                handOverReplies,
            },
        .reset =
            {
                resetCommon,
            },
        .release =
            {
                BulletBombConfig::release,
                MagicSkillConfig::release,
                StateEffectConfig::release,
                PropertyManage::release,
                PlayerBasicInfoConfig::release,
                PlayerManage::release,
                UpgradeAwardManager::release,
                CommonManage::release,
                FriendControl::release,
                MailControl::release,
                PackManage::release,
                DailySupplyManager::release,
                ChattingManager::release,
                ChatChannelView::releaseChatChannelView,
                AnnounceManager::releaseAnnounceManager,
                ChatView::releaseChatView,
                GameRoom::release,
                MenuView::removeInstance,
                AuctionManage::release,
                TitleManager::release,
                MarriageControl::release,
                SocialManager::release,
                ProductManager::release,
                ChargeManager::release,
                DailyLotteryManager::release,
                PetManager::release,
                AnnounceControl::release,
                GuideManage::release,
                TreasureManager::release,
                QeliReviewVersionManager::release,
            },
    };
    // clang-format on
}

}  // namespace game
