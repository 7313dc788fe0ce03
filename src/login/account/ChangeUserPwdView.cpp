#include "login/account/ChangeUserPwdView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Label.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

ChangeUserPwdView::ChangeUserPwdView(Mode mode)
    : FramedPopup({.size = {640, 420}, .folders = {"UI/GameSetting"}}), mMode(mode) {
    const ResPath images("UI/Common", "UI/GameSetting");
    content().add(make<FontLabel>(text("TXT_LOGIN_XIUGAI"), "ui_bmfont_30_nor.fnt"),
                  {.at = {320, 412}, .anchor = {0.5f, 1}});
    addPanel(content(), "bg_ellipse_5.png", {10, 80, 620, 260});

    if (mode == Mode::account) {
        mAccount = addRow(300, "TXT_LOGIN_ID_NAMENEW");
        mAccount->setRule(capitalized);
        mPassword = addPasswordRow(240, "TXT_LOGIN_ID_PASSWORDNEW");
        mPasswordAgain = addPasswordRow(180, "TXT_LOGIN_ID_PASSWORDNEW_CONFIRM");
        mMail = addRow(120, "TXT_MENU_BANGI");
        mMail->setMaxLength(Account::kLongestEmail);
    } else {
        addCaption(300, "TXT_MENU_MINCHEN");
        content().add(make<Label>(loadAccount().name, TextStyle{.font = "Helvetica", .size = 24}),
                      {.at = {170, 300}, .anchor = {0, 0.5f}});
        mOldPassword = addPasswordRow(240, "TXT_LOGIN_WARN_INPUT_OR_PWD");
        mPassword = addPasswordRow(180, "TXT_LOGIN_ID_PASSWORDNEW");
        mPasswordAgain = addPasswordRow(120, "TXT_LOGIN_ID_PASSWORDNEW_CONFIRM");
    }
    addButton("btn_popview_ok_nor.png", {.at = {320, 8}, .anchor = {0.5f, 0}},
              slot<&ChangeUserPwdView::sendModify>(this));
    mRequest->setLongestWait(2);
    observe<&ChangeUserPwdView::parseNotification>(CommonManage::kQueue);
}

void ChangeUserPwdView::addCaption(float y, std::string_view key) {
    const TextStyle style{
        .font = "Helvetica", .size = 24, .color = {239, 231, 139}, .box = {150, 0}, .align = Align::left};
    content().add(make<Label>(text(key), style), {.at = {30, y}, .anchor = {0, 0.5f}});
}

EditBox* ChangeUserPwdView::addRow(float y, std::string_view key) {
    addCaption(y, key);
    auto& box = content().add(make<EditBox>("bg_ellipse_4.png", Size{430, 50}), {.at = {170, y}, .anchor = {0, 0.5f}});
    box.setMaxLength(Account::kLongestEntry);
    return &box;
}

EditBox* ChangeUserPwdView::addPasswordRow(float y, std::string_view key) {
    EditBox* box = addRow(y, key);
    box->setHidden(true);
    return box;
}

Account ChangeUserPwdView::entered() const {
    if (mMode == Mode::account) return {mAccount->text(), mPassword->text(), mMail->text()};
    return {.name = {}, .password = mPassword->text()};
}

std::optional<std::string> ChangeUserPwdView::findMistake() const {
    const auto tooShort = [](const char* key) { return fill(text(key), {{"/s", Account::kShortestEntry}}); };
    const Account account = entered();
    if (mMode == Mode::account) {
        if (account.name.empty()) return text("TXT_CHAT_PROMPT_WRITE_NAME");
        if (account.name.size() < Account::kShortestEntry) return tooShort("TXT_LOGIN_WARN_NAME_LENGTH");
    } else if (mOldPassword->text().empty()) {
        return text("TXT_LOGIN_WARN_INPUT_OR_PWD");
    }
    if (account.password.empty()) return text("TXT_MENU_ROOMPWD_INPUTTIP");
    if (account.password != mPasswordAgain->text()) return text("TXT_LOGIN_INPUTPWD_DIFFERENT");
    if (account.password.size() < Account::kShortestEntry) return tooShort("TXT_LOGIN_WARN_PWD_LENGTH_ERROR");
    return std::nullopt;
}

void ChangeUserPwdView::sendModify() {
    if (mRequest->isPending()) return;
    if (mMode == Mode::password || !mMail->text().empty()) return checkAndSend();
    AlertView::ask({.message = text("TXT_LOGIN_NO_MAIL_WARNING")}, slot<&ChangeUserPwdView::checkAndSend>(this));
}

void ChangeUserPwdView::checkAndSend() {
    if (const auto mistake = findMistake()) return AlertView::tell(*mistake);
    mSent = entered();
    SendablePack request(3009, mMode == Mode::account ? 5034 : 5036);
    request.writeString(mMode == Mode::account ? mSent->name : mOldPassword->text()).writeString(mSent->password);
    if (mMode == Mode::account) request.writeString(mSent->email);
    mRequest->send(request);
}

void ChangeUserPwdView::parseNotification() {
    const int reply = CommonManage::shared().lastCommand();
    const bool isNewAccount = reply == CommonManage::kAccountChanged && mMode == Mode::account;
    if (!isNewAccount && reply != CommonManage::kPasswordChanged) return;

    // The player may have typed on while the answer was under way.
    const Account accepted = mSent.value_or(entered());
    if (!accepted.password.empty()) {
        saveAccount({.name = isNewAccount ? accepted.name : loadAccount().name, .password = accepted.password});
    }
    dismiss();
    PopHintBaseView::showMessage(
        text(isNewAccount ? "TXT_LOGIN_PROMPT_MODIFY_USER_SU" : "TXT_LOGIN_PROMPT_MODIFY_PWD_SU"));
}

}  // namespace game
