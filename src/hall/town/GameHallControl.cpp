/*
 * Receives what tapped houses, server packages and the managers' queues report, and turns it into
 * scene changes or windows. For many houses a tap is just a request, and the change waits for the
 * answer in goOn or, for guilds, in unionResponds. Departures by scene number pass through
 * leaveHallFor, which sorts out the special numbers. The fights started by the guide and by the
 * world boss get there after a delay of one second.
 */
#include "hall/town/GameHallControl.h"

#include <algorithm>
#include <utility>

#include "activities/boss/WorldBossManager.h"
#include "activities/tasks/TaskManage.h"
#include "bag/cards/CardSkillView.h"
#include "bag/lock/BagLock.h"
#include "battle/scenes/PreludeFight.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/draw/Texture.h"
#include "guild/UnionManage.h"
#include "hall/room/DirectRoomEntry.h"
#include "hall/room/RoomRequest.h"
#include "hall/town/GameHallUI.h"
#include "hall/town/GameHallView.h"
#include "hall/town/Houses.h"
#include "login/account/MailBindDialog.h"
#include "session/CommonManage.h"
#include "session/Windows.h"
#include "session/guide/GuideManage.h"
#include "smithy/forge/SmithyPageData.h"
#include "social/marriage/MarriageControl.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

// The first fight's scene number leads from the hall into the second fight.
void openSecondFight() {
    const auto scene = AutoQuitScene::holding(make<PreludeFight>(Lesson::skill));
    SceneSwitchSetManage::shared().setCurrentScene(kFirstFightScene);
    SceneSwitchSetManage::shared().switchScene(scene, "NewPlayerGuideFight");
}

void leaveHallFor(int scene) {
    TextureCache::shared().dropUnused();
    // A second tap on the way to the hall is answered in the hall. 11, the first fight's other number, leads nowhere.
    if (scene == kHallScene || scene == 11) return;
    // This number has to be caught before the general switch below, because its scene is built by
    // hand and not looked up by number.
    if (scene == kFirstFightScene) return openSecondFight();
    // GameHallView::onEntered allows popups again on the next visit to the hall.
    if (scene == kFightScene) CommonManage::shared().popupsAllowed = false;
    SceneSwitchSetManage::shared().switchScene(scene);
}

void enterSmithy() {
    const SmithyPage page = GuideManage::shared().isGUide() ? SmithyPage::refining : SmithyPage::strengthen;
    // True from askForBagPassword keeps the smithy shut for this tap.
    if (!askForBagPassword()) windows().openSmithy(static_cast<int>(page));
}

}  // namespace

// mView has no value until the last line, so readGuildWarNews must not run before the constructor
// is done.
GameHallControl::GameHallControl() {
    handOver(RoomRequest::kMade, slot(this, [](PackageUnit& in) { enterRoom(in); }));
    handOver(RoomRequest::kJoined, slot(this, [](PackageUnit& in) { enterJoinedRoom(in); }));
    on<&GameHallControl::readGuildWarNews>(218);
    on<&GameHallControl::noteCards>(13410);
    observe<&GameHallControl::sendSwitchScene>(kHouseTapped);
    observe<&GameHallControl::newPlayerTaskRespond>(TaskManage::kGuideFight);
    observe<&GameHallControl::joinWorldBossFight>(WorldBossManager::kEntered);
    observe<&GameHallControl::commonResponds>(CommonManage::kQueue);
    observe<&GameHallControl::unionResponds>(UnionManage::kQueue);
    mView = &add(make<GameHallView>());
}

void GameHallControl::onLeave() {
    // existing() can give null, and then there is no flag to clear. Once it is cleared, later
    // visits skip the steps that GameHallView::onEntered keeps for the first one.
    if (CommonManage* common = CommonManage::existing()) common->isFirstHall = false;
    stopObserving();
}

void GameHallControl::sendSwitchScene(Object* house) {
    // The house travels as a boxed int, also when the guild war icon posts it. An object of
    // another type is ignored, and so is a number that has no case below.
    const int* number = unbox<int>(house);
    if (!number) return;
    switch (static_cast<House>(*number)) {
        case House::arena:
            return requestScene(kArenaScene);
        case House::stages:
            return requestScene(kStageLobbyScene);
        case House::guild:
            return requestScene(kGuildHouseScene);
        case House::ranking:
            return requestScene(kRankingScene);
        case House::smithy:
            return enterSmithy();
        case House::guildWar:
            return requestScene(kGuildWarScene);
        case House::auction:
            return requestScene(kAuctionScene);
        case House::marriage:
            return MarriageControl::shared().entrance();
        case House::cards:
            return openCards();
    }
}

void GameHallControl::goOn(int scene, PackageUnit&) {
    leaveHallFor(scene);
}

void GameHallControl::readGuildWarNews(PackageUnit& in) {
    // A 1 shows the icon; any other byte hides it.
    mView->panels().showGuildWarIcon(in.readByte() == 1);
}

// The server wants the player to look at his cards. They open once per visit, and not before he has arrived.
void GameHallControl::noteCards() {
    // exchange gives back the old flag: false for the first notice, which starts the timer, and
    // true for later ones, which do nothing.
    if (!std::exchange(mHasNotedCards, true)) scheduleOnce<&GameHallControl::openCards>(1.2f);
}

void GameHallControl::openCards() {
    // The cards may already be open, under their own loading popup.
    const auto showsCards = [](const auto& popup) { return dynamic_cast<CardSkillView*>(&*popup) != nullptr; };
    // If the player taps the cards' house within the 1.2 seconds, the timer finds the view among
    // the popups and makes no second one.
    if (std::ranges::none_of(PopViewManager::shared().shownPopups(), showsCards)) make<CardSkillView>()->show();
}

void GameHallControl::commonResponds() {
    // The handler gets no argument, so it reads from the manager which command has just come. The
    // guide holds back the mail dialog here, while showAnnouncement makes that check itself.
    const int command = CommonManage::shared().lastCommand();
    if (command == CommonManage::kAnnouncement) GameHallView::showAnnouncement();
    if (command == CommonManage::kMailAddressWanted && !GuideManage::shared().isGUide()) make<MailBindDialog>()->show();
}

// The guild's house has no scene of its own: the server answers with the own guild or with the list of all.
void GameHallControl::unionResponds() {
    const int command = UnionManage::shared().lastCommand();
    if (command == UnionManage::kMyUnion) leaveHallFor(kOwnGuildScene);
    if (command == UnionManage::kUnionList) leaveHallFor(kGuildListScene);
}

void GameHallControl::newPlayerSwitchScene() {
    leaveHallFor(kFirstFightScene);
}

void GameHallControl::joinWorldBossFightSwitchScene() {
    // With this number leaveHallFor also turns popups off.
    leaveHallFor(kFightScene);
}

}  // namespace game
