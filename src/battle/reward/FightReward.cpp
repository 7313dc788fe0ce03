/*
 * Runs the reward screen from its first request to the way back. The constructor sends 82, the
 * reply 98 builds the result panel, and 86 brings the results that start the summary. When the
 * steps of the summary are done, a refight is offered if there is a price for it, else the cards
 * are drawn if there are some, else the screen is left. Packets can come ahead of their phase:
 * early results, picks and remaining cards are kept in members until it begins. If the server
 * stays silent for too long, the timer set by enter() leaves the screen.
 */
#include "battle/reward/FightReward.h"

#include "actors/players/PlayerManage.h"
#include "battle/records/WayBack.h"
#include "battle/reward/CardDraw.h"
#include "battle/reward/PayPveView.h"
#include "battle/reward/ResultPanel.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "session/CommonManage.h"
#include "session/GameRoom.h"
#include "social/chat/AnnounceManager.h"
#include "social/chat/ChattingManager.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr const char* kRewardSounds[] = {"sfx_card.ogg", "sfx_get_point.caf"};
constexpr int kPickedCardReply = 84;
constexpr float kSummaryInterval = 0.2f;
// The summary is over at step 19. The outcome of a refight lets it run on up to step 15, and from
// step 16 leaves the screen at once.
constexpr int kLastSummaryStep = 19, kLastStepToWithdrawOffer = 15;

bool ownsTheRoom() {
    return GameRoom::shared().ownerUid == ownPlayer().uid;
}

// An outcome other than 1 or 2 gets the general hint. For 2 the text depends on whether the own
// player is the owner of the room.
const char* refightHint(int outcome) {
    constexpr int kPaid = 1, kTooPoor = 2;
    if (outcome == kPaid) return "TXT_PVE_TIPS_RE_FIGHT_SU";
    if (outcome != kTooPoor) return "TXT_PVE_TIPS_RE_FIGHT_WA";
    return ownsTheRoom() ? "TXT_CHAT_WARN_POINT_NOT_ENOUGH" : "TXT_PVE_TIPS_RE_FIGHT_FA";
}

}  // namespace

void FightReward::open(bool isWon) {
    const auto scene = AutoQuitScene::holding(make<FightReward>(isWon));
    SceneSwitchSetManage::shared().setCurrentScene(kRewardScene);
    SceneSwitchSetManage::shared().switchScene(scene, "FightReward");
}

FightReward::FightReward(bool isWon) : QueueKeeper(kQueue, {.posts = false}), mOwn(&ownPlayer()) {
    on<&FightReward::readResultKind>(98);
    on<&FightReward::readResults>(86);
    on<&FightReward::readPickedCard>(kPickedCardReply);
    on<&FightReward::readRemainingCards>(99);
    on<&FightReward::readRefightOffer>(116);
    on<&FightReward::readRefightOutcome>(118);
    on<&FightReward::readCardPrice>(145);
    observe<&FightReward::onCommonReply>(CommonManage::kQueue);
    observe<&FightReward::onRequestEnded>(PendingRequest::kEnded);

    add(makeFrom<Sprite>("UI/FightReward", "FightRewardBackGround.jpg"), {.at = {0, 0}, .anchor = {0, 0}})
        .scaleTo(size());
    mPlayers = &add(make<PlayersPanel>(isWon));

    enter(Phase::waiting);
    sendEnterToFightReward();
    // After a delay of 25 the request is repeated at an interval of 1, until readResultKind() gets
    // its reply and stops it.
    schedule<&FightReward::sendEnterToFightReward>(1, {.delay = 25});
}

void FightReward::onEntered() {
    mOwn->isOnRewardScreen = true;
    CommonManage::shared().popupsAllowed = false;
    for (const char* sound : kRewardSounds) Sound::shared().loadEffect(sound);
    AnnounceManager::shared().display();
}

// Takes back the flag and the sounds of onEntered(), and stops observing so that late notices
// don't reach a screen that is being left.
void FightReward::onLeave() {
    stopObserving();
    mOwn->isOnRewardScreen = false;
    for (const char* sound : kRewardSounds) Sound::shared().unloadEffect(sound);
}

// Other players may be quicker and pick their cards while the summary still runs here: these cards wait for the draw,
// if there will be one. Before the summary they are put aside, or the results behind them would never be read.
bool FightReward::isReady() const {
    if (mPhase != Phase::summary) return true;
    const auto next = NetWork::shared().getUnitForBuf(kQueue);
    return next && next->command != kPickedCardReply;
}

