/*
 * Two dialogs that ask the server to let the player into a room by its number. One takes the
 * number and, if wanted, a password; the other is given the room and takes just the password. Both
 * check the input first, answer a gap with a hint, and send through sendJoinByNumber(). They close
 * only when that reports success, so the input stays for another try.
 */
#include "hall/arena/JoinDialogs.h"

#include <cstdlib>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/EditBox.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "hall/room/RoomRequest.h"
#include "ui/buttons/TextRow.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

PopupFrame joinFrame(Size size, std::string_view title) {
    return {.size = size, .title = title, .picture = "alarmview_bg_2.png", .folders = {"UI/Lobby/room"}};
}

Look joinButton() {
    return textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM", "ui_bmfont_36_nor.fnt");
}

// A room without a password gets an empty string, so the packet has the same fields either way.
bool sendJoinByNumber(int roomId, std::string_view password) {
    return RoomRequest::shared().send(SendablePack(3004, 166).writeShort(roomId).writeString(password));
}

}  // namespace

SearchRoomView::SearchRoomView() : FramedPopup(joinFrame({520, 330}, "txt_search_room.png")) {
    const ResPath pictures = images();
    title()->setPosition({260, 325});
    closeButton()->setPosition({517, 327});
    mNumber = &addRow("txt_room_id.png", 170, 325);
    // Three characters keep the number at 999 or below, well within the short that is sent.
    mNumber->setMaxLength(3);
    mNumber->setRule(onlyDigits);
    mPassword = &addRow("txt_input_psw.png", 80, 248);
    mPassword->setMaxLength(9);
    mHasPassword = &menu().addToggle(
        {{"checkbox_uncheck.png", {}, "checkbox_disable.png"}, {"checkbox_check.png", {}, "checkbox_disable.png"}},
        {.at = {453, 120}, .anchor = {0.5f, 0.5f}});
    addButton(joinButton(), {.at = {260, 10}, .anchor = {0.5f, 0}}, slot<&SearchRoomView::confirm>(this));
}

// `y` is the row's lower edge. The box begins at 260 - 475 / 2 + 138 = 160.5, so the password's
// width of 248 ends it at 408.5 and leaves space for the checkbox around 453.
EditBox& SearchRoomView::addRow(const char* caption, float y, float boxWidth) {
    auto& row =
        content().add(make<NineSlice>("bg_ellipse_6.png", Size{475, 80}), {.at = {260, y}, .anchor = {0.5f, 0}});
    row.add(make<Sprite>(caption), {.at = {68, 40}});
    return row.add(make<EditBox>("com_editbox_bg.png", Size{boxWidth, 72},
                                 TextStyle{.color = {215, 187, 189}, .align = Align::left}),
                   {.at = {138, 40}, .anchor = {0, 0.5f}});
}

void SearchRoomView::confirm() {
    // Index 1 is the second set of looks, the ticked one. A password typed without the tick is not
    // sent.
    const bool hasPassword = mHasPassword->index() == 1;
    if (mNumber->text().empty() || (hasPassword && mPassword->text().empty()))
        return PopHintBaseView::showMessage(text("TXT_CHAT_INPUT_ERROR"));
    const std::string password = hasPassword ? mPassword->text() : "";
    // Leading zeros don't matter: "007", as the lists show it, becomes 7.
    if (sendJoinByNumber(std::atoi(mNumber->text().c_str()), password)) dismiss();
}

InputDialogView::InputDialogView(int roomId)
    : FramedPopup(joinFrame({470, 260}, "txt_input_psw.png")), mRoomId(roomId) {
    const ResPath pictures = images();
    auto& row =
        content().add(make<NineSlice>("bg_ellipse_6.png", Size{430, 120}), {.at = {235, 72}, .anchor = {0.5f, 0}});
    mPassword = &row.add(make<EditBox>("bg_ellipse_4.png", Size{410, 70}), {.at = {215, 60}, .anchor = {0.5f, 0.5f}});
    mPassword->setMaxLength(10);
    addButton(joinButton(), {.at = {235, 5}, .anchor = {0.5f, 0}}, slot<&InputDialogView::confirm>(this));
}

void InputDialogView::confirm() {
    // Without a room there is nothing to join, so kNoRoom ends in the same hint as an empty
    // password.
    if (mPassword->text().empty() || mRoomId == kNoRoom)
        return PopHintBaseView::showMessage(text("TXT_MENU_ROOMPWD_INPUTTIP"));
    if (sendJoinByNumber(mRoomId, mPassword->text())) dismiss();
}

}  // namespace game
