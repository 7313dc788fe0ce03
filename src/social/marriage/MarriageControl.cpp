/*
 * Runs the marriage system between server and windows. Requests go out from the submit methods,
 * and the replies registered in the constructor update the own player's fianceId and spouseId, by
 * which entrance() picks a window. A proposal or a wedding is first stored and announced by the
 * heart, and a tap on the heart then opens or confirms it. The windows report back by
 * notifications, and showWindow() and onCloseWindow() keep at most one of them open.
 */
#include "social/marriage/MarriageControl.h"

#include "actors/players/PlayerManage.h"
#include "actors/players/TitleManager.h"
#include "bag/PackManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/CommonManage.h"
#include "social/ShownName.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/FriendControl.h"
#include "social/marriage/ChooseWeddingView.h"
#include "social/marriage/HeartBeatView.h"
#include "social/marriage/LetterView.h"
#include "social/marriage/ProposeView.h"
#include "social/marriage/WeddingHallView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kMarriageModule = 3021;
// Seconds between two looks at the reply queue, and also between two tries to bring the heart
// back.
constexpr float kMarriagePoll = 0.2f;

void tellMarriageNews(const std::string& news) {
    PopHintBaseView::showMessage(news);
    ChattingManager::shared().recvSystemChatMsg(news);
}

// The church has no scene number: for the server the player stays in the scene before.
void changeToWeddingScene(const Ref<WeddingHallView>& view) {
    SceneSwitchSetManage::shared().switchScene(AutoQuitScene::holding(view), "wedding_scene");
}

// Expects wornTitle to be set already. The message is read into a copy, so that a cut one falls
// back to the known title and leaves no half-read one behind. A title the player owns is replaced
// in place, another is added to the list. If the title is unknown in both places, nothing changes.
void readMarriageTitle(Player& player, PackageUnit& in) {
    TitleConfig* owned = player.getTitleByID(player.wornTitle);
    const TitleConfig* known = owned ? owned : TitleManager::shared().titleConfigWithSID(player.wornTitle);
    if (!known) return;
    TitleConfig title = *known;
    title.readFromUnit(in);
    if (in.isCut()) title = *known;
    (owned ? *owned : player.titles.emplace_back()) = std::move(title);
}

}  // namespace

// Rows 1 to 4 map to the kinds of the same number; others, such as 0 or 5, give none.
ProposeEffectEnum getEffectTypeByPropId(int row) {
    return row >= 1 && row <= 4 ? static_cast<ProposeEffectEnum>(row) : ProposeEffectEnum::none;
}

// A proposal counts as answered as soon as its item has left the bag, because the friend may take a long time.
MarriageControl::MarriageControl()
    : Keeper("MARRY_RECV_BUFFER_IDENTIFY", {.interval = kMarriagePoll, .posts = false}),
      mProposing(make<PendingRequest>(5062, PackManage::kItemPack)),
      mOrdering(make<PendingRequest>(5060, 5063)) {
    on<&MarriageControl::readProposal>(5056);
    on<&MarriageControl::readWeddingRequest>(5060);
    on<&MarriageControl::readAcceptance>(5062);
    on<&MarriageControl::readMarriage>(5063);
    on<&MarriageControl::endEngagement>(5068);
    on<&MarriageControl::endEngagementAndClose>(5069);
    on<&MarriageControl::endMarriage>(5070);
    on<&MarriageControl::endBoth>(5071);
    observe<&MarriageControl::onCloseWindow>(kCloseWindow);
    observe<&MarriageControl::onWriteLetterRequest>(kWriteLetter);
    observe<&MarriageControl::onHeartBeatClick>(kHeartTapped);
    observe<&MarriageControl::setHeartShutStatus>(kHeartShut);
}

// Marriage is tested before engagement, so a player with both ids set gets to the church.
void MarriageControl::entrance() {
    if (ownPlayer().spouseId > 0) return changeToWeddingScene(make<WeddingHallView>());
    if (ownPlayer().fianceId > 0) return showWindow(make<ChooseWeddingView>());
    showWindow(make<ProposeView>());
}

// ---- requests

bool MarriageControl::submitProposeLetter(int receiverId, std::string_view letter) {
    // The kind comes from onWriteLetterRequest(), which has to run before the letter is submitted.
    return mProposing->send(SendablePack(kMarriageModule, 5055)
                                .writeShort(static_cast<int>(mChosenKind))
                                .writeInt(receiverId)
                                .writeString(letter));
}
// mProposerId is set when the heart is tapped, just before the letter opens.
void MarriageControl::responsePropose(bool accept) {
    SendablePack(kMarriageModule, 5057).writeInt(mProposerId).writeByte(accept).send();
}
bool MarriageControl::submitWeddingRequest(int style) {
    return mOrdering->send(SendablePack(kMarriageModule, 5059).writeShort(style));
}

// ---- replies

bool MarriageControl::isReady() const {
    // Holding replies back while the heart is shown keeps a second proposal from replacing the one
    // in mProposal before the player has seen it.
    return CommonManage::shared().popupsAllowed && !mIsHeartShown;
}

