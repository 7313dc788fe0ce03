/*
 * Shows the players who can be invited, in up to three tabs, and sends the invitations. Choosing a
 * tab shows the rows kept from earlier and asks the server for new ones; readPlayerList then
 * stores the reply under the tab it belongs to and redraws if that tab is still shown. Friends and
 * guild members come in one reply, the hall in pages that are added as the list is pulled. Only
 * the latest request counts when one ends without an answer.
 */
#include "hall/room/InviteListView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/PackageUnit.h"
#include "core/network/SendablePack.h"
#include "engine/scene/Label.h"
#include "session/GameRoom.h"
#include "ui/Layout.h"
#include "ui/buttons/SwitchButtonView.h"
#include "ui/lists/ListView.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/CCActivityIndicatorEx.h"

namespace game {

namespace {

// The server's numbers of the lists, by tab.
constexpr int kCandidateKinds[] = {3, 2, 1};

// The hall's list comes in pages.
SendablePack hallPlayers(std::size_t first) {
    constexpr int kHall = 1, kPageSize = 20;
    // `first` is the number of players to skip: with 20 already loaded, the next page starts at
    // 20.
    return SendablePack(3011, 135).writeByte(kHall).writeShort(static_cast<int>(first)).writeByte(kPageSize);
}

}  // namespace

std::vector<InviteListView::TabTitle> InviteListView::allTabs() {
    return {{friends, "TXT_MENU_INVITE_LIST_FRIEND"},
            {guild, "TXT_MENU_INVITE_LIST_CLAN"},
            {hall, "TXT_MENU_INVITE_LIST_HALL"}};
}

std::vector<InviteListView::TabTitle> InviteListView::tabsOfRoom() {
    // Picks the entry by its Tab value, which works only while allTabs keeps the order of Tab.
    if (GameRoom::shared().roomType == RoomType::guildWar) return {allTabs()[guild]};
    if (GameRoom::shared().roomType == RoomType::corpsCup) return {{friends, "TXT_VIP_TEAM_BUDDY"}};
    return allTabs();
}

InviteListView::InviteListView() : InviteListView(tabsOfRoom()) {
    closeButton()->setScale(0.8f);
}

// There must be at least one tab, as the first becomes the shown one. That is read from mTabs,
// since `tabs` has been moved from by then; mTabs has to stay declared before mShown for this.
InviteListView::InviteListView(std::vector<TabTitle> tabs)
    : FramedPopup({.size = {500, 530},
                   .title = "txt_invite.png",
                   .picture = "alarmview_bg_2.png",
                   .folders = {"UI/Lobby/inRoom"}}),
      mTabs(std::move(tabs)),
      mShown(mTabs.front().tab) {
    const ResPath pictures = images();
    auto& frame =
        content().add(make<NineSlice>("bg_ellipse_6.png", Size{480, 470}), {.at = {250, 10}, .anchor = {0.5f, 0}});
    frame.add(make<Sprite>("ic_invite_panel_bar.png"), {.at = {240, 470}, .anchor = {0.5f, 1}});
    mList = &frame.add(make<ListView>(Size{480, 360}, 54, slot<&InviteListView::fillRow>(this)),
                       {.at = {240, 10}, .anchor = {0.5f, 0}});
    mList->setStripes("bg_stretch_item_2.png", "bg_stretch_item_1.png");
    mList->onMore(ListView::More::whenPulled, slot<&InviteListView::senderRequestMore>(this));

    std::vector<std::string> titles;
    for (const TabTitle& title : mTabs) titles.push_back(text(title.key));
    frame.add(make<SwitchButtonView>(titles, slot<&InviteListView::showTab>(this)), {.at = {240, 415}});
    mNobody = &frame.add(make<Label>(text("TXT_PVE_WARN_NOT_EXIST_PLAYER"), TextStyle{.color = {189, 220, 72}}),
                         {.at = mList->boundingBox().centre()});
    mNobody->setVisible(false);
    mWaiting = &frame.add(make<CCActivityIndicatorEx>(), {.at = {240, 235}});
    observe<&InviteListView::onListEnded>(PendingRequest::kEnded);
}

// ---- the lists

void InviteListView::showTab(int index) {
    const bool isGuildWar = GameRoom::shared().roomType == RoomType::guildWar;
    // The index is a position in mTabs, not a Tab, because a room may offer fewer tabs than there
    // are lists.
    mShown = isGuildWar ? guild : mTabs[static_cast<std::size_t>(index)].tab;
    mNobody->setVisible(false);
    mList->reload(mCandidates[mShown].size());
    mList->setOffset(mList->start());
    requestPlayerList();
}

void InviteListView::requestPlayerList() {
    request(mShown == hall ? hallPlayers(0) : SendablePack(3011, 135).writeByte(kCandidateKinds[mShown]));
}

void InviteListView::request(const SendablePack& list) {
    // Replacing the object makes onListEnded ignore the end of an earlier request, so a late
    // failure can't stop the indicator of the new one.
    mRequest = make<PendingRequest>(kPlayerList);
    if (mRequest->send(list)) mWaiting->startAnimating();
}

// After a refusal or without an answer the list can be pulled again.
void InviteListView::onListEnded(Object* request) {
    // An answered request needs nothing here, as readPlayerList stops the indicator and reloads
    // the list itself.
    if (request != mRequest.get() || mRequest->wasAnswered()) return;
    mWaiting->stopAnimating();
    mList->reload(mCandidates[mShown].size());
}

void InviteListView::senderRequestMore() {
    // While the first page is on its way, the rows are still those of the last visit.
    if (mShown == hall && !mWaiting->isAnimating()) request(hallPlayers(mCandidates[hall].size()));
}

// The reads must keep this order and these widths, because each one moves on through the package
// and a change would shift all that follow.
InviteListView::Candidate InviteListView::readCandidate(PackageUnit& in) {
    Candidate candidate;
    candidate.playerId = in.readInt();
    candidate.name = in.readString();
    candidate.level = in.readSignedShort();
    candidate.sex = in.readSignedByte();
    candidate.vipLevel = in.readSignedByte();
    candidate.vipFlag = in.readByte() != 0;
    candidate.might = in.readInt();
    candidate.combat = in.readInt();
    return candidate;
}

void InviteListView::readPlayerList(PackageUnit& in) {
    const int kind = in.readSignedByte();
    // A kind that is neither the hall's nor the guild's is filed under friends.
    const Tab tab = kind == kCandidateKinds[hall] ? hall : kind == kCandidateKinds[guild] ? guild : friends;
    // Only the hall's reply carries the number of its first row. The short-circuit leaves that
    // field unread for the other lists, where reading it would swallow the count that follows.
    const bool isFirstPage = tab != hall || in.readShort() == 0;
    const auto page = readList(in, in.readSignedByte(), readCandidate);

    auto& candidates = mCandidates[tab];
    // New candidates start with isInvited false, so a fresh first page also makes the players'
    // buttons work again.
    if (isFirstPage) candidates.clear();
    candidates.insert(candidates.end(), page.begin(), page.end());
    mWaiting->stopAnimating();
    if (tab != mShown) return;
    // Looks at the whole list, not the page: an empty last page after 20 players doesn't bring up
    // the message.
    mNobody->setVisible(candidates.empty());
    mList->reload(candidates.size());
}

// ---- a row

void InviteListView::fillRow(TableCell& cell) {
    constexpr Color kColor{255, 232, 235};
    constexpr float kWidestName = 145;
    const Candidate& candidate = mCandidates[mShown][static_cast<std::size_t>(cell.row())];
    cell.add(make<Sprite>(candidate.sex == 1 ? "ic_male.png" : "ic_female.png"), {.at = {42, 27}});
    auto& name = cell.add(make<Label>(candidate.name, TextStyle{.color = kColor}), {.at = {132, 27}});
    shrinkToWidth(name, kWidestName);
    cell.add(levelText(candidate.level), {.at = {245, 27}, .anchor = {0.5f, 0.5f}});
    cell.add(make<Label>(std::to_string(candidate.combat), TextStyle{.size = 18, .color = kColor}), {.at = {335, 27}});
    // The button's tag is the row, which inviteRow turns back into the candidate. The disabled
    // state comes from the candidate, so it survives when the row is filled again.
    cell.add(make<Menu>())
        .addItem({"ic_invite_nor.png", "ic_invite_sel.png", "ic_invite_dis.png"},
                 {.at = {477, 27}, .anchor = {1, 0.5f}, .tag = cell.row()}, slot<&InviteListView::inviteRow>(this))
        .setEnabled(!candidate.isInvited);
}

void InviteListView::inviteRow(MenuItem& button) {
    // The reference is written to after invite() returns, so an override must not add to or clear
    // the shown list.
    Candidate& candidate = mCandidates[mShown][static_cast<std::size_t>(button.tag())];
    candidate.isInvited = invite(candidate.playerId);
    button.setEnabled(!candidate.isInvited);
}

bool InviteListView::invite(int playerId) {
    SendablePack(3011, 136).writeInt(playerId).send();
    // True disables the button as soon as the invitation is sent, without waiting for a reply.
    return true;
}

}  // namespace game
