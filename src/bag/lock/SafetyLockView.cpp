/*
 * Shows the explanation of the lock above three buttons, each of which opens a SafetyPasswordView
 * for one task. The dialogs change nothing here themselves: when PackManage reports a reply about
 * the lock state, `hearReply` lets `changeBtnState` adapt the buttons.
 */
#include "bag/lock/SafetyLockView.h"

#include "bag/PackManage.h"
#include "bag/lock/SafetyPasswordView.h"
#include "core/Texts.h"
#include "engine/scene/NineSlice.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

bool hasLockPassword() {
    return PackManage::shared().lockState() != BagLockState::noPassword;
}

void openLockDialog(SafetyPwdType task) {
    make<SafetyPasswordView>(task)->show();
}

}  // namespace

SafetyLockView::SafetyLockView() : FramedPopup({.size = {690, 476}, .folders = {"UI/Pack"}}) {
    const ResPath pictures = images();
    content().add(make<Sprite>("lock_lock_text.png"), {.at = {345, 468}, .anchor = {0.5f, 1}});
    auto& box =
        content().add(make<NineSlice>("bg_ellipse_5.png", Size{670, 310}), {.at = {345, 93}, .anchor = {0.5f, 0}});
    box.add(make<ScrollTextView>(text("TXT_UNION_LOCKTIPS4"), Size{640, 300}), {.at = {15, 5}, .anchor = {0, 0}});

    mSetOrDelete =
        &addButton({}, {.at = {40, 45}, .anchor = {0, 0.5f}},
                   slot(this, [] { openLockDialog(hasLockPassword() ? SafetyPwdType::remove : SafetyPwdType::set); }));
    mUnlock = &addButton({"btn_unlock_nor.png", {}, "btn_unlock_dis.png"}, {.at = {253, 45}, .anchor = {0, 0.5f}},
                         slot(this, [] { openLockDialog(SafetyPwdType::enter); }));
    mModify = &addButton({"btn_modifypw_nor.png", {}, "btn_modifypw_dis.png"}, {.at = {466, 45}, .anchor = {0, 0.5f}},
                         slot(this, [] { openLockDialog(SafetyPwdType::modify); }));
    // Needs all three buttons, and gives the first one its picture, which was left empty above.
    changeBtnState();
    observe<&SafetyLockView::hearReply>(PackManage::kQueue);
}

void SafetyLockView::hearReply() {
    // Replies to other commands arrive through the same queue and leave the buttons alone.
    if (PackManage::shared().lastCommand() == PackManage::kLockState) changeBtnState();
}

void SafetyLockView::changeBtnState() {
    const ResPath pictures = images();
    mSetOrDelete->setLooks(hasLockPassword() ? "btn_deletepw_nor.png" : "btn_lockpwset_nor.png");
    // A password that is set but not locking leaves this button disabled, while deleting and
    // modifying stay possible.
    mUnlock->setEnabled(PackManage::shared().lockState() == BagLockState::locked);
    mModify->setEnabled(hasLockPassword());
}

}  // namespace game
