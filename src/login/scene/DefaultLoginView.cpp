/*
 * Builds the form for name, password and server, and passes what the player does to the handlers
 * it was given. Buttons that need the entries go through methods of this class, which read the
 * fields first; registration and the choice of a server call their handlers directly. The form
 * itself sends nothing.
 */
#include "login/scene/DefaultLoginView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "engine/input/Menu.h"
#include "engine/scene/Sprite.h"
#include "ui/popups/AlertView.h"

namespace game {

DefaultLoginView::DefaultLoginView(Handlers handlers, const LoginForm& form) : mHandlers(std::move(handlers)) {
    const ResPath images("UI/Login");
    auto& frame = controls().add(make<Sprite>("loginFrame.png"), {.at = {size().width / 2, 70}, .anchor = {0.5f, 0}});
    // The fields differ only in height within the frame, so y is all that varies.
    const auto addField = [&](float y) {
        return &frame.add(make<EditBox>(form.fieldGround, Size{305, 58}), {.at = {175, y}, .anchor = {0, 0}});
    };
    mAccount = addField(200);
    mAccount->setMaxLength(Account::kLongestEntry);
    mAccount->setRule(capitalized);
    mPassword = addField(137);
    mPassword->setMaxLength(form.longestPassword);
    mPassword->setHidden(true);
    mServer = addField(73);
    mServer->setMaxLength(Account::kLongestEntry);
    // This field only displays the name given to setServer; the player changes the server with the
    // button.
    mServer->setEnabled(false);
    // Starts with the stored account, so a returning player need not type it again.
    setUserInfo(loadAccount());

    auto& menu = frame.add(make<Menu>());
    menu.addItem("login_retrieve_password_nor.png", {.at = {80, 15}, .anchor = {0, 0}},
                 slot<&DefaultLoginView::findPassword>(this));
    menu.addItem("login_register_normall.png", {.at = {232, 15}, .anchor = {0, 0}}, mHandlers.openRegistration);
    if (form.offersTrial) {
        menu.addItem("trail_normall.png", {.at = {396, 15}, .anchor = {0, 0}}, slot<&DefaultLoginView::tryPlay>(this));
    }
    menu.addItem("login_normall.png", {.at = {486, 94}, .anchor = {0, 0}}, slot<&DefaultLoginView::enter>(this));
    menu.addItem("login_other_server.png", {.at = {368, 101}, .anchor = {0, 0.5f}}, mHandlers.chooseServer);
}

void DefaultLoginView::setUserInfo(const Account& account) {
    mAccount->setText(account.name);
    mPassword->setText(account.password);
}

void DefaultLoginView::findPassword() {
    if (mAccount->text().empty()) {
        AlertView::tell(text("TXT_CHAT_PROMPT_WRITE_NAME"));
    } else {
        // The handler therefore gets a name that is not empty, and does not check it again.
        mHandlers.findPassword(mAccount->text());
    }
}

void DefaultLoginView::tryPlay() {
    // A trial account replaces the one that is stored, so a player who has one is asked first, even when the field is
    // empty.
    if (mAccount->text().empty() && loadAccount().name.empty()) return mHandlers.tryPlay();
    // Here the handler is left to the question, so the trial does not start at once.
    AlertView::ask({.message = text("TXT_LOGIN_WARN_USE_TEST")}, mHandlers.tryPlay);
}

}  // namespace game
