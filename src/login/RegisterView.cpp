#include "login/RegisterView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Characters.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "ui/popups/AlertView.h"

namespace game {

namespace {

constexpr std::size_t kShortestEntry = 6;  // in bytes
constexpr int kLongestEntry = 18, kLongestEmail = 40;

}  // namespace

RegisterView::RegisterView(Callback<const Account&> onRegister) : mOnRegister(std::move(onRegister)) {
    const ResPath images("UI/Login");
    auto& frame =
        content().add(make<Sprite>("registerFrame.png"), {.at = {Stage::size().width / 2, 70}, .anchor = {0.5f, 0}});
    const auto [width, height] = frame.size();
    mHint = &frame.add(make<Label>("", TextStyle{.size = 18, .color = {255, 0, 0}, .box = {505, 0}}),
                       {.at = {width / 2, 100}});
    mAccount = addField(frame, 305, kLongestEntry, "TXT_LOGIN_INPUTID_TIPS");
    mAccount->setRule(capitalized);
    mPassword = addField(frame, 246, kLongestEntry, "TXT_LOGIN_INPUTPWD_TIPS");
    mPassword->setHidden(true);
    mPasswordAgain = addField(frame, 185, kLongestEntry, "TXT_LOGIN_INPUTPWD_AGAIN");
    mPasswordAgain->setHidden(true);
    mEmail = addField(frame, 127, kLongestEmail, "TXT_LOGIN_WARN_MAIL_ERROR");
    mEmail->setRule(capitalized);

    auto& menu = frame.add(make<Menu>());
    menu.addItem("regist_regist_nor.png", {.at = {width / 2, 7}, .anchor = {0.5f, 0}},
                 slot<&RegisterView::registerVerify>(this));
    menu.addItem("btn_back_normal_nor.png", {.at = {width - 5, height - 5}, .anchor = {1, 1}},
                 slot<&RegisterView::dismiss>(this))
        .setScale(0.8f);
}

EditBox* RegisterView::addField(Node& frame, float y, int longest, const char* hint) {
    // The frame's picture draws the fields.
    auto& field = frame.add(make<EditBox>("", Size{378, 55}), {.at = {171, y}, .anchor = {0, 0}});
    field.setMaxLength(longest);
    field.onBegin(slot(this, [this, hint] { mHint->setText(text(hint)); }));
    return &field;
}

void RegisterView::registerVerify() {
    if (mAccount->text().size() < kShortestEntry) {
        AlertView::tell(fill(text("TXT_LOGIN_WARN_NAME_LENGTH"), {{"/s", kShortestEntry}}));
    } else if (mPassword->text().size() < kShortestEntry) {
        AlertView::tell(fill(text("TXT_LOGIN_WARN_PWD_LENGTH_ERROR"), {{"/s", kShortestEntry}}));
    } else if (mPassword->text() != mPasswordAgain->text()) {
        AlertView::tell(text("TXT_LOGIN_INPUTPWD_DIFFERENT"));
    } else if (mEmail->text().empty()) {
        AlertView::ask({.message = text("TXT_LOGIN_NO_MAIL_WARNING")}, slot<&RegisterView::submit>(this));
    } else {
        submit();
    }
}

}  // namespace game
