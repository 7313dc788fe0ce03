/*
 * Puts the town and the panels together, and on each arrival sets up the menu bar, the chat, the
 * music and the guide. The guide works by closing first: initGuide locks the town and its houses,
 * onGuideStateUpdate opens houses as the steps are announced, and endGuide lifts the locks. A
 * timer drives the clock and also counts the time until the pointer to the tasks appears, which
 * the next touch removes.
 */
#include "hall/town/GameHallView.h"

#include <utility>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/platform/ChannelManager.h"
#include "core/scenes/SceneController.h"
#include "engine/scene/Stage.h"
#include "hall/MenuView.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/town/DashBoard.h"
#include "hall/town/GameHallUI.h"
#include "hall/town/TownMap.h"
#include "session/ButtonConfig.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "session/QeliReviewVersionManager.h"
#include "session/guide/GuideManage.h"
#include "social/chat/ChatView.h"
#include "social/chat/ChattingManager.h"
#include "ui/animation/Actor.h"

namespace game {

namespace {

// Both the timer's period and what each tick adds to mIdleSeconds, so that the sum stays in
// seconds.
constexpr int kClockSeconds = 5;

}  // namespace

GameHallView::GameHallView() : mTown(add(make<TownMap>())), mPanels(add(make<GameHallUI>(), {.order = 2})) {
    GameRoom::shared().roomType = RoomType::matchedArena;
    // Hidden, since this publisher sends no notices.
    add(make<DashBoard>(), {.at = {20, Stage::size().height - 110}, .anchor = {0, 1}}).setVisible(false);
    schedule<&GameHallView::updateDate>(kClockSeconds);
    takeTouches(1, false);
}

void GameHallView::onEntered() {
    auto& common = CommonManage::shared();
    Pvp2v2NetworkHander::shared();
    MenuView::shared().showMenuPanel();
    ChattingManager::shared();
    ChatView::shared().displayChatViewPannel();
    keepTownMusicPlaying();
    // Lifts the ban that leaveHallFor sets on the way to a fight.
    common.popupsAllowed = true;
    // The flag is set even when nothing opens, because the guide is running or the address is
    // empty.
    if (!std::exchange(common.isAnnouncementShown, true)) showAnnouncement();
    // Follows the calls that show the menu panel and the chat, since a running guide hides the
    // chat again.
    initGuide();
    ChannelManager::shared().setFloatButtonVisible(true);
    QeliReviewVersionManager::shared().showButton();
    // GameHallControl::onLeave clears this flag, so the steps below end with the first visit.
    if (!common.isFirstHall) return;
    QeliReviewVersionManager::shared().fetchTime();
    ChargeManager::shared().resumePurchases();
}

void GameHallView::onLeave() {
    ChannelManager::shared().setFloatButtonVisible(false);
    stopObserving();
}

void GameHallView::showAnnouncement() {
    const std::string& address = CommonManage::shared().announcement;
    if (!GuideManage::shared().isGUide() && !address.empty()) ChannelManager::shared().showAnnounceWebView(address);
}

// ---- the guide

void GameHallView::initGuide() {
    constexpr int kLastLevelWithoutBag = 3;
    auto& guide = GuideManage::shared();
    if (!guide.isGUide()) return endGuide();  // the guide may have ended in another scene
    mTown.isLocked = true;
    initGuideHouse(false);
    auto& bar = MenuView::shared();
    // At level 3 the pack is treated like the four items below; from level 4 on it is left as it
    // is.
    if (ownPlayer().level <= kLastLevelWithoutBag) bar.displayMenu(EMenuType::pack);
    for (const auto item : {EMenuType::community, EMenuType::mail, EMenuType::role, EMenuType::mall})
        bar.displayMenu(item);
    ChatView::shared().hideChatViewPannel();
    guide.getNextGuideLayer();
    observe<&GameHallView::onGuideStateUpdate>(GuideManage::kStateUpdated);
}

void GameHallView::initGuideHouse(bool enable) {
    // The cards' house is not in this list, so neither the start nor the end of the guide changes
    // it.
    for (const House house : {House::arena, House::stages, House::guild, House::ranking, House::smithy, House::guildWar,
                              House::auction, House::marriage}) {
        mTown.setHouseOpen(house, enable);
    }
}

void GameHallView::onGuideStateUpdate(Object* carried) {
    const auto* step = unbox<std::string>(carried);
    if (!step) return;
    const auto leadTo = [this](House house) {
        mTown.setHouseOpen(house, true);
        GuideManage::shared().getNextGuideLayer();
    };
    if (*step == GuideManage::kToArena) {
        leadTo(House::arena);
    } else if (*step == GuideManage::kToStages) {
        // The town moves first, so that it has its new position when leadTo asks for the next
        // guide layer.
        mTown.moveTo({0, -238});
        leadTo(House::stages);
    } else if (*step == GuideManage::kToSmithy) {
        leadTo(House::smithy);
    } else if (*step == GuideManage::kToPack) {
        MenuView::shared().openMenu(EMenuType::pack);
    } else if (*step == GuideManage::kToGifts) {
        // The rebuild replaces the icons, so the lookup has to come after it. If the player lacks
        // the icon, no guide layer is placed here.
        mPanels.refreshButton();
        if (const Node* gifts = mPanels.findIcon(IconName::kRecharge))
            GuideManage::shared().setGuideLayerByPosition(gifts->windowBox());
    } else if (*step == GuideManage::kGuideEnd && !GuideManage::shared().isGUide()) {
        // Both conditions count: the end step changes nothing while the guide still runs.
        endGuide();
    }
}

// Runs on each arrival without a guide too, so its calls have to work when nothing was locked.
void GameHallView::endGuide() {
    mTown.isLocked = false;
    initGuideHouse(true);
    ChatView::shared().showChatViewPannel();
    MenuView::shared().openAllMenus();
}

// ---- the clock and the idle player

void GameHallView::updateDate() {
    mPanels.displayDateTime();
    // While the pointer is up or not wanted, the ticks serve the clock alone and no idle time is
    // added.
    if (mTaskLead || !GuideManage::shared().needShowTaskArrow()) return;
    mIdleSeconds += kClockSeconds;
    // If the switch says 20, the ticks at 5, 10, 15 and 20 do nothing and the one at 25 shows the
    // pointer.
    if (mIdleSeconds > toInt(ServerSwitches::getValueByKey("taskLeadShowDistance"))) showTaskLead();
}

void GameHallView::showTaskLead() {
    mTaskLead = &add(make<Node>(), {.order = 2});
    // The first pair is written out because it gives the list its type. Both actors hang under one
    // node, so a single remove takes them away.
    for (const auto& [sheet, at] : {std::pair("OperationArrow", Point{985, 98}), {"PromptTask", {970, 260}}}) {
        mTaskLead->add(make<Actor>(loadSheet("UI/NewPlayerLead", sheet), 0, Play::looping), {.at = at})
            .schedule<&Actor::updateAnimation>();
    }
}

bool GameHallView::touchBegan(const Touch&) {
    if (mTaskLead) {
        // With the pointer null again, updateDate resumes its count, from zero.
        std::exchange(mTaskLead, nullptr)->remove();
        mIdleSeconds = 0;
    }
    return false;
}

}  // namespace game
