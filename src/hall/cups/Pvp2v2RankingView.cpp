/*
 * Runs the scene of the corps cup: presses become requests, and replies change the card, the
 * ranking and the buttons of the view. Room replies and the friend list come straight to their
 * handlers, while the cup's own packets come as notifications from the queue of
 * Pvp2v2NetworkHander. Two flags, one for the ranking page and one for the card, decide when the
 * loading window is hidden. The card counts as complete with the score, not with the names.
 */
#include "hall/cups/Pvp2v2RankingView.h"

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "hall/MenuView.h"
#include "hall/cups/Corps.h"
#include "hall/cups/CorpsCupView.h"
#include "hall/cups/CorpsDialogs.h"
#include "hall/cups/CupRanking.h"
#include "hall/cups/CupRuleView.h"
#include "hall/cups/CupScore.h"
#include "hall/cups/Pvp2v2NetworkHander.h"
#include "hall/room/DirectRoomEntry.h"
#include "hall/room/RoomRequest.h"
#include "hall/room/panels/SelectPropertyView.h"
#include "social/chat/ChatView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {
namespace {

void requestCorpsScore(bool isOwn, int corpsId) {
    SendablePack(5000, 11029).writeByte(isOwn).writeInt(corpsId).send();
}

void openFellowProfile(int playerId) {
    // Without a player id there is no profile to open, so a hint is shown.
    if (playerId == 0) return PopHintBaseView::showMessage(text("TXT_VIP_CHOICE_TEAM"));
    make<RoleOtherInfoView>(playerId)->show();
}

}  // namespace

Pvp2v2RankingView::Pvp2v2RankingView() : SceneController({.interval = 1, .posts = false}) {
    using Self = Pvp2v2RankingView;
    mView = &add(make<CorpsCupView>(slot<&Self::menuCallback>(this), slot<&Self::showChosenCorps>(this)));

    handOver(RoomRequest::kMade, slot(this, [](PackageUnit& in) { enterRoom(in); }));
    handOver(RoomRequest::kJoined, slot(this, [](PackageUnit& in) { enterJoinedRoom(in); }));
    on<&Self::readFriends>(InviteListView::kPlayerList);
    observe<&Self::onNotify>(Pvp2v2NetworkHander::kQueue);
}

void Pvp2v2RankingView::onEntered() {
    MenuView::shared().showMenuPanel();
    ChatView::shared().displayChatViewPannel();
    awaitCard();
    // Entering waits for two replies. Whichever comes first leaves the loading window open for the
    // other.
    mAwaitsPage = true;
    SendablePack(5000, 11031).send();  // the cup's hours
    mView->ranking().requestRankList();
    Pvp2v2NetworkHander::requestOwnCorps();
}

// ---- the player

void Pvp2v2RankingView::menuCallback(CorpsCupButton button) {
    switch (button) {
        case CorpsCupButton::back:
            return requestScene(kHallScene);
        case CorpsCupButton::rules:
            return make<CupRuleView>(Cup::corps)->show();
        case CorpsCupButton::create:
            return openInviteList();
        case CorpsCupButton::ownCorps:
            return showOwnCorps();
        case CorpsCupButton::fightItems:
            return make<SelectPropertyView>()->show();
        case CorpsCupButton::start:
            return startMatch();
        case CorpsCupButton::leader:
        case CorpsCupButton::member:
            return openFellowProfile(mView->playerOf(button));
    }
}

void Pvp2v2RankingView::showChosenCorps() {
    // A row must be chosen when this is called, as the result is dereferenced unchecked.
    const CupRank& corps = *mView->ranking().chosen();
    // A masked corps is not asked for at all, so no loading starts either.
    if (corps.isMasked()) return mView->maskCard();
    awaitCard();
    // The score is not requested here: readOwnCorps does that once the corps has come.
    if (corps.hasOwnPlayer()) return Pvp2v2NetworkHander::requestOwnCorps();
    SendablePack request(5000, 11040);
    // The fields go out in a fixed order, each id before its name: corps, leader, member, server.
    request.writeInt(corps.id).writeString(corps.name);
    request.writeInt(corps.leaderId).writeString(corps.leaderName);
    request.writeInt(corps.memberId).writeString(corps.memberName);
    request.writeInt(corps.serverId).writeString(corps.serverName).send();
    requestCorpsScore(false, corps.id);
}

bool Pvp2v2RankingView::needsCorps() const {
    // Goes by the last own corps that was read, so until that reply comes the player counts as
    // having none.
    if (!mIsInCorps) PopHintBaseView::showMessage(text("TXT_VIP_NOT_JION_TEAM"));
    return !mIsInCorps;
}

