/*
 * Asks for one e-mail address, checks its form on the client and sends it to the server. The
 * dialog does not wait for an answer: it closes as soon as the address has been sent.
 */
#include "login/account/MailBindDialog.h"

#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "login/Account.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"

namespace game {

MailBindDialog::MailBindDialog()
    : FramedPopup({.size = {480, 320}, .title = "txt_bind_mail.png", .picture = "alarmview_bg_2.png"}) {
    const ResPath images("UI/Common");
    auto& plate = addPanel(content(), "bg_ellipse_6.png", {10, 76, 460, 180});
    const TextStyle style{.box = {430, 0}, .align = Align::left};
    // Both texts are anchored at their top left corner, so a translation with more lines grows
    // downwards from its position.
    plate.add(make<Label>(text("TXT_LOGIN_EMIAL_BINDING"), style), {.at = {15, 168}, .anchor = {0, 1}});
    plate.add(make<Label>(text("TXT_LOGIN_WARNING_EMAIL_ADDR"), style), {.at = {15, 106}, .anchor = {0, 1}});
    plate.add(make<Sprite>("txt_mail_addr.png"), {.at = {10, 31}, .anchor = {0, 0.5f}});
    mAddress = &plate.add(make<EditBox>("bg_ellipse_4.png", Size{340, 35}), {.at = {100, 31}, .anchor = {0, 0.5f}});
    mAddress->setMaxLength(Account::kLongestEmail);
    addButton("btn_bing_nor.png", {.at = {240, 10}, .anchor = {0.5f, 0}}, slot<&MailBindDialog::bind>(this));
}

void MailBindDialog::bind() {
    // A malformed address is not sent. The early return skips dismiss, so the dialog stays open
    // and the player can correct the entry.
    if (!Utils::isEmailFormat(mAddress->text())) {
        AlertView::show({.message = text("TXT_LOGIN_IVLD_MAIL_FORMAT")});
        return;
    }
    SendablePack(3009, 5066).writeString(mAddress->text()).send();
    dismiss();
}

}  // namespace game
