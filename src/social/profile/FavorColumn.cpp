/*
 * Shows the progress and the list for one kind of favor and keeps track of the selected row. The
 * constructor looks for the favor in use, then refresh loads mFavors, rebuilds the progress part
 * and reloads the table, which gets its rows from fillRow. A tap goes to toggleRow, which changes
 * mSelection, has the rows drawn again and then tells the owner. The selection is held as a sid
 * and not as a row, so it does not depend on the order of the list.
 */
#include "social/profile/FavorColumn.h"

#include <fmt/format.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/NineSlice.h"
#include "ui/Layout.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

constexpr Size kFavorList{388, 197};
constexpr float kColumnMiddle = kFavorList.width / 2;
// The bonus starts at 226, so it ends at 380 at most and leaves 8 free at the right edge of the
// list.
constexpr float kWidestBonus = 154;

bool isInUse(const Favor& favor) {
    const auto& state = FavorCtrl::shared();
    // Without the test for a value above 0, a usedCombineSid of 0 would match favors whose
    // combineSid is 0 as well.
    return favor.sid == state.usedFavorSid || (state.usedCombineSid > 0 && favor.combineSid == state.usedCombineSid);
}

}  // namespace

FavorColumn::FavorColumn(FavorType kind, Callback<> onSelectionChanged)
    : mKind(kind), mOnSelectionChanged(std::move(onSelectionChanged)), mProgress(&add(make<Node>())) {
    mTable = &add(make<TableView>(kFavorList, 37, slot<&FavorColumn::fillRow>(this)));
    mTable->onRow(slot<&FavorColumn::toggleRow>(this));
    // The callback is not called for this first selection. FavorView is still building its columns
    // then, and its updateButtons needs both of them.
    int selectedRow = 0, row = 0;
    for (const Favor& favor : FavorCfgManager::shared().getAllFavors(kind)) {
        if (isInUse(favor)) {
            mSelection = favor.sid;
            selectedRow = row;
        }
        ++row;
    }
    refresh();
    // Comes after refresh, because only then has the table its rows.
    if (mSelection > 0) mTable->showRow(selectedRow);
}

void FavorColumn::refresh() {
    mFavors = FavorCfgManager::shared().getAllFavors(mKind);
    showProgress();
    mTable->reload(mFavors.size());
}

void FavorColumn::showProgress() {
    mProgress->removeChildren();
    auto& bar = mProgress->add(makeFrom<ProgressView>("UI/Favor", "favor_progress_bg.png",
                                                      "favor_progress_foreground.png", TextStyle{.size = 22}),
                               {.at = {kColumnMiddle, 258}, .anchor = {0.5f, 0.5f}});
    // An empty list has no last favor to read below, so the bar stays without points and the
    // labels are left out.
    if (mFavors.empty()) return bar.setMaxValue(1);

    // The last favor in the list counts as the highest, so this relies on the order in which
    // getAllFavors returns them.
    const Favor& highest = mFavors.back();
    bar.setMaxValue(highest.pointsUp);
    bar.setCurValue(mKind == FavorType::first ? FavorCtrl::shared().kindOnePoints : FavorCtrl::shared().kindTwoPoints);
    // The stage is padded to two digits: stage 3 gives the key TXT_TREA_FAVOR_JIEDUAN_03.
    mProgress->add(make<Label>(text(fmt::format("TXT_TREA_FAVOR_JIEDUAN_{:02}", highest.stage)),
                               TextStyle{.size = 24, .color = {255, 215, 74}}),
                   {.at = {kColumnMiddle, 318}});
    showNextStage(highest);
}

void FavorColumn::showNextStage(const Favor& highest) {
    // A nextSid of 0 marks the last stage. If the next favor cannot be found, the same closing
    // text appears.
    const Favor* next = highest.nextSid == 0 ? nullptr : FavorCfgManager::shared().getFavorBySid(highest.nextSid);
    std::string outlook;
    if (next) {
        mProgress->add(make<Label>(highest.name), {.at = {14, 288}, .anchor = {0, 0.5f}});
        mProgress->add(make<Label>(next->name), {.at = {kFavorList.width - 14, 288}, .anchor = {1, 0.5f}});
        outlook = text("TXT_TREA_FAVOR_UI_01") + next->name + next->getAddAttr();
    } else {
        outlook = text(mKind == FavorType::first ? "TXT_TREA_FAVOR_REPORT_02" : "TXT_TREA_FAVOR_REPORT_03");
    }
    mProgress->add(make<Label>(outlook, TextStyle{.size = 17, .box = {kFavorList.width, 0}}),
                   {.at = {kColumnMiddle, 221}});
}

void FavorColumn::fillRow(TableCell& cell) {
    const Favor& favor = mFavors[static_cast<std::size_t>(cell.row())];
    if (favor.sid == mSelection) {
        // Added before the labels, so that they are drawn on top of it.
        cell.add(makeFrom<NineSlice>("UI/Favor", "favor_sel_bg.png", cell.size()), {.anchor = {0, 0}});
    }
    cell.add(make<Label>(favor.name), {.at = {10, 6}, .anchor = {0, 0}});
    auto& bonus = cell.add(make<Label>(favor.getAddAttr()), {.at = {226, 6}, .anchor = {0, 0}});
    // Without this the list would cut off the number at the end.
    shrinkToWidth(bonus, kWidestBonus);
}

void FavorColumn::toggleRow(TableCell& cell) {
    const int sid = mFavors[static_cast<std::size_t>(cell.row())].sid;
    // Tapping the selected row again clears the selection. The callback comes last, so that the
    // owner already reads the new value from selection().
    mSelection = sid == mSelection ? 0 : sid;
    mTable->reload();
    mOnSelectionChanged();
}

}  // namespace game
