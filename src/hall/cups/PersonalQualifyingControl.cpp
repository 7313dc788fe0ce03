/*
 * Runs the solo cup's scene: it turns server replies into calls on the view, and taps into
 * requests or popups. A card is put together from two replies, profile and statistics, which
 * requestPlayerInfo() asks for; mAskedId, mHasProfile and mHasScore keep track of them, and a
 * timer ends the wait. mQueueSeconds is the queue's state: it has a value just while the player is
 * queued, and the buttons for queue, skills and pet decide by it.
 */
#include "hall/cups/PersonalQualifyingControl.h"

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/details/SkillInfoView.h"
#include "bag/pets/PetInfoView.h"
#include "bag/pets/PetManager.h"
#include "bag/windows/PetView.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/MenuView.h"
#include "hall/cups/CupRuleView.h"
#include "hall/cups/PersonalQualifyingView.h"
#include "hall/rankings/RankingParts.h"
#include "hall/room/panels/SelectPropertyView.h"
#include "items/model/PropManage.h"
#include "items/pets/Pet.h"
#include "session/ButtonConfig.h"
#include "session/CommonManage.h"
#include "smithy/skills/SkillRefiningView.h"
#include "social/chat/ChatView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "social/profile/RoleSelfInfoView.h"
#include "social/profile/SetTitleView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {
namespace {

void openRefiningFromCup() {
    const ButtonConfig* rule = ButtonConfigManager::shared().buttonConfigWithButtonName(IconName::kSkillRefining);
    // Without a rule for the button nothing opens, and no message appears.
    if (!rule) return;
    if (rule->isCanOpen()) {
        SkillRefiningView::open();
    } else {
        // The level shown is one above minLevel: 29 gives 30. Adding in 64 bits keeps the sum from
        // overflowing.
        PopHintBaseView::showMessage(fill(text("TXT_UNION_GERENPAIWEI_7"), {{"/s", std::int64_t{rule->minLevel} + 1}}));
    }
}

}  // namespace

PersonalQualifyingControl::PersonalQualifyingControl() : SceneController({.posts = false}) {
    using Self = PersonalQualifyingControl;
    // Created first, since the replies below are handed to the view and its ranking.
    mView = &add(make<PersonalQualifyingView>(slot<&Self::menuCallback>(this), slot<&Self::requestChosenPlayer>(this)));

    on<&Self::readMatch>(49);
    auto& replies = add(make<SceneQueue>("PERSONAL_QUALIFYING_RECV_BUFFER_IDENTIFY"));
    for (const int change : {kQueueJoined, kQueueLeft}) replies.handOver(change, slot<&Self::readQueueChange>(this));
    replies.handOver(CupRanking::kSoloPage, slot<&CupRanking::readPage>(&mView->ranking()));
    replies.handOver(11012, slot(this, [this](PackageUnit& in) { mView->showCupTime(in.readString()); }));
    replies.handOver(11014, slot<&Self::readScore>(this));

    observe<&Self::commonResponds>(CommonManage::kQueue);
    observe<&Self::packResponds>(PackManage::kQueue);
    observe<&Self::playerTitleChange>(SetTitleView::kChosen);
}

void PersonalQualifyingControl::onEntered() {
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
    mView->ranking().requestRankList();
    SendablePack(5000, 11011).send();  // the cup's hours
    // The scene starts with the own card, which is requested with 0 as the server's id.
    requestPlayerInfo(ownPlayer().uid, 0);
}

// ---- the card

void PersonalQualifyingControl::requestPlayerInfo(int playerId, int serverId) {
    constexpr float kLongestWait = 20;
    LoadingPopView::showLoading(text("TXT_UNION_GERENPAIWEI_1"));
    // commonResponds() compares with this id, so a late profile of another player is not shown.
    mAskedId = playerId;
    mHasProfile = mHasScore = false;
    CommonManage::shared().sendGetHeroInfo(playerId, serverId);
    SendablePack(5000, 11013).writeInt(playerId).writeInt(serverId).send();
    // Restarts the wait; a timer left from the previous card would otherwise give up on this one
    // too early.
    unschedule<&PersonalQualifyingControl::giveUpCard>();
    scheduleOnce<&PersonalQualifyingControl::giveUpCard>(kLongestWait);
}

void PersonalQualifyingControl::requestChosenPlayer() {
    // Runs when a row has been chosen, and relies on chosen() not being null.
    const CupRank& rank = *mView->ranking().chosen();
    requestPlayerInfo(rank.id, rank.serverId);
}

void PersonalQualifyingControl::commonResponds() {
    const auto& common = CommonManage::shared();
    // The command is checked first, so viewedHero is looked at just for a reply that brings a
    // profile.
    if (common.lastCommand() != CommonManage::kHeroInfo || common.viewedHero->uid != mAskedId) return;
    mView->showPlayerInfo(*common.viewedHero);
    mHasProfile = true;
    dissmissLoading();
}

void PersonalQualifyingControl::readScore(PackageUnit& in) {
    if (in.readByte() == 0) return;
    const CupScore score = CupScore::read(in);
    // A refused or cut reply leaves mHasScore false, so the timer keeps running and giveUpCard()
    // tells the player.
    if (in.isCut()) return;
    mView->showPlayerScore(score, mAskedId == ownPlayer().uid);
    mHasScore = true;
    dissmissLoading();
}

