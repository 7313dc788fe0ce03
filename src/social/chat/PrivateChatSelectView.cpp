/*
 * Lets the player name someone for a private talk, by typing into an edit box or through a
 * drop-down list of friends that is given the same box. Confirming stores the name as the chat
 * manager's private target, switches the channel view to its private type and closes the popup.
 * With an empty box a hint appears instead and the popup stays open.
 */
#include "social/chat/PrivateChatSelectView.h"

#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "social/chat/ChatChannelView.h"
#include "social/chat/ChattingManager.h"
#include "social/friends/FriendDropList.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

PrivateChatSelectView::PrivateChatSelectView()
    : FramedPopup({.picture = "private_chat_popview.png", .folders = {"UI/chat", "UI/Common", "UI/Mall"}}) {
    constexpr int kLongestName = 16;
    const ResPath pictures = images();
    const Point middle = Rect({}, content().size()).centre();
    mName = &content().add(make<EditBox>("com_editbox_bg.png", Size{290, 70}), {.at = middle + Point{-38, 10}});
    mName->setMaxLength(kLongestName);
    const FriendListOptions options{.visibleRows = 7, .touchNumber = menuPriority() - 1};
    // The anchor {0, 1} is the list's upper left corner, so the list extends downwards from this
    // point.
    auto& friends = content().add(make<FriendDropList>(*mName, options),
                                  {.at = middle + Point{188, 45}, .anchor = {0, 1}, .order = 2});
    addButton("btn_friendslist_nor.png", {.at = middle + Point{150, 10}}, slot<&FriendDropList::toggle>(&friends));
    addButton(textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_36_nor.fnt"),
              {.at = {middle.x, 56}}, slot<&PrivateChatSelectView::confirm>(this));
}

void PrivateChatSelectView::confirm() {
    if (mName->text().empty()) return PopHintBaseView::showMessage(text("TXT_UNION_INPUTPLAYERNAME"));
    // The target carries a name alone, since no player id is looked up here.
    ChattingManager::shared().privateTarget = Hero{.name = mName->text()};
    ChatChannelView::shared().setPrivateType();
    dismiss();
}

}  // namespace game
