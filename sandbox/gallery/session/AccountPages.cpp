/*
 * Shows the dialogs for changing and binding an account, each opened on its own.
 */
#include "login/account/ChangeUserPwdView.h"
#include "login/account/InputChangeCodeView.h"
#include "login/account/MailBindDialog.h"
#include "sandbox/gallery/GamePage.h"

namespace game {

namespace {

void changePassword(Scene&, GameServer&) {
    // A sample account is saved before the dialog is made, but only if none with a name is stored.
    // An account that is already there is kept and shown instead.
    if (loadAccount().name.empty()) saveAccount({.name = "SKYLARK2026", .password = {}});
    make<ChangeUserPwdView>(ChangeUserPwdView::Mode::password)->show();
}

const GamePage accountPopups[] = {
    {"ChangeUserPwdView account",
     [](Scene&, GameServer&) { make<ChangeUserPwdView>(ChangeUserPwdView::Mode::account)->show(); }},
    {"ChangeUserPwdView password", changePassword},
    {"MailBindDialog", [](Scene&, GameServer&) { make<MailBindDialog>()->show(); }},
    {"InputChangeCodeView", [](Scene&, GameServer&) { make<InputChangeCodeView>()->show(); }},
};

}  // namespace

}  // namespace game
