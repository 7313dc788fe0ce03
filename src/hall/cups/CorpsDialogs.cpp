/*
 * Builds the popups for choosing a fellow, naming the corps, answering an invitation and reading
 * the answer. The first two hand their result to a callback of the owner, AskJoinCorpView sends
 * its answer to the server itself, and the last one just shows the news. They share no state, but
 * the helpers below give the framed ones a common look.
 */
#include "hall/cups/CorpsDialogs.h"

#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/EditBox.h"
#include "engine/scene/NineSlice.h"
#include "hall/rankings/RankingParts.h"
#include "social/ShownName.h"

namespace game {
namespace {

PopupFrame corpsFrame(const char* picture, const char* closeButton = "btn_back_small_nor.png") {
    return {.picture = picture, .closeButton = closeButton, .folders = {"UI/Pvp2v2", "UI/WeaponUp"}};
}

void addCorpsOkButton(Menu& menu, Callback<MenuItem&> onTap) {
    const ResPath images("UI/Pvp2v2", "UI/WeaponUp");
    auto& button = menu.addItem("sr_ok_btn_nor.png", {}, std::move(onTap));
    // The place depends on the button's size, so it is set once the button exists: one that is 50
    // high gets a y of 40.
    button.setPosition({menu.parent()->size().width / 2, 0.8f * button.size().height});
}

// Puts the button's middle inside the frame's upper right corner. The inset counts in widths and heights of the button.
void insetCloseButton(MenuItem& button, Size frame, Point inset) {
    // The inset is measured to the anchor, so that has to be the middle. With an inset of {0.5,
    // 0.6}, a button of 60 by 50 stands 30 from the right edge and 30 from the top.
    button.setAnchor({0.5f, 0.5f});
    button.setPosition({frame.width - inset.x * button.size().width, frame.height - inset.y * button.size().height});
}

}  // namespace

RefInviteListView::RefInviteListView(Category category, Callback<int> onInvite)
    : InviteListView(tabsOf(category)), mOnInvite(std::move(onInvite)) {}

// Static because the constructor calls it for the base class, before this class's own members
// exist.
std::vector<InviteListView::TabTitle> RefInviteListView::tabsOf(Category category) {
    std::vector<TabTitle> tabs = allTabs();
    // Keeps the first tab, so allTabs() has to begin with the one for friends.
    if (category == Category::friendsOnly) tabs.resize(1);
    return tabs;
}

bool RefInviteListView::invite(int playerId) {
    mOnInvite(playerId);
    return false;
}

InputCorpsNameView::InputCorpsNameView(Callback<std::string> onConfirm)
    : FramedPopup(corpsFrame("bg_p2vp_input_teamname.png", "btn_back_normal_nor.png")) {
    constexpr int kLongestName = 18;
    insetCloseButton(*closeButton(), content().size(), {0.5f, 0.6f});
    auto& name = content().add(make<EditBox>("", Size{450, 40}), {.at = {25, 180}, .anchor = {0, 1}});
    name.setMaxLength(kLongestName);
    name.setRule(capitalized);
    // The captured reference leads to the EditBox in the popup's content, not to a local variable,
    // so it outlives the constructor.
    addCorpsOkButton(menu(), slot(this, [this, &name, onConfirm] {
                         onConfirm(name.text());
                         dismiss();
                     }));
}

AskJoinCorpView::AskJoinCorpView(std::string corpsName, int inviterId, std::string inviterName)
    : FramedPopup(corpsFrame("bg_p2vp_invite_teamname.png")),
      mCorpsName(std::move(corpsName)),
      mInviterId(inviterId),
      mInviterName(std::move(inviterName)) {
    closeButton()->setAnchor({0.5f, 0.5f});
    closeButton()->setPosition({368, 184});
    const TextStyle style{.color = kPopupTextColor};
    // Reads the members, since the parameters have been moved from.
    content().add(make<ColumnLabel>(mInviterName, 200, style), {.at = {149, 143}, .anchor = {0, 1}});
    content().add(make<ColumnLabel>(mCorpsName, 200, style), {.at = {189, 103}, .anchor = {0, 1}});
    addCorpsOkButton(menu(), slot(this, [this] { answer(true); }));
}

void AskJoinCorpView::answer(bool accepts) {
    SendablePack request(5000, 11022);
    request.writeByte(accepts).writeInt(mInviterId).writeString(mInviterName).writeString(mCorpsName).send();
    // Not close(): here that calls answer(false), which would lead back to this method.
    dismiss();
}

AnswerJoinCorpView::AnswerJoinCorpView(bool isAccepted, std::string_view inviteeName)
    : FramedPopup(corpsFrame(isAccepted ? "bg_p2vp_createteam_success.png" : "bg_p2vp_createteam_failed.png")) {
    insetCloseButton(*closeButton(), content().size(), {0.7f, 0.7f});
    const char* news = isAccepted ? "TXT_VIP_CREATE_TEAM_SUCCSESS" : "TXT_VIP_CREATE_TEAM_FAIL";
    const TextStyle style{.color = kPopupTextColor, .box = {393, 60}, .vertical = AlignVertical::centre};
    content().add(make<Label>(fill(text(news), {{"%s", shownName(inviteeName)}}), style),
                  {.at = {53, 172}, .anchor = {0, 1}});
    addCorpsOkButton(menu(), slot(this, [this] { dismiss(); }));
}

}  // namespace game