void Pvp2v2RankingView::showOwnCorps() {
    // Done first, so the row is released even if the player turns out to have no corps.
    mView->ranking().cancelSelectedState();
    if (needsCorps()) return;
    awaitCard();
    Pvp2v2NetworkHander::requestOwnCorps();
}

void Pvp2v2RankingView::startMatch() {
    if (!needsCorps()) RoomRequest::shared().send(SendablePack(3004, 32));
}

void Pvp2v2RankingView::openInviteList() {
    const auto list =
        make<RefInviteListView>(RefInviteListView::Category::friendsOnly, slot<&Pvp2v2RankingView::onInvite>(this));
    list->show();
    list->requestPlayerList();
    // A weak reference: the window may be closed before its list arrives, and readFriends then
    // drops the reply.
    mInviteList = list;
}

void Pvp2v2RankingView::onInvite(int playerId) {
    // Nothing is sent until a name has been entered. The id is captured by value because this call
    // is over by then.
    make<InputCorpsNameView>(slot(this, [playerId](const std::string& name) {
        SendablePack(5000, 11020).writeInt(playerId).writeString(name).send();
    }))->show();
}

// ---- the server

void Pvp2v2RankingView::awaitCard() {
    constexpr float kLongestWait = 5;
    mAwaitsCard = true;
    LoadingPopView::showLoading(text("TXT_UNION_GERENPAIWEI_1"), kLongestWait,
                                slot<&Pvp2v2RankingView::endLoading>(this));
    // The old corps goes at once, so its data can't be taken for that of the one being loaded.
    mView->clearCard();
}

void Pvp2v2RankingView::endLoading() {
    // Gives up both waits. A reply that comes later is still shown, since onNotify reads it
    // whatever the flags say.
    mAwaitsCard = mAwaitsPage = false;
}

void Pvp2v2RankingView::onNotify(Object* packet) {
    const auto* received = unbox<PackageUnit>(packet);
    if (!received) return;
    PackageUnit in(received->command, received->body);  // other observers read the same packet
    // Remembered so that the loading window is hidden only by the packet that ends the wait. Later
    // packets leave alone a window that something else may have opened.
    const bool wasLoading = mAwaitsPage || mAwaitsCard;
    switch (in.command) {
        case CupRanking::kCorpsPage:
            mAwaitsPage = false;
            mView->ranking().readPage(in);
            break;
        case Pvp2v2NetworkHander::kScore:
            // Cleared before reading, so a refused or incomplete score ends the wait too.
            mAwaitsCard = false;
            readScore(in);
            break;
        case Pvp2v2NetworkHander::kCupHours:
            mView->showCupTime(in.readString());
            break;
        case Pvp2v2NetworkHander::kOwnCorps:
            readOwnCorps(in);
            break;
        case Pvp2v2NetworkHander::kOtherCorps:
            readOtherCorps(in);
            break;
    }
    if (wasLoading && !mAwaitsPage && !mAwaitsCard) LoadingPopView::hideLoading();
}

void Pvp2v2RankingView::readOwnCorps(PackageUnit& in) {
    const int corpsId = in.readInt();
    // An id of 0 or less means there is no corps to read. The method then changes nothing and asks
    // for no score.
    const auto corps = corpsId > 0 ? readWhole(in, Corps::read) : std::nullopt;
    if (!corps) return;
    mView->showCorps(*corps);
    // Asks the card, so the corps must be on it first.
    mIsInCorps = mView->isOwnPlayerOnCard();
    mView->setCreationEnabled(!mIsInCorps);
    requestCorpsScore(true, corpsId);
}

void Pvp2v2RankingView::readOtherCorps(PackageUnit& in) {
    in.readInt();  // not used
    if (const auto corps = readWhole(in, Corps::read)) mView->showCorps(*corps);
}

void Pvp2v2RankingView::readScore(PackageUnit& in) {
    if (in.readByte() != 1) return;
    const auto score = readWhole(in, CupScore::read);
    if (!score) return;
    // A hidden score masks the whole card, except for the corps's own players. This too relies on
    // the corps being on the card already.
    if (score->stealth == 1 && !mView->isOwnPlayerOnCard()) return mView->maskCard();
    mView->showScore(*score);
}

void Pvp2v2RankingView::readFriends(PackageUnit& in) {
    if (mInviteList) mInviteList->readPlayerList(in);
}

}  // namespace game
