/*
 * Puts two FavorColumns side by side and acts on what is selected in them. Each column reports a
 * change to updateButtons, which decides whether combining or using is possible, so combine and
 * use can rely on the selection they find. A pair that was combined before is sent at once, and a
 * new one goes through FaConfirmView first. When FavorCtrl posts kChanged, both columns reload.
 */
#include "social/profile/FavorView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "social/profile/FavorColumn.h"
#include "ui/popups/HelpInfoPopView.h"

namespace game {

namespace {

constexpr std::string_view kFavorFolder = "UI/Favor";

std::string combinationQuestion(int first, int second) {
    const auto& tables = FavorCfgManager::shared();
    const int combination = tables.getCombineSid(first, second);
    // The tables answer -1 for a pair that has no combination. Then there is no price to fill in,
    // and another text is shown.
    if (combination == -1) return text("TXT_TREA_FAVOR_REPORT_01");
    return fill(text("TXT_TREA_FAVOR_REPORT_04"), {{"%s", tables.getPriceByCombineId(combination)}});
}

}  // namespace

FavorView::FavorView() : FramedPopup({.picture = "favor_bg.png", .closeButton = {}, .folders = {kFavorFolder}}) {
    const ResPath images(kFavorFolder, "UI/Common");
    addButton("btn_back_small_nor.png", {.at = {783, 513}}, slot<&FavorView::dismiss>(this));
    addButton("favor_help.png", {.at = {706, 515}}, slot<&FavorView::showHelp>(this));
    mCombine =
        &addButton({"favor_merge.png", {}, "favor_merge_dis.png"}, {.at = {92, 45}}, slot<&FavorView::combine>(this));
    mUse = &addButton({"favor_use.png", {}, "favor_use_dis.png"}, {.at = {722, 45}}, slot<&FavorView::use>(this));
    mFirst =
        &content().add(make<FavorColumn>(FavorType::first, slot<&FavorView::updateButtons>(this)), {.at = {13, 151}});
    mSecond =
        &content().add(make<FavorColumn>(FavorType::second, slot<&FavorView::updateButtons>(this)), {.at = {413, 151}});
    content().add(make<Label>(text("TXT_TREA_FAVOR_UI_03"), TextStyle{.box = {420, 50}}),
                  {.at = {194, 30}, .anchor = {0, 0}});
    // Sets the buttons for the first time, as the columns do not report the selection they start
    // with. Both columns and both buttons must exist by now.
    updateButtons();
    observe<&FavorView::refresh>(FavorCtrl::kChanged);
}

// The buttons need no update here, because the columns keep their selections when they reload.
void FavorView::refresh() {
    mFirst->refresh();
    mSecond->refresh();
}

void FavorView::updateButtons() {
    const bool hasFirst = mFirst->selection() > 0, hasSecond = mSecond->selection() > 0;
    mCombine->setEnabled(hasFirst && hasSecond &&
                         FavorCfgManager::shared().getCombineSid(mFirst->selection(), mSecond->selection()) != -1);
    // Exactly one favor must be selected. With 12 on the left and 0 on the right it can be used;
    // with one on each side only combining is left, if the tables know the pair.
    mUse->setEnabled(hasFirst != hasSecond);
}

void FavorView::combine() {
    // A second tap is ignored while a combination is still under way.
    if (FavorCtrl::shared().isCombining()) return;
    const int first = mFirst->selection(), second = mSecond->selection();
    if (FavorCtrl::shared().doesCombineHappedBefore(first, second))
        return FavorCtrl::shared().sendCombine(first, second);
    make<FaConfirmView>(first, second)->show();
}

void FavorView::use() {
    // The button is enabled only with a single selection, so if the second column has none, it
    // must be in the first.
    FavorCtrl::shared().sendUse((mSecond->selection() > 0 ? mSecond : mFirst)->selection());
}

void FavorView::showHelp() {
    HelpInfoPopView::showRules("TXT_TREA_FAVOR_HELP_RULE");
}

FaConfirmView::FaConfirmView(int first, int second)
    : FramedPopup({.picture = "favor_merge_bg.png", .closeButton = {}, .folders = {kFavorFolder}}) {
    const ResPath images(kFavorFolder, "UI/Common");
    content().add(
        make<Label>(combinationQuestion(first, second), TextStyle{.box = {600, 98}, .vertical = AlignVertical::centre}),
        {.at = {348, 175}});
    addButton("btn_back_small_nor.png", {.at = {660, 295}}, slot<&FaConfirmView::dismiss>(this));
    // The two sids are copied into the slot, so the request is for the pair named in the question,
    // whatever is selected in the window behind.
    addButton({"favor_confirm.png", {}, "favor_merge_dis.png"}, {.at = {348, 43}}, slot(this, [this, first, second] {
                  FavorCtrl::shared().sendCombine(first, second);
                  dismiss();
              }));
}

}  // namespace game