// Profile and statistics come in two replies. With one of them the player may go on; if the other never comes, he is
// told so.
void PersonalQualifyingControl::dissmissLoading() {
    // The timer stops once both replies are there, while the loading popup goes with the first.
    if (mHasProfile && mHasScore) unschedule<&PersonalQualifyingControl::giveUpCard>();
    LoadingPopView::hideLoading();
}

void PersonalQualifyingControl::giveUpCard() {
    LoadingPopView::hideLoading();
    PopHintBaseView::showMessage(text("TXT_UNION_GERENPAIWEI_5"));
}

bool PersonalQualifyingControl::showsOwnCard() const {
    return mView->shownPlayer() && mView->shownPlayer()->uid == ownPlayer().uid;
}

void PersonalQualifyingControl::packResponds() {
    // New equipment redraws the own card; the card of another player stays as it is.
    if (PackManage::shared().lastCommand() == PackManage::kWears && showsOwnCard()) mView->showPlayerInfo(ownPlayer());
}

void PersonalQualifyingControl::playerTitleChange() {
    if (showsOwnCard()) mView->showTitle(ownPlayer());
}

// ---- the queue

void PersonalQualifyingControl::readQueueChange(PackageUnit& in) {
    if (in.readByte() == 0 || in.isCut()) return;
    // One handler serves both commands, and the command tells joining from leaving.
    const bool isQueued = in.command == kQueueJoined;
    mQueueSeconds.reset();
    // Stopped in either case, so that a repeated reply about joining counts from 0 again with a
    // single timer.
    unschedule<&PersonalQualifyingControl::tick>();
    if (isQueued) {
        mQueueSeconds = 0;
        schedule<&PersonalQualifyingControl::tick>(1);
    }
    mView->showQueue(mQueueSeconds);
    // Locks these menu items while the player waits, and frees them once he has left the queue.
    for (const EMenuType item : {EMenuType::mall, EMenuType::role, EMenuType::pack, EMenuType::task})
        MenuView::shared().setMenuItemEnabled(item, !isQueued);
}

void PersonalQualifyingControl::tick() {
    // The value exists here because tick() is scheduled just while the player is queued.
    mView->showQueue(++*mQueueSeconds);
}

void PersonalQualifyingControl::readMatch(PackageUnit& in) {
    if (in.readByte() == 1) SceneSwitchSetManage::shared().switchScene(kFightScene);
}

// ---- buttons

void PersonalQualifyingControl::menuCallback(SoloCupButton button) {
    switch (button) {
        case SoloCupButton::back:
            return requestScene(kHallScene);
        case SoloCupButton::rules:
            return make<CupRuleView>(Cup::solo)->show();
        case SoloCupButton::ownCard:
            // Otherwise the ranking would still mark a player who is no longer on the card.
            mView->ranking().cancelSelectedState();
            return requestPlayerInfo(ownPlayer().uid, 0);
        case SoloCupButton::details:
            return openDetails();
        case SoloCupButton::fightItems:
            return make<SelectPropertyView>()->show();
        case SoloCupButton::queue:
            // Asks to leave with 11002 or to join with 11000. mQueueSeconds changes later, when
            // the reply reaches readQueueChange(), so the request alone alters nothing on the
            // screen.
            mQueueRequest->send(SendablePack(3004, mQueueSeconds ? 11002 : 11000));
            return;
        case SoloCupButton::firstSkill:
        case SoloCupButton::secondSkill:
            return openSkill(button == SoloCupButton::firstSkill);
        case SoloCupButton::pet:
            return openPet();
    }
}

void PersonalQualifyingControl::openDetails() {
    if (showsOwnCard()) return make<RoleSelfInfoView>()->show();
    // With no player on the card, nothing opens.
    if (const Ref<Player> player = mView->shownPlayer())
        make<RoleOtherInfoView>(player, RoleOtherInfoView::Buttons::statistics)->show();
}

// A player who waits in the queue can look at his skills and his pet, but not change them.
void PersonalQualifyingControl::openSkill(bool isFirst) {
    if (showsOwnCard() && !mQueueSeconds) return openRefiningFromCup();
    const Player* player = mView->shownPlayer();
    const Weapon* weapon = player ? player->getEquipment<Weapon>(WearType::weapon) : nullptr;
    if (!weapon) return;
    const auto [first, second] = weapon->refinedSkills;
    // The first button falls back to the second skill: skills 0 and 7 give 7 for both buttons,
    // while 5 and 0 give 5 for the first and nothing for the second.
    const int sid = isFirst && first > 0 ? first : second;
    if (const EquipSkill* skill = sid > 0 ? PropManage::shared().equipmentSkillWithSkillID(sid) : nullptr)
        make<SkillInfoView>(*skill)->show();
}

void PersonalQualifyingControl::openPet() {
    if (showsOwnCard() && !mQueueSeconds) {
        if (PetManager::shared().pets().empty()) return PopHintBaseView::showMessage(text("TXT_UNION_PETTIPS1"));
        return PetView::open();
    }
    const Player* player = mView->shownPlayer();
    // Reached for another player's card or while queued: shows the pet that the player on the card
    // has equipped, and nothing if there is none.
    if (const Pet* pet = player ? player->getEquipment<Pet>(WearType::pet) : nullptr) make<PetInfoView>(*pet)->show();
}

}  // namespace game
