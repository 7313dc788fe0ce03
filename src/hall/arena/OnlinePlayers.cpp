/*
 * Keeps the players who are online and shows them as a table that grows page by page. readPage()
 * merges a page into mPlayers, showPlayers() works out the number of rows, and fill() draws them.
 * playerInRow() maps a row to its player for drawing and for taps alike. A pull past the end
 * starts a PendingRequest and blocks touches until readPage() or onPageEnded() calls allowMore().
 */
#include "hall/arena/OnlinePlayers.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/PackageUnit.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "session/guide/GuideManage.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"
#include "social/friends/OptionDialogView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr Size kOnlineRow{282, 60};
constexpr Point kOnlineRowCentre{141, 30};
// Nine rows of 60 make 540 and cover the table's height of 510, which eight would not; a short
// list is filled up with empty frames.
constexpr int kOnlinePage = 10, kFewestOnlineRows = 9, kGuidesFriend = -1;
constexpr float kOnlineNameWidth = 180;

// The fields must be read in the packet's order, or this player and those after him come out
// wrong.
Hero readOnlinePlayer(PackageUnit& in) {
    Hero hero;
    hero.playerId = in.readInt();
    hero.name = in.readString();
    hero.level = in.readSignedShort();
    hero.sex = in.readByte();
    hero.vipLevel = in.readByte();
    hero.vipFlag = in.readByte() != 0;
    hero.might = in.readInt();
    return hero;
}

void loadHeroListItemView(Node& row, const Hero& hero) {
    row.add(levelText(hero.level), {.at = {16, 30}, .anchor = {0.5f, 0.5f}});
    const Color color = hero.isVip() ? Color{255, 215, 74} : Color{244, 214, 216};
    auto& name =
        row.add(make<Label>(shownName(hero.name), TextStyle{.color = color}), {.at = {50, 30}, .anchor = {0, 0.5f}});
    shrinkToWidth(name, kOnlineNameWidth);
    row.add(make<Sprite>(hero.sex == 1 ? "ic_male.png" : "ic_female.png"), {.at = {269, 30}, .anchor = {1, 0.5f}});
}

void showOptionsBeside(const Node& row, const Hero& player, bool isGuideMode) {
    using enum PlayerOption;
    // Starts from the row's upper right corner. Options that grow upwards begin at its lower one
    // instead, so `at` moves down by a row, but only after the anchor has been chosen from the
    // first point.
    Point at = row.toWindow({kOnlineRow.width, kOnlineRow.height});
    const Point anchor = OptionDialogView::anchorAt(at);
    if (OptionDialogView::growsUpAt(at)) at.y -= kOnlineRow.height;
    const auto options = make<OptionDialogView>(
        player, PlayerOptions{profile, addFriend, addTemporary, mail, privateChat, block}, at, anchor);
    options->isGuideMode = isGuideMode;
    options->show();
}

}  // namespace

OnlinePlayers::OnlinePlayers() : TableView({kOnlineRow.width, 510}, kOnlineRow.height, nullptr) {
    const ResPath images("UI/Lobby/room");
    mHighlight = make<NineSlice>("ic_player_list_sel.png", kOnlineRow);
    onRow(slot<&OnlinePlayers::chooseRow>(this));
    onScroll(slot<&OnlinePlayers::askForMoreWhenPulled>(this));
    // Tells of other requests' ends too, so onPageEnded() compares the request with mPage.
    observe<&OnlinePlayers::onPageEnded>(PendingRequest::kEnded);
}

void OnlinePlayers::requestPlayerList(int first) {
    SendablePack(3007, 104).writeShort(first).writeByte(kOnlinePage).send();
}

