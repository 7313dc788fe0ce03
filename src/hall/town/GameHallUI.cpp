/*
 * Keeps the hall's icons in step with the features behind them. Requests go out when the icons are
 * built; the answers return through a callback from iconSwitch or through an observed
 * notification, whose handler reads a manager's state and then shows, hides or animates an icon.
 * refreshButton replaces mIcons as a whole, so the handlers find icons by name each time and keep
 * no pointers to them. A tap runs through iconTouchUpInside to openHallIcon.
 */
#include "hall/town/GameHallUI.h"

#include "activities/boss/WorldBossManager.h"
#include "activities/daily/CheckInManager.h"
#include "activities/daily/DailySupplyManager.h"
#include "activities/lottery/DailyLotteryManager.h"
#include "activities/practice/WarriorTrainingMgr.h"
#include "activities/treasury/TreasureManager.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/pets/PetManager.h"
#include "core/Times.h"
#include "hall/town/GameHallBtnManager.h"
#include "hall/town/HallIcons.h"
#include "hall/town/TaskTip.h"
#include "hall/town/UserInfoView.h"
#include "session/CommonManage.h"
#include "shop/gifts/MonthCardManager.h"
#include "shop/vip/VipManage.h"
#include "ui/text/SpriteText.h"

namespace game {

GameHallUI::GameHallUI() {
    constexpr int kBarTouches = -190;
    // These callbacks are in place before refreshButton sends the requests whose answers they
    // serve. They can be made while mIcons is still null, because they read it when they are
    // called.
    mFirstCharge = make<FCManager>(iconSwitch(IconName::kFirstRecharge));
    DailySupplyManager::shared().onOffer = iconSwitch(IconName::kDailySupply);
    DailyLotteryManager::shared().onOpen = iconSwitch(IconName::kLottery);
    WorldBossManager::shared().onOpen = iconSwitch(IconName::kWorldBoss);
    refreshButton();
    add(make<UserInfoView>(), {.at = {15, 715}, .anchor = {0, 1}});
    mClock = &add(make<SpriteText>("fontSysTime"), {.at = {185, 637}, .anchor = {0, 0}});
    // Fills the clock at once, since GameHallView's timer calls this again only after its first
    // five seconds.
    displayDateTime();
    if (TaskTip::isOffered()) add(make<TaskTip>(), {.order = 10});
    takeTouches(kBarTouches);
    // findIcon goes through mIcons, so this has to follow refreshButton. For a player without the
    // icon nothing is requested.
    if (findIcon(IconName::kMedalSignIn)) {
        CheckInManager::shared().onOffer = iconSwitch(IconName::kMedalSignIn);
        CheckInManager::shared().requestCanCheckIn();
    }
    if (findIcon(IconName::kTreasury)) TreasureManager::shared().requestTreasureState();
    observe<&GameHallUI::treasureResponds>(TreasureManager::kTimeChanged);
    observe<&GameHallUI::refreshActivity>(CommonManage::kQueue);
    observe<&GameHallUI::vipResponds>(VipManage::kQueue);
    observe<&GameHallUI::packResponds>(PackManage::kQueue);
    observe<&GameHallUI::setConsumeBtnAnimationState>(MonthCardManager::kRecordArrived);
    observe<&GameHallUI::onGetMonthCardRewardSucceed>(MonthCardManager::kRewardGranted);
    // Uses what is known of the month card by now. The record that refreshButton asked for runs
    // this again when it arrives.
    setConsumeBtnAnimationState();
}

void GameHallUI::refreshButton() {
    // The old icons go with their manager, so a pointer from findIcon must not be kept across this
    // call.
    if (mIcons) mIcons->remove();
    mIcons = &add(make<GameHallBtnManager>(slot<&GameHallUI::iconTouchUpInside>(this)));

    auto& vip = VipManage::shared();
    vip.sendGetOnlineGiftInfo();
    vip.sendGetVipInfo();
    PetManager::shared().sendGetPet();
    WorldBossManager::shared().requestNeedShowWorldBoss();

    for (const char* name : {IconName::kExperience, IconName::kGuildWar, IconName::kFirstRecharge})
        mIcons->changeBtnAnimateStateWithName(name, true);
    // The flag sits in the shared VipManage, so icons built later stay still too once the gifts
    // have been opened.
    mIcons->changeBtnAnimateStateWithName(IconName::kLevelGifts, !vip.levelGiftsOpened);
    mIcons->changeBtnAnimateStateWithName(IconName::kPractice, WarriorTrainingMgr::holdsTrainingItem());

    mFirstCharge->sendCheckoutWhetherNeedShowRewardMessage();
    DailySupplyManager::shared().chekoutAndChangeDailySupplyBtnVisibility();
    DailyLotteryManager::shared().sendRequstLottery();
    MonthCardManager::shared().sendGetTodayRewardRecord();
}

Callback<bool> GameHallUI::iconSwitch(const char* name) {
    // Keeps the pointer to the name and not a copy of its text, so the name must live as long as
    // the callback, as a constant does. It also serves the new icons after refreshButton has run.
    return slot(this, [this, name](bool shown) { mIcons->showOrHiddenBtnWithName(name, shown); });
}

const Node* GameHallUI::findIcon(std::string_view name) const {
    return mIcons->buttonWithButtonName(name);
}

// In this edition the server's news never says that one of the two activities is open, so their icons are hidden.
void GameHallUI::refreshActivity() {
    // The queue announces other commands too, and those must leave the icons alone.
    if (CommonManage::shared().lastCommand() != CommonManage::kActivityNews) return;
    for (const char* name : {IconName::kHeavenChest, IconName::kWinner}) {
        mIcons->showOrHiddenBtnWithName(name, false);
        mIcons->changeBtnAnimateStateWithName(name, false);
    }
}

void GameHallUI::showGuildWarIcon(bool shown) {
    mIcons->showOrHiddenBtnWithName(IconName::kGuildWar, shown);
}

void GameHallUI::vipResponds() {
    const int command = VipManage::shared().lastCommand();
    if (command == VipManage::kVipState)
        mIcons->changeBtnAnimateStateWithName(IconName::kVip, ownPlayer().vipAwardAvailable);
    if (command == VipManage::kOnlineGift) refreshOnlineGift();
}

void GameHallUI::refreshOnlineGift() {
    constexpr int kNoneLeft = -1;
    const int gift = VipManage::shared().onlineGiftSid(), seconds = VipManage::shared().onlineGiftSeconds();
    mIcons->showOrHiddenBtnWithName(IconName::kOnlineGift, gift != kNoneLeft);
    if (auto* icon = mIcons->buttonWithButtonName(IconName::kOnlineGift)) icon->setRemainingTime(seconds, kWhite);
    // Gift 5 with 120 seconds left shows the icon with its countdown but without animation; at 0
    // seconds it animates. Gift -1 hides it, and gift 0 leaves it visible but still.
    mIcons->changeBtnAnimateStateWithName(IconName::kOnlineGift, seconds <= 0 && gift > 0);
}

void GameHallUI::treasureResponds() {
    const auto& treasury = TreasureManager::shared();
    if (auto* icon = mIcons->buttonWithButtonName(IconName::kTreasury))
        icon->setRemainingTime(treasury.countdownSeconds, treasury.isContested() ? Color{0, 255, 0} : kWhite);
}

void GameHallUI::packResponds() {
    const int command = PackManage::shared().lastCommand();
    // A change in either pack can add or take away a training item, so the icon is judged anew.
    if (command == PackManage::kItemPack || command == PackManage::kEquipmentPack)
        mIcons->changeBtnAnimateStateWithName(IconName::kPractice, WarriorTrainingMgr::holdsTrainingItem());
}

void GameHallUI::iconTouchUpInside(const std::string& name) {
    // Both cases are noted in a shared manager as well as on the icon, so the note outlasts this
    // layer and its icons.
    if (name == IconName::kLevelGifts) {
        VipManage::shared().levelGiftsOpened = true;
        mIcons->changeBtnAnimateStateWithName(name, false);
    } else if (name == IconName::kExperience) {
        ButtonConfigManager::shared().canShowExpBtn = false;
        mIcons->showOrHiddenBtnWithName(name, false);
    }
    openHallIcon(name);
}

void GameHallUI::setConsumeBtnAnimationState() {
    const auto& card = MonthCardInfo::shared();
    // The icon animates for a card whose reward is still to be had today. Without a card, or with
    // the reward taken, it is still.
    mIcons->changeBtnAnimateStateWithName(IconName::kRecharge, card.isOwned && !card.isTakenToday);
}

void GameHallUI::onGetMonthCardRewardSucceed() {
    mIcons->changeBtnAnimateStateWithName(IconName::kRecharge, false);
}

// A finger that just misses an icon neither drags the town nor enters a house.
bool GameHallUI::touchBegan(const Touch& touch) {
    // On a stage of 1280 by 720 the first area is that of three top icons with their margin: 3 *
    // 83 + 10 = 259 wide and 83 + 10 = 93 high. The second begins where the left bar does and is
    // 24 wider.
    return Rect(1021, 627, 259, 93).contains(touch.now) || Rect(10, 96, 120, 510).contains(touch.now);
}

void GameHallUI::displayDateTime() {
    std::string now = Utils::localTimeWithGMT_Time(0);
    // The timer comes round more often than the text need change, and an equal text is not set
    // again.
    if (now == mTime) return;
    mTime = std::move(now);
    mClock->setText(mTime);
}

}  // namespace game
