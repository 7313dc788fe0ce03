/*
 * Builds the form for a new account and checks the entries before they reach the owner's callback.
 * The fields share one hint label, whose text changes when the player begins to edit a field. The
 * button runs registerVerify(), which reports a problem, asks about a missing mail address, or
 * calls submit().
 */
#include "login/scene/RegisterView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "ui/popups/AlertView.h"

namespace game {

RegisterView::RegisterView(Callback<const Account&> onRegister, int longestPassword, PopupKind kind)
    : FramedPopup({.picture = "registerFrame.png", .folders = {"UI/Login"}}, kind), mOnRegister(std::move(onRegister)) {
    const ResPath images("UI/Common", "UI/Login");
    content().setPosition({content().position().x, 70});
    closeButton()->setScale(0.8f);
    const float middle = content().size().width / 2;
    mHint = &content().add(make<Label>("", TextStyle{.size = 18, .color = {255, 0, 0}, .box = {505, 0}}),
                           {.at = {middle, 100}});
    mAccount = addField(305, Account::kLongestEntry, "TXT_LOGIN_INPUTID_TIPS");
    mAccount->setRule(capitalized);
    mPassword = addField(246, longestPassword, "TXT_LOGIN_INPUTPWD_TIPS");
    mPassword->setHidden(true);
    mPasswordAgain = addField(185, longestPassword, "TXT_LOGIN_INPUTPWD_AGAIN");
    mPasswordAgain->setHidden(true);
    mEmail = addField(127, Account::kLongestEmail, "TXT_LOGIN_WARN_MAIL_ERROR");
    mEmail->setRule(capitalized);
    addButton("regist_regist_nor.png", {.at = {middle, 7}, .anchor = {0.5f, 0}},
              slot<&RegisterView::registerVerify>(this));
}

// The callback keeps the bare pointer `hint`, so pass a string that outlives the field, such as a
// literal. The text is looked up anew at each start of editing.
EditBox* RegisterView::addField(float y, int longest, const char* hint) {
    auto& field = content().add(make<EditBox>("bg_ellipse_4.png", Size{378, 55}), {.at = {171, y}, .anchor = {0, 0}});
    field.setMaxLength(longest);
    field.onBegin(slot(this, [this, hint] { mHint->setText(text(hint)); }));
    return &field;
}

// The checks run from top to bottom and stop at the first that fails, so one tap brings up one
// message.
void RegisterView::registerVerify() {
    if (mAccount->text().size() < Account::kShortestEntry) {
        AlertView::tell(fill(text("TXT_LOGIN_WARN_NAME_LENGTH"), {{"/s", Account::kShortestEntry}}));
    } else if (mPassword->text().size() < Account::kShortestEntry) {
        AlertView::tell(fill(text("TXT_LOGIN_WARN_PWD_LENGTH_ERROR"), {{"/s", Account::kShortestEntry}}));
    } else if (mPassword->text() != mPasswordAgain->text()) {
        AlertView::tell(text("TXT_LOGIN_INPUTPWD_DIFFERENT"));
    } else if (mEmail->text().empty()) {
        // A mail address is optional. submit() runs only as the question's callback and reads the
        // fields at that moment.
        AlertView::ask({.message = text("TXT_LOGIN_NO_MAIL_WARNING")}, slot<&RegisterView::submit>(this));
    } else {
        submit();
    }
}

}  // namespace game