void FightReward::sendEnterToFightReward() {
    SendablePack(3006, 82).send();
}

// This reply and the results come twice when the server was only slow and has been asked again.
void FightReward::readResultKind(PackageUnit& in) {
    constexpr int kWithoutGeste = 2;
    const int kind = in.readByte();
    const int cards = in.readByte();
    // The panel marks that this reply has been handled: a second one must not add another panel. A
    // cut reply is ignored too, and the request goes on being repeated.
    if (mResultPanel || in.isCut()) return;
    unschedule<&FightReward::sendEnterToFightReward>();
    mHasGeste = kind != kWithoutGeste;
    mCardCount = cards;
    mResultPanel = &add(make<ResultPanel>(mHasGeste));
    // The results came first and were waiting for mHasGeste, which decides how they are read.
    if (mEarlyResults) readResults(*mEarlyResults);
}

void FightReward::readResults(PackageUnit& in) {
    // Results that come again are dropped here, or the summary would start over.
    if (mPhase != Phase::waiting) return;
    if (!mResultPanel) {
        // The packet is kept unread, since its layout isn't known before readResultKind() has run.
        mEarlyResults = in;
        return;
    }
    mResults = readFightResults(in, mHasGeste);
    enter(Phase::summary);
    mPlayers->showPlayers(mResults);
    // The players and the panel can be looked at for a while before the first step, at 3.2; the
    // others follow at intervals of 0.2.
    schedule<&FightReward::updateExpShow>(kSummaryInterval, {.delay = 3 + kSummaryInterval});
}

void FightReward::readPickedCard(PackageUnit& in) {
    const TurnedCard card = readTurnedCard(in);
    if (in.isCut()) return;
    const bool isOwn = card.picker == mOwn->uid;
    // The card that the player wants may have gone to somebody else: then he may buy another one.
    if (isOwn || card.index == mLastTouchedCard) {
        // Somebody else took the card that was being bought. Without its price, the next 145 opens
        // a prompt again instead of just replacing the number.
        if (!isOwn && mPurchase->isAwaited()) mCardPrice.reset();
        mPick->answer();
        mPurchase->answer();
    }
    // No draw is on screen yet, so startCardDraw() turns this card later. The requests above are
    // answered in either case.
    if (!mDraw) return mEarlyPicks.push_back(card);
    // The phase may be the same as before; what counts is that the wait for the server starts anew
    // with each card.
    enter(Phase::cards);
    mDraw->setCardInvert(card);
}

void FightReward::readRemainingCards(PackageUnit& in) {
    mRemainingCards = readList(in, in.readByte(), readTurnedCard);
    // The draw is over for the server, so an open question about buying a card has lost its
    // purpose.
    if (mPrompt) mPrompt->dismiss();
    turnRemainingCards();
}

void FightReward::readRefightOffer(PackageUnit& in) {
    const int price = in.readShort();
    // A cut offer leaves a price that came earlier as it was.
    if (!in.isCut()) mRefightPrice = price;
}

void FightReward::readRefightOutcome(PackageUnit& in) {
    const std::string hint(text(refightHint(in.readByte())));
    // Without the price, a summary that is still running goes on to the cards, or leaves, instead
    // of offering the refight again.
    mRefightPrice.reset();
    if (mSummaryStep > kLastStepToWithdrawOffer) switchScene();
    // The hint is shown after the switch, which would take it away unread.
    PopHintBaseView::showMessage(hint);
}

void FightReward::readCardPrice(PackageUnit& in) {
    const int price = in.readShort();
    if (in.isCut()) return;
    // One prompt is enough. If it asks for 10 and a price of 12 comes meanwhile, just the number
    // is replaced; answerPrompt() then finds that 10 isn't 12 and asks again.
    const bool hasAsked = std::exchange(mCardPrice, price).has_value();
    if (!hasAsked) askToPay();
}

void FightReward::askToPay() {
    const ResPath images("UI/FightReward");
    const int price = *mCardPrice;
    // The prompt passes on the price that it shows, so that the answer can be compared with the
    // latest one.
    mPrompt = AlertView::show(
        {.message = fill(text("TXT_PVE_OPEN_POKER"), {{"/s", price}}), .title = "fightRewardPrompt.png"},
        slot(this, [this, price](AlertView::Answer answer) { answerPrompt(answer, price); }));
}

