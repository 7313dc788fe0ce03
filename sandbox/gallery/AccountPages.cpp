/*
 * Offers the account popups in two places, the gallery and the porch, with one opening function
 * for both. The objects are static, so they are constructed at program start, while the popups are
 * made only when somebody opens them.
 */
#include "login/account/ChangeUserPwdView.h"
#include "login/account/InputChangeCodeView.h"
#include "login/account/MailBindDialog.h"
#include "sandbox/Porch.h"
#include "sandbox/gallery/GamePage.h"
#include "session/QeliReviewVersionManager.h"

namespace game {

namespace {

// A popup as a page of the gallery and behind a door of the porch.
struct AccountPopup {
    // Takes a plain function pointer, so the lambdas in the table must not capture anything.
    AccountPopup(const char* pageName, const char* doorName, void (*open)())
        : page(pageName, [open](Scene&, GameServer&) { open(); }), door(doorName, open) {}

    GamePage page;
    Door door;
};

void changePassword() {
    // Gives the password popup an account name to work with; an account already saved stays
    // untouched.
    if (loadAccount().name.empty()) saveAccount({.name = "SKYLARK2026", .password = {}});
    make<ChangeUserPwdView>(ChangeUserPwdView::Mode::password)->show();
}

const AccountPopup accountPopups[] = {
    {"ChangeUserPwdView account", "Account", [] { make<ChangeUserPwdView>(ChangeUserPwdView::Mode::account)->show(); }},
    {"ChangeUserPwdView password", "Password", changePassword},
    {"MailBindDialog", "E-mail", [] { make<MailBindDialog>()->show(); }},
    {"InputChangeCodeView", "Gift code", [] { make<InputChangeCodeView>()->show(); }},
};

const Door playTime("Play time", [] {
    QeliReviewVersionManager::shared().showButton();
    QeliReviewVersionManager::shared().fetchTime();
});

}  // namespace

}  // namespace game
