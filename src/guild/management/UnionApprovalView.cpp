/*
 * Lists the players who have applied to the guild, with buttons to look at, accept or refuse each,
 * and lets the player invite someone by name. showApplicants() takes the applicants from
 * UnionManage and reloads the list, whose cells fillRow() then fills. Answers and invitations only
 * send a request; the rows change when unionResponds() learns of a kApplicants reply.
 */
#include "guild/management/UnionApprovalView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "guild/ResultHint.h"
#include "guild/UnionList.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "social/friends/FriendControl.h"
#include "social/friends/FriendDropList.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/SpriteText.h"
#include "ui/text/TextRules.h"

namespace game {

UnionApprovalView::UnionApprovalView()
    : FramedPopup(unionFrame({960, 620}, "union_approval_title.png", "grid_bg.png")) {
    // fillRow() refers to the columns by index, so their order matters: 1 is the level, 2 the
    // might and 3 the buttons.
    constexpr UnionColumn kColumns[] = {{"TXT_UNION_PLAYERNAME", 290},
                                        {"TXT_MENU_INVITE_PLAYER_LEVEL", 110},
                                        {"TXT_MENU_INVITE_PLAYER_MIGHT", 150},
                                        {"TXT_MENU_CAOZUO", 350}};
    const ResPath images(kUnionImages);
    addPanel(content(), "frame_bg.png", {{10, 10}, {940, 538}});
    addPanel(content(), "shadow_background.png", {{24, 96}, {912, 404}});
    mList = &content().add(make<UnionList>(kColumns, 392, slot<&UnionApprovalView::fillRow>(this)), {.at = {30, 102}});
    content().add(mList->captions(), {.at = {30, 502}});
    addInvitationRow();
    // Shows the applicants that UnionManage already has; later ones come through the observer
    // below.
    showApplicants();
    observe<&UnionApprovalView::unionResponds>(UnionManage::kQueue);
}

void UnionApprovalView::addInvitationRow() {
    constexpr std::size_t kLongestName = 16;
    mName = &content().add(make<EditBox>("com_editbox_round_bg.png", Size{500, 48}, TextStyle{.size = 22}),
                           {.at = {280, 54}});
    mName->setPlaceholder(text("TXT_UNION_INPUTPLAYERNAME"));
    // Counts bytes, not letters.
    mName->setRule(atMostBytes(kLongestName));
    const FriendListOptions options{
        .marksVips = true, .vipColor = kUnionVipColor, .rowSize = {180, 46}, .look = kUnionDropList};
    // The list is given the edit box, so mName has to be created before it.
    auto& friends =
        content().add(make<FriendDropList>(*mName, options), {.at = {634, 84}, .anchor = {0.5f, 0}, .order = 2});
    addButton(stretchedButton("button_scaleable.png", "TXT_CHAT_OPTIONS_FRIENDLIST", 180), {.at = {634, 54}},
              slot<&FriendDropList::toggle>(&friends));
    addButton(stretchedButton("button_hor_scale.png", "TXT_MENU_YAOQI", 190), {.at = {835, 54}},
              slot<&UnionApprovalView::invite>(this));
}

void UnionApprovalView::fillRow(TableCell& cell) {
    // The cell's row is the index into mApplicants, which is why a change of the applicants has to
    // be followed by a reload.
    const UnionApplyRecord& record = mApplicants[static_cast<std::size_t>(cell.row())];
    const UnionHero& hero = record.hero;
    mList->addSeparators(cell);
    mList->writeHero(cell, hero, hero.isVip() ? kUnionVipColor : kWhite);
    cell.add(levelText(hero.level), {.at = mList->middleOf(1), .anchor = {0.5f, 0.5f}});
    mList->write(cell, 2, std::to_string(hero.combat), {.size = 26});

    // Makes the action for either answer. The slot holds the id itself and no reference to the
    // record, because mApplicants can be replaced while the button still exists.
    const auto answer = [this, id = record.applyId](bool agrees) {
        return slot(this, [id, agrees] { UnionManage::shared().sendReply(id, agrees); });
    };
    auto& buttons = cell.add(make<Menu>(), {.at = mList->middleOf(3)});
    // Looks up the player by playerId, whereas the two answers name the application by applyId.
    // The three buttons are spaced 112 apart around the middle of the column.
    buttons.addItem("union_blue_bg.png", {.at = {-112, 0}},
                    slot(this, [id = hero.playerId] { make<RoleOtherInfoView>(id)->show(); }));
    buttons.addItem("union_green_bg.png", {.at = {0, 0}}, answer(true));
    buttons.addItem("union_red_bg.png", {.at = {112, 0}}, answer(false));
}

// An invitation leads only to a hint and leaves the list alone; the hints tell its results apart
// by number.
void UnionApprovalView::unionResponds() {
    constexpr int kInvited = UnionManage::kInvited;
    constexpr ResultHint kHints[] = {{kInvited, 1, "TXT_CHAT_MSG_NO_PERSON"},
                                     {kInvited, 10, "TXT_UNION_WARN_ROLE_JOINED"},
                                     {kInvited, kSuccess, "TXT_UNION_TIPS_INVITE_SU"}};
    showResultHint(kHints);
    if (UnionManage::shared().lastCommand() == UnionManage::kApplicants) showApplicants();
}

// The two steps belong together: without the reload, the cells would still show the former
// applicants, and their number could differ from that of the records.
void UnionApprovalView::showApplicants() {
    mApplicants = UnionManage::shared().applyHeroArray();
    mList->reload(mApplicants.size());
}

// An empty name is caught here with a hint, before any request is made.
void UnionApprovalView::invite() {
    const std::string& name = mName->text();
    if (name.empty()) return PopHintBaseView::showMessage(text("TXT_UNION_INPUTPLAYERNAME"));
    const auto& friends = FriendControl::shared().friends();
    // The name has to match exactly. For a friend the id is known and is sent along; for anyone
    // else it is 0, which leaves the search to the server.
    const auto known = std::ranges::find(friends, name, &Hero::name);
    UnionManage::shared().sendRecruit(known == friends.end() ? 0 : known->playerId, name);
}

}  // namespace game
