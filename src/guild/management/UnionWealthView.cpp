/*
 * Shows the wealth share of one position at a time and collects changes until they are submitted.
 * mRow picks the position, updateCurTimes finds its value, preferring an unsent edit to the stored
 * share, and showShare displays it. alterNumber writes to mEdits only; submitAlter merges these
 * edits into the full list and sends it. An answer with the shares drops the edits and shows the
 * stored value.
 */
#include "guild/management/UnionWealthView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Action.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "guild/UnionRights.h"
#include "guild/management/PositionRows.h"
#include "ui/text/ScrollTextView.h"

namespace game {

UnionWealthView::UnionWealthView() : FramedPopup({.picture = "union_wealth_bg.png", .folders = {kUnionImages}}) {
    const ResPath pictures = images();
    content().add(positionNames());
    mHighlight = &content().add(make<Sprite>("union_highlight.png"), {.at = positionRowAt(0), .order = 100});
    mValue = &content().add(make<Label>("", TextStyle{.size = 24}), {.at = {374, 280}});
    const TextStyle style{.size = 24, .color = kPopupTextColor, .align = Align::left};
    content().add(make<ScrollTextView>(text("TXT_UNION_GONGHUIFULI"), Size{192, 490}, style),
                  {.at = {524, 22}, .anchor = {0, 0}});
    if (hasUnionRight(UnionRight::shareWealth)) addButtons();
    updateCurTimes();
    // Observing starts before the request, so that its answer cannot be missed.
    observe<&UnionWealthView::onNetwork>(UnionManage::kQueue);
    UnionManage::shared().sendGetWealthList();
}

void UnionWealthView::addButtons() {
    const ResPath images("UI/Mall");
    addButton("btn_decrease_small_nor.png", {.at = {284, 280}}, slot(this, [this] { alterNumber(-1); }));
    addButton("btn_add_small_nor.png", {.at = {464, 280}}, slot(this, [this] { alterNumber(1); }));
    addButton("btn_popview_ok_nor.png", {.at = {374, 120}}, slot<&UnionWealthView::submitAlter>(this));
}

bool UnionWealthView::touchBegan(const Touch& touch) {
    // positionRowAt gives the middle of a row, so half the row's size leads to the corner that
    // Rect needs.
    const Point toCorner{kPositionRow.width / 2, kPositionRow.height / 2};
    for (std::size_t row = 0; row < kUnionPositions; ++row) {
        const Rect area{positionRowAt(row) - toCorner, kPositionRow};
        // The row already chosen is skipped, so touching it does not start the slide again.
        if (row != mRow && area.contains(content().fromWindow(touch.now))) onSelectPosition(row);
    }
    return FramedPopup::touchBegan(touch);
}

void UnionWealthView::onSelectPosition(std::size_t row) {
    constexpr int kSlide = 1;
    mRow = row;
    updateCurTimes();
    mHighlight->run(moveTo(positionRowAt(row), 0.2f), kSlide);
}

// Shares, limits and mEdits are indexed by position, not by row, so each lookup has to go through
// here.
std::size_t UnionWealthView::chosenPosition() const {
    return static_cast<std::size_t>(positionInRow(mRow));
}

void UnionWealthView::updateCurTimes() {
    const auto& shares = UnionManage::shared().wealthArray();
    if (!shares) return showShare(0);
    const auto edit = mEdits.find(chosenPosition());
    showShare(edit != mEdits.end() ? edit->second : (*shares)[chosenPosition()]);
}

void UnionWealthView::showShare(int share) {
    mShare = share;
    mValue->setText(std::to_string(share));
}

void UnionWealthView::alterNumber(int step) {
    const auto& guilds = UnionManage::shared();
    const std::vector<int>& limits = guilds.unionLevelArray()[guilds.myUnion().level].shareLimits;
    if (chosenPosition() >= limits.size()) return;
    const int most = std::max(0, limits[chosenPosition()]);
    // Added in 64 bits, so that a step from the largest or smallest int cannot overflow.
    const std::int64_t wanted = std::int64_t{mShare} + step;
    // The value wraps around. With a limit of 30, a step down from 0 gives 30 and a step up from
    // 30 gives 0. A negative limit counts as 0.
    showShare(wanted < 0 ? most : wanted > most ? 0 : static_cast<int>(wanted));
    mEdits[chosenPosition()] = mShare;
}

void UnionWealthView::submitAlter() {
    auto shares = UnionManage::shared().wealthArray();
    if (!shares || mEdits.empty()) return;
    // The request carries the whole list, so positions without an edit go out with the shares they
    // have.
    for (const auto& [position, share] : mEdits) (*shares)[position] = share;
    mEdits.clear();
    UnionManage::shared().sendWealth(*shares);
}

void UnionWealthView::onNetwork() {
    if (UnionManage::shared().lastCommand() != UnionManage::kWealthShares) return;
    mEdits.clear();
    updateCurTimes();
}

}  // namespace game
