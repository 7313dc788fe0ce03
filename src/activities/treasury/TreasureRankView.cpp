/*
 * Asks for the ranking when it is shown and draws the rows around the player's own rank when the
 * reply arrives. The entries stay in TreasureManager; each reply rebuilds the rows from them.
 */
#include "activities/treasury/TreasureRankView.h"

#include "activities/treasury/TreasureManager.h"
#include "activities/treasury/TreasureWidgets.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "social/ShownName.h"
#include "ui/Layout.h"

namespace game {

TreasureRankView::TreasureRankView()
    : FramedPopup({.size = {732, 452},
                   .picture = "treasure_rank_bg.png",
                   .closeButton = "ic_back_big_nor_2.png",
                   .folders = {"UI/Treasure"}}) {
    mHeading = &content().add(make<Label>("", TextStyle{.size = 22, .color = {255, 205, 137}, .box = {560, 0}}),
                              {.at = {366, 360}});
    mRows = &content().add(make<Node>());
    observe<&TreasureRankView::treasureNoti>(TreasureManager::kQueue);
}

void TreasureRankView::show() {
    FramedPopup::show();
    TreasureManager::shared().requestTreasureRankList();
}

void TreasureRankView::treasureNoti() {
    const auto& manager = TreasureManager::shared();
    // The queue's notice comes for the other commands too, and their replies leave the ranking as
    // it was.
    if (manager.lastCommand() != TreasureManager::kRanking) return;
    mHeading->setText(fill(text("TXT_TREA_BAOKU_07"), {{"/s", manager.stateText}}));
    mRows->removeChildren();
    if (manager.ownRank == TreasureManager::kNotRanked) {
        mRows->add(make<Label>(text("TXT_TREA_BAOKU_09"), TextStyle{.size = 22}), {.at = {366, 200}});
        return;
    }
    // Rows are stacked downwards, 8 apart. With own rank 5, rank 4 starts at 310, the own row at
    // 310 - 66 = 244 and rank 6 at 244 - 111 = 133. The first rank has no row above it. A list of
    // one entry is shown whatever the own rank is.
    for (float top = 310; const TreasureRank& entry : manager.rankList) {
        if (std::abs(entry.rank - manager.ownRank) <= 1 || manager.rankList.size() == 1) top -= addRow(entry, top) + 8;
    }
}

float TreasureRankView::addRow(const TreasureRank& entry, float top) {
    const TreasuryImages images;
    const bool isOwn = entry.rank == TreasureManager::shared().ownRank;
    const float height = isOwn ? 103 : 58, y = height / 2;
    const TextStyle style{.size = isOwn ? 26.0f : 20.0f};
    // The panel is placed by its lower edge, so the height is taken from top.
    auto& row =
        addPanel(*mRows, isOwn ? "treasure_ellipse_5.png" : "treasure_ellipse_6.png", {123, top - height, 486, height});
    row.add(make<Label>(std::to_string(entry.rank), style), {.at = {50, y}});
    shrinkToWidth(row.add(make<Label>(shownName(entry.name), style), {.at = {105, y}, .anchor = {0, 0.5f}}), 210);
    row.add(make<Label>(std::to_string(entry.value), style), {.at = {462, y}, .anchor = {1, 0.5f}});
    return height;
}

}  // namespace game