// The room will remove the player who has left: the roster of the next fight may still name him.
void FightReward::onCommonReply() {
    const CommonManage& common = CommonManage::shared();
    if (common.lastCommand() == CommonManage::kRoomLeft) GameRoom::shared().ownerUid = common.departure.ownerUid;
}

// In each phase the wait for the server begins anew.
void FightReward::enter(Phase phase) {
    mPhase = phase;
    scheduleOnce<&FightReward::switchScene>(kPatience);
}

// Counts the summary's steps, one call at a time. With geste the steps run from 0 to 19 in 20
// calls. Without it they go from 6 to 12 and from 12 to 14, which makes 14 calls. The numbers are
// shown in the first call, and the later ones give time to read them.
void FightReward::updateExpShow() {
    if (mSummaryStep == 0) mResultPanel->showNumbers(mResults);
    if (mSummaryStep < kLastSummaryStep) {
        // There is less to read without geste.
        if (!mHasGeste && mSummaryStep == 6) {
            mSummaryStep = 12;
        } else {
            mSummaryStep += !mHasGeste && mSummaryStep == 12 ? 2 : 1;
        }
        return;
    }
    unschedule<&FightReward::updateExpShow>();
    // The offer takes the place of the card draw and is therefore checked first.
    if (mRefightPrice) return offerRefight();
    if (mCardCount == 0) return switchScene();
    startCardDraw();
}

void FightReward::offerRefight() {
    enter(Phase::refight);
    // The owner may be gone from the list of players; the view then gets an empty name.
    const Player* owner = PlayerManage::shared().getPlayer(GameRoom::shared().ownerUid);
    make<PayPveView>(ownsTheRoom(), *mRefightPrice, owner ? owner->name : "")->show();
}

void FightReward::startCardDraw() {
    enter(Phase::cards);
    mResultPanel->setVisible(false);
    // A full table of 18 cards needs the whole screen, while a smaller draw leaves the players
    // visible beside it.
    mPlayers->setVisible(mCardCount != CardDraw::kFullTable);
    mDraw = &add(make<CardDraw>(mCardCount));
    mDraw->onPick = slot<&FightReward::sendSelectCard>(this);
    mDraw->onOver = slot<&FightReward::switchScene>(this);
    // Picks are turned before the remaining cards, because the draw keeps the first content that
    // it gets for a card.
    for (const TurnedCard& card : mEarlyPicks) mDraw->setCardInvert(card);
    turnRemainingCards();
}

// The server may end the draw before it has begun here.
void FightReward::turnRemainingCards() {
    // Called from both sides, by the packet and by the start of the draw; whichever comes second
    // finds both parts and turns the cards.
    if (!mDraw || !mRemainingCards) return;
    for (const TurnedCard& card : *mRemainingCards) mDraw->setCardInvert(card);
    mDraw->setAllRevealed();
}

void FightReward::sendSelectCard(int card) {
    // No card is picked while a purchase is under way. The touched card is remembered if the
    // request went out, since replies are compared with it and a purchase names it.
    if (!mPurchase->isPending() && mPick->send(SendablePack(3006, 85).writeByte(card))) mLastTouchedCard = card;
}

void FightReward::answerPrompt(AlertView::Answer answer, int price) {
    if (answer == AlertView::ok) {
        const int diamonds = mOwn->diamonds.amount;
        if (price != mCardPrice) return askToPay();  // another price has come meanwhile
        if (diamonds < price) {
            // The hint names the diamonds that the player has, not the price. Nothing is sent, and
            // the known price stays.
            PopHintBaseView::showMessage(fill(text("TXT_PVE_CAN_NOT_OPEN_POKER"), {{"/s", diamonds}}));
        } else {
            mPurchase->send(SendablePack(3006, 146).writeByte(mLastTouchedCard));
        }
    }
    post("PopUpBuySelectNotify");
}

// A card that was refused can be asked for again.
void FightReward::onRequestEnded(Object* request) {
    if (request == mPurchase.get() && !mPurchase->wasAnswered()) mCardPrice.reset();
}

void FightReward::switchScene() {
    TextureCache::shared().dropUnused();
    // kRoomScene asks for the room of the fight; goBackTo() finds another scene if there is none.
    goBackTo(kRoomScene);
}

}  // namespace game
