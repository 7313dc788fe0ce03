/*
 * Lays out a receiver box, a message field and a drop-down list of friends, and reads the first
 * two out on request. The list is given the receiver box to work on, and the button beside the box
 * opens and closes it. Nothing is sent from here: address() takes the texts as they stand at the
 * call.
 */
#include "shop/PresentForm.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "social/friends/FriendControl.h"
#include "social/friends/FriendDropList.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/MessageField.h"

namespace game {

PresentForm::PresentForm(std::string_view usualMessage, int menuTouches) {
    constexpr int kLongestMessage = 50;
    constexpr float kReceiverY = 156;
    constexpr Point kMessagePlace{kSize.width / 2, 56};
    const ResPath images("UI/Mall", "UI/Common", "UI/chat");
    setSize(kSize);
    add(make<Sprite>("mall_presentto_text.png"), {.at = {10, kReceiverY}, .anchor = {0, 0.5f}});
    mReceiver = &add(make<EditBox>("com_editbox_bg.png", Size{230, 40}, TextStyle{.color = kShopTextColor}),
                     {.at = {255, kReceiverY}});

    add(make<Sprite>("mall_message_bg.png"), {.at = kMessagePlace});
    const TextStyle messageStyle{.size = 18, .color = kShopTextColor, .align = Align::left};
    mMessage = &add(make<MessageField>(Size{465, 76}, kLongestMessage, messageStyle),
                    {.at = kMessagePlace, .anchor = {0.5f, 0.5f}});
    mMessage->setPlaceholder(text(usualMessage));

    // The top edge hangs at 156 - 30 = 126 and the list grows downwards. The message field reaches
    // up to 56 + 38 = 94, so order 1 is needed to draw the list over it.
    auto& friends =
        add(make<FriendDropList>(*mReceiver, FriendListOptions{.marksVips = true, .touchNumber = menuTouches - 1}),
            {.at = {416, kReceiverY - 30}, .anchor = {0.5f, 1}, .order = 1});
    add(make<Menu>())
        .addItem("btn_friendslist_nor.png", {.at = {416, kReceiverY}}, slot<&FriendDropList::toggle>(&friends));
}

std::optional<PresentAddress> PresentForm::address() const {
    const std::string& receiver = mReceiver->text();
    if (receiver.empty()) {
        PopHintBaseView::showMessage(text("TXT_MALL_ACCEPTER"));
        return std::nullopt;
    }
    // A receiver who is no friend is not refused. The name goes along with the id for that case.
    return PresentAddress{FriendControl::shared().findFriendIdByName(receiver), receiver, mMessage->message()};
}

}  // namespace game
