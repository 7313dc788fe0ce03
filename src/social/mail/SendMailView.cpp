/*
 * Builds the whole mail form in its constructor: a box for the receiver, a large text field, a
 * price box and two buttons. The friend list is given the receiver box to work with, so that box
 * has to exist first.
 */
#include "social/mail/SendMailView.h"

#include "engine/input/EditBox.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "social/friends/FriendDropList.h"
#include "social/mail/MailPane.h"

namespace game {

SendMailView::SendMailView()
    : FramedPopup({.picture = "mail_send_bg.png", .folders = {kMailFolders.begin(), kMailFolders.end()}}) {
    constexpr int kLongestName = 18, kPriceDigits = 5;
    // Stays in scope to the end of the constructor, because the pictures below are named without a
    // folder.
    const ResPath pictures = images();
    auto& receiver = content().add(make<EditBox>("bg_ellipse_4.png", Size{300, 46}), {.at = {250, 548}});
    receiver.setMaxLength(kLongestName);

    // This sheet covers the picture's places for a title and an item, which this form does not have.
    content().add(make<ColorLayer>(Color{44, 38, 72}, 255, Size{448, 408}), {.at = {12, 100}});
    // The frame overlaps the sheet by 6 on each side: 448 + 12 = 460 wide.
    content().add(make<NineSlice>("mail_bg_4.png", Size{460, 420}), {.at = {6, 94}, .anchor = {0, 0}});
    content().add(make<TextField>(Size{446, 330}), {.at = {238, 340}});
    content().add(make<Sprite>("pack_point.png"), {.at = {290, 130}}).setScale(0.6f);
    auto& price = content().add(make<EditBox>("com_editbox_bg.png", Size{130, 44}), {.at = {385, 130}});
    price.setPlaceholder("0");
    // Five characters, so 99999 is the highest price that fits.
    price.setMaxLength(kPriceDigits);

    auto& friends = content().add(make<FriendDropList>(receiver), {.at = {464, 520}, .anchor = {1, 1}});
    addButton("btn_friendslist_nor.png", {.at = {436, 548}}, slot<&FriendDropList::toggle>(&friends));
    addButton("btn_send_nor.png", {.at = {238, 48}}, nullptr);
}

}  // namespace game
