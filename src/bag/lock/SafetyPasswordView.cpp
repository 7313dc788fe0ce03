/*
 * Asks for one to three passwords, depending on the task, and sends them through PackManage. The
 * table `kLockDialogs` describes each task's dialog, and the constructor builds the rows from it
 * into `mRows`. On OK, `confirm` first asks `complaint` for a hint, and calls `send` when there is
 * none. `complaint` and `send` find the passwords by their position in `mRows`, so the order of
 * the captions matters to both.
 */
#include "bag/lock/SafetyPasswordView.h"

#include <array>

#include "bag/PackManage.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr float kLockDialogWidth = 470;
constexpr Color kLockTextColor{226, 191, 192};
constexpr std::size_t kShortestLockPassword = 6;  // in bytes

// The rows of a dialog are the present password, a new one with its repetition, or all three.
struct LockDialog {
    // `firstRow` is the height of the top row's middle. Rows follow 60 units apart, so those for
    // modifying stand at 250, 190 and 130.
    float height, firstRow;
    std::string_view title;
    std::array<std::string_view, 3> captions;
    std::string_view tipAbove, tipBelow;
    std::string_view presentIsMissing;  // the key of the hint; empty when the present password is not asked for
};

// In the order of SafetyPwdType.
constexpr LockDialog kLockDialogs[] = {
    {300,
     190,
     "lock_enterpw_text.png",
     {"TXT_UNION_LOCKTIPS8", "TXT_UNION_LOCKTIPS9"},
     "TXT_UNION_LOCKTIPS1",
     "TXT_LOGIN_INPUTPWD_TIPS",
     ""},
    {230,
     110,
     "lock_enterpw_text.png",
     {"TXT_UNION_LOCKTIPS8"},
     "TXT_UNION_LOCKTIPS1",
     "",
     "TXT_MENU_ROOMPWD_INPUTTIP"},
    {340,
     250,
     "lock_modifypw_text.png",
     {"TXT_UNION_LOCKTIPS5", "TXT_UNION_LOCKTIPS6", "TXT_UNION_LOCKTIPS7"},
     "",
     "TXT_LOGIN_INPUTPWD_TIPS",
     "TXT_LOGIN_WARN_INPUT_OR_PWD"},
    {250,
     130,
     "lock_deleltepw_text.png",
     {"TXT_UNION_LOCKTIPS8"},
     "TXT_UNION_LOCKTIPS1",
     "TXT_UNION_LOCKTIPS2",
     "TXT_MENU_ROOMPWD_INPUTTIP"},
};

const LockDialog& dialogFor(SafetyPwdType task) {
    // The enumerator is the index, so a new task needs its entry at the same position.
    return kLockDialogs[static_cast<int>(task)];
}

}  // namespace

SafetyPasswordView::SafetyPasswordView(SafetyPwdType task)
    : FramedPopup({.size = {kLockDialogWidth, dialogFor(task).height}, .folders = {"UI/Pack"}}), mTask(task) {
    const ResPath pictures = images();
    const LockDialog& dialog = dialogFor(task);
    content().add(make<Sprite>(dialog.title), {.at = {kLockDialogWidth / 2, dialog.height - 15}, .anchor = {0.5f, 1}});
    addTip(dialog.tipAbove, dialog.firstRow + 38);
    for (const auto caption : dialog.captions) {
        // Tasks with fewer than three rows leave the remaining captions empty. `addRow` lengthens
        // `mRows`, which moves the next row down.
        if (!caption.empty()) addRow(caption, dialog.firstRow - 60 * static_cast<float>(mRows.size()));
    }
    addTip(dialog.tipBelow, 89);
    addButton("btn_popview_ok_nor.png", {.at = {kLockDialogWidth / 2, 10}, .anchor = {0.5f, 0}},
              slot<&SafetyPasswordView::confirm>(this));
}

void SafetyPasswordView::addRow(std::string_view caption, float y) {
    content().add(
        make<Label>(text(caption), TextStyle{.color = kLockTextColor, .box = {110, 0}, .align = Align::right}),
        {.at = {150, y}, .anchor = {1, 0.5f}});
    auto& box = content().add(make<EditBox>("bg_ellipse_4.png", Size{250, 40}), {.at = {160, y}, .anchor = {0, 0.5f}});
    box.setHidden(true);
    mRows.push_back(&box);
}

void SafetyPasswordView::addTip(std::string_view tip, float y) {
    if (tip.empty()) return;
    content().add(make<Label>(text(tip), TextStyle{.size = 16, .color = kLockTextColor, .box = {430, 0}}),
                  {.at = {kLockDialogWidth / 2, y}});
}

std::string_view SafetyPasswordView::complaint() const {
    const auto presentIsMissing = dialogFor(mTask).presentIsMissing;
    // Setting a password has no present one to ask for, so its first row is left to the length
    // test below.
    if (!presentIsMissing.empty() && mRows.front()->text().empty()) return presentIsMissing;
    if (mRows.size() == 1) return {};
    // The new password is the last row but one: row 0 of two when setting, row 1 of three when
    // modifying. Its length is tested before the repetition, so a short password gets the length
    // hint even if the two differ.
    const std::string& chosen = mRows[mRows.size() - 2]->text();
    if (chosen.size() < kShortestLockPassword) return "TXT_LOGIN_WARN_PWD_LENGTH_ERROR";
    return chosen == mRows.back()->text() ? "" : "TXT_LOGIN_INPUTPWD_DIFFERENT";
}

void SafetyPasswordView::confirm() {
    if (const auto hint = complaint(); !hint.empty()) {
        // The dialog stays open with its rows as typed; `/s` becomes 6 in the hint that mentions
        // the length.
        return PopHintBaseView::showMessage(fill(text(hint), {{"/s", kShortestLockPassword}}));
    }
    // Stays open when nothing was sent, so that the player can press OK again.
    if (send()) dismiss();
}

bool SafetyPasswordView::send() const {
    auto& bag = PackManage::shared();
    // This is the new password when setting one, and the present one for the other tasks.
    const std::string& first = mRows.front()->text();
    switch (mTask) {
        case SafetyPwdType::set:
            return bag.sendSetLockPassword(first);
        case SafetyPwdType::enter:
            return bag.sendEnterLockPassword(first);
        case SafetyPwdType::modify:
            // The last row is the repetition, which `complaint` has found equal to the new
            // password.
            return bag.sendModifyLockPassword(first, mRows.back()->text());
        case SafetyPwdType::remove:
            break;
    }
    return bag.sendDeleteLockPassword(first);
}

}  // namespace game
