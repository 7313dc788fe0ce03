/*
 * Draws the announcement board as two columns of cards and rebuilds it whenever a new list
 * arrives. Opening the popup starts a pending request, asks for the states and shows a loading
 * popup meanwhile. The answer goes through AnnounceControl, which returns the fixed cards and the
 * server's own; the end of the request brings the fixed cards alone. Both paths meet in
 * reloadActivity, which replaces the old board.
 */
#include "activities/news/AnnounceView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/platform/ChannelManager.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/system/Files.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

namespace {

constexpr Size kAnnounceCard{290, 160};

// The name may come from the server, so a path in it is not accepted.
Ref<Sprite> makeAnnounceIcon(const std::string& name) {
    const ResPath images("UI/Icon", "UI/Skill", "UI/Vip");
    // The separator test comes first and short-circuits, so a name with a slash or backslash never
    // reaches the file lookup.
    const bool isKnown = name.find_first_of("/\\") == std::string::npos && !Files::shared().find(name).empty();
    // A file that exists may still give no picture. In that case, as for an unknown name, the
    // standard icon below is used.
    if (const auto icon = isKnown ? make<Sprite>(name) : nullptr; icon && icon->hasPicture()) {
        shrinkToWidth(*icon, 64);
        return icon;
    }
    const auto standard = make<Sprite>("huodonglibao4.png");
    standard->setScale(0.8f);
    return standard;
}

Ref<Node> makeAnnounceItem(const Announce& card) {
    const auto item = make<NineSlice>("bg_ellipse_5.png", kAnnounceCard);
    item->add(make<NineSlice>("bg_ellipse_6.png", Size{64, 64}), {.at = {52, 80}})
        .add(makeAnnounceIcon(card.activityIcon), {.at = {32, 32}});
    const auto addLine = [&](float y, std::string_view words, float fontSize, Color color) {
        TextStyle style{.size = fontSize, .color = color, .align = Align::left};
        // The height of one measured line is the height of the box, so each text gets a box 180
        // wide and one line high, centred on y by the anchor.
        style.box = {180, Label::measure(" ", style).height};
        item->add(make<Label>(words, style), {.at = {98, y}, .anchor = {0, 0.5f}});
    };
    addLine(128, card.activityTitle, 24, {235, 224, 148});
    addLine(92, card.activityContent, 18, {224, 189, 190});
    addLine(62, card.activityTimeTxt, 18, {224, 189, 190});
    if (card.announceState == 1) {
        addLine(32, text("TXT_UNION_GONGGAO_02"), 18, {0, 255, 0});
    } else if (card.announceState == 2) {
        addLine(32, text("TXT_UNION_GONGGAO_03"), 18, {255, 0, 0});
    } else {
        // Takes state 0 and also any value other than 1 and 2, so an unexpected byte from the
        // server still gives a complete card.
        addLine(32, text("TXT_UNION_GONGGAO_01"), 18, {255, 195, 67});
    }
    return item;
}

void openAnnouncementPage() {
    const std::string& address = CommonManage::shared().announcement;
    if (!address.empty()) ChannelManager::shared().showAnnounceWebView(address);
}

}  // namespace

AnnounceView::AnnounceView()
    : QueueKeeper("ANNOUNCE_RECV_BUFFER_IDENTIFY", {.posts = false},
                  PopupFrame{.size = {680, 480}, .picture = "bg_announce_view.png", .folders = {"UI/Announce"}}) {
    closeButton()->setScale(0.8f);
    on<&AnnounceView::readFromNetwork>(10014);
    observe<&AnnounceView::showFixedCards>(PendingRequest::kEnded);
}

void AnnounceView::show() {
    FramedPopup::show();
    mStates->begin();
    AnnounceControl::shared().requestAnnounceState();
    LoadingPopView::showWhile(mStates, text("TXT_VIP_GERENPAIWEIZHAN_DUQU"));
}

// The fixed cards are shown even when no answer comes.
void AnnounceView::showFixedCards(Object* ended) {
    // The observer may hear of other requests that end, so the sender is compared with this
    // popup's own request.
    if (ended == mStates.get()) reloadActivity(AnnounceControl::shared().fixedCards());
}

void AnnounceView::readFromNetwork(PackageUnit& in) {
    reloadActivity(AnnounceControl::shared().readCards(in));
}

void AnnounceView::reloadActivity(const std::vector<Announce>& cards) {
    constexpr int kCardWithWebPage = 1;
    const ResPath pictures = images();
    // The list can be loaded more than once while the popup is open; without this the new board
    // would lie on top of the old one.
    if (mBoard) mBoard->remove();
    const Tiles tiles{.count = static_cast<int>(cards.size()), .columns = 2, .cell = kAnnounceCard, .gap = {16, 16}};
    auto& board = content().add(make<TiledScrollView>(Size{628, 400}, tiles), {.at = {26, 20}});
    mBoard = &board;
    std::vector<int> sids;
    for (const Announce& card : cards) {
        // The size of sids before the push is the index of the card: the first card gets 0, the
        // second 1. Thus sids[index] is the sid of the tapped tile.
        board.tiles().addCell(makeAnnounceItem(card), 0, static_cast<int>(sids.size()));
        sids.push_back(card.sid);
    }
    board.tiles().setActionEnabled(Gesture::doubleTap, false);
    // The handler outlives this method, so it holds its own copy of sids. A negative index, which
    // belongs to no card, is ruled out before the lookup.
    board.tiles().onGesture(slot(this, [sids](int index, Gesture gesture) {
        if (gesture == Gesture::tap && index >= 0 && sids[index] == kCardWithWebPage) openAnnouncementPage();
    }));
}

}  // namespace game