// The fields must be read in the order of the message. The two strings may stand in one braced
// list, because such a list is evaluated from left to right: name first, then letter. Nothing is
// stored before the check for a cut message.
void MarriageControl::readProposal(PackageUnit& in) {
    const int kind = in.readSignedShort();
    const int proposer = in.readInt();
    Proposal proposal{kind, proposer, in.readString(), in.readString()};
    if (in.isCut()) return;
    mProposal = std::move(proposal);
    showHeartBeatView();
}

void MarriageControl::readWeddingRequest(PackageUnit& in) {
    const int wedding = in.readInt();
    if (in.isCut()) return;
    mWeddingId = wedding;
    showHeartBeatView();
}

// Once fianceId is set, entrance() offers the choice of a wedding.
void MarriageControl::readAcceptance(PackageUnit& in) {
    const int partner = in.readInt();
    if (in.isCut()) return;
    tellMarriageNews(fill(text("TXT_MARRY_PROMPT_PROPOSE_SUCCESS"), {{"/s", shownName(in.readString())}}));
    onCloseWindow();
    ownPlayer().fianceId = partner;
}

void MarriageControl::readMarriage(PackageUnit& in) {
    const int spouse = in.readInt();
    // This string and the one after the title are not used, but must be read to reach the fields
    // behind them.
    in.readString();
    const int title = in.readSignedShort();
    in.readString();
    if (in.isCut()) return;
    Player& player = ownPlayer();
    player.spouseId = spouse;
    player.fianceId = 0;
    // Set before readMarriageTitle(), which looks the title up by this id.
    player.wornTitle = title;
    readMarriageTitle(player, in);
    changeToWeddingScene(make<HoldingWeddingView>());
}

void MarriageControl::endEngagement() {
    ownPlayer().fianceId = 0;
    tellMarriageNews(text("TXT_MARRY_PROMPT_END_PROPOSE_SUCCESS"));
}

void MarriageControl::endEngagementAndClose() {
    onCloseWindow();
    endEngagement();
}

// Titles are touched only if the worn one is a marriage title; a player who wears another kind
// keeps them.
void MarriageControl::endMarriage() {
    Player& player = ownPlayer();
    player.spouseId = 0;
    const TitleConfig* worn = player.getTitleByID(player.wornTitle);
    if (worn && worn->kind == TitleConfig::Kind::marriage) {
        player.titles.clear();
        player.wornTitle = 0;
    }
    onCloseWindow();
    tellMarriageNews(text("TXT_MARRY_PROMPT_END_MARRY_SUCCESS"));
}

// endMarriage() leaves fianceId alone, so it is cleared here. The player gets one piece of news,
// not two.
void MarriageControl::endBoth() {
    ownPlayer().fianceId = 0;
    endMarriage();
}

// ---- the heart

void MarriageControl::showHeartBeatView() {
    // Stops the reply queue until onCloseWindow() clears the flag.
    mIsHeartShown = true;
    make<HeartBeatView>()->show();
}

// When a change of scenes has closed the heart, it comes back later: what it announces is still waiting.
void MarriageControl::setHeartShutStatus(Object* status) {
    // After a tap, value 1, onHeartBeatClick() takes over. With 0 the heart returns later, and
    // until then mIsHeartShown stays true and keeps the queue waiting.
    const int* byTap = unbox<int>(status);
    if (byTap && *byTap != 1) schedule<&MarriageControl::bringHeartBack>(kMarriagePoll);
}

// Runs every 0.2 seconds until popups are allowed, then stops itself, so that the heart is shown
// once.
void MarriageControl::bringHeartBack() {
    if (!CommonManage::shared().popupsAllowed) return;
    unschedule<&MarriageControl::bringHeartBack>();
    showHeartBeatView();
}

// Closing first also lets the reply queue go on. Each announcement is emptied as it is taken, so a
// later tap cannot open it again. A proposal goes before a wedding, which needs no window: its
// confirmation is sent at once.
void MarriageControl::onHeartBeatClick() {
    onCloseWindow();
    if (const auto proposal = std::exchange(mProposal, std::nullopt)) {
        mProposerId = proposal->proposer;  // only now, because responsePropose() answers the open letter
        showWindow(make<ReceivedLetterView>(getEffectTypeByPropId(proposal->kind), proposal->name, proposal->letter));
    } else if (const auto wedding = std::exchange(mWeddingId, std::nullopt)) {
        SendablePack(kMarriageModule, 5061).writeInt(*wedding).writeByte(1).send();
    }
}

// ---- the windows

void MarriageControl::onWriteLetterRequest(Object* row) {
    const int* number = unbox<int>(row);
    if (!number) return;
    // Remembered here because submitProposeLetter() gets only the receiver and the text.
    mChosenKind = getEffectTypeByPropId(*number);
    // The answer may come after the letter is open, since the letter reads the friends only when
    // its list is opened.
    FriendControl::shared().requestFriendsList();
    showWindow(make<NewLetterView>(mChosenKind));
}

// mWindow is a weak reference, so the caller's reference has to hold the new window until it is
// shown.
void MarriageControl::showWindow(const Ref<PopViewBase>& window) {
    if (mWindow) mWindow->dismiss();
    mWindow = window;
    window->show();
}

void MarriageControl::onCloseWindow() {
    mIsHeartShown = false;
    // Uses dismiss() and not close(), because close() of a marriage window posts kCloseWindow,
    // which leads back here.
    if (mWindow) mWindow->dismiss();
}

}  // namespace game