void OnlinePlayers::readPage(PackageUnit& in) {
    const int first = in.readSignedShort();
    const int count = in.readSignedByte();
    if (!mPlayers || first == 0) mPlayers.emplace();
    // A page of 7 ends the list; a full page of 10 leaves it open, even if no player follows.
    mIsComplete = count < kOnlinePage;
    for (Hero& hero : readList(in, count, readOnlinePlayer)) {
        // A player who comes again, perhaps because the server's list has shifted between two
        // pages, loses his old entry and is listed once, with the newer data.
        std::erase_if(*mPlayers, [&](const Hero& listed) { return listed.playerId == hero.playerId; });
        mPlayers->push_back(std::move(hero));
    }
    showPlayers();
    allowMore();
}

void OnlinePlayers::allowMore() {
    mMayAskForMore = true;
    takeTouches();
}

void OnlinePlayers::showGuideRow(bool shown) {
    mHasGuideRow = shown;
    showPlayers();
}

// Does nothing before the first page, so a guide row asked for earlier appears with that page. Ten
// players without the guide row in an open list need 1 + 10 + 1 = 12 rows, the last one for the
// loading text; three in a complete list need 4 and get 9.
void OnlinePlayers::showPlayers() {
    if (!mPlayers) return;
    const int rows = firstListedRow() + static_cast<int>(mPlayers->size()) + (mIsComplete ? 0 : 1);
    reload(static_cast<std::size_t>(std::max(rows, kFewestOnlineRows)));
}

// Row 0 is the own player, row 1 the guide's friend while he is shown, and mPlayers follows. The
// loading row and empty frames give no player. The guide's friend is a copy of the own player with
// another id and name.
std::optional<Hero> OnlinePlayers::playerInRow(int row) const {
    if (row >= firstListedRow()) {
        const auto index = static_cast<std::size_t>(row - firstListedRow());
        return index < mPlayers->size() ? std::optional((*mPlayers)[index]) : std::nullopt;
    }
    Hero hero;
    hero.initWithPlayer(ownPlayer());
    if (row > 0) {
        hero.playerId = kGuidesFriend;
        hero.name = text("TXT_LOGIN_GUIDE_ADD_FRIEND_NAME");
    }
    return hero;
}

void OnlinePlayers::fill(TableCell& cell) {
    // Order -2 keeps the frame under the highlight, which chooseRow() adds at -1, and both under
    // the row's contents.
    cell.add(make<NineSlice>("bg_playerlist_item.png", Size{274, 56}), {.at = kOnlineRowCentre, .order = -2});
    if (const auto player = playerInRow(cell.row())) {
        loadHeroListItemView(cell, *player);
    } else if (!mIsComplete && cell.row() == rowCount() - 1) {
        cell.add(make<Label>("LOADING MORE..."), {.at = kOnlineRowCentre});
    }
}

void OnlinePlayers::chooseRow(TableCell& cell) {
    cell.add(mHighlight, {.at = kOnlineRowCentre, .order = -1});
    const auto player = playerInRow(cell.row());
    if (!player) return;
    if (cell.row() == 0) return make<RoleOtherInfoView>(player->playerId)->show();

    const bool isGuideRow = cell.row() < firstListedRow();
    // The guide's friend doesn't exist on the server, so he never becomes the selected person.
    if (!isGuideRow) FriendControl::shared().setSelectedPerson(*player);
    showOptionsBeside(cell, *player, isGuideRow);
    if (isGuideRow) GuideManage::shared().getNextGuideLayer();
}

void OnlinePlayers::askForMoreWhenPulled() {
    // A pull counts from one row's height. mMayAskForMore first turns true in readPage(), so
    // mPlayers is set once this line is passed.
    if (!isDragged() || !mMayAskForMore || offset().y < kOnlineRow.height) return;
    mPage = make<PendingRequest>(kPlayerList);
    // If the request can't begin, nothing has been blocked yet and the player can pull again.
    if (!mPage->begin()) return;
    mMayAskForMore = false;
    ignoreTouches();
    requestPlayerList(static_cast<int>(mPlayers->size()));
}

void OnlinePlayers::onPageEnded(Object* request) {
    // Without this an unanswered request would leave the list blocked; after an answer readPage()
    // unblocks it.
    if (request == mPage.get() && !mPage->wasAnswered()) allowMore();
}

}  // namespace game
