/*
 * Builds the popup that lists the configured bosses and sends the player into the fight he picks.
 * Row numbers are indices into WorldBossManager::getConfigInfos(), both when a cell is filled and
 * when its button is tapped. The button's handler gets no row, so the table's row handler stores
 * it in mTouchedRow beforehand.
 */
#include "activities/boss/WorldBossEntranceView.h"

#include "activities/boss/WorldBossManager.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

WorldBossEntranceView::WorldBossEntranceView() : WorldBossPopup({522, 502}, "bg_ellipse_10.png", {500, 418}) {
    const ResPath pictures = images();
    closeButton()->setLook(ItemState::selected, "ic_back_big_nor.png");
    auto& table = content().add(make<TableView>(Size{482, 400}, 135, slot<&WorldBossEntranceView::fillRow>(this)),
                                {.at = {20, 20}, .anchor = {0, 0}});
    table.onRow(slot(this, [this](TableCell& cell) { mTouchedRow = static_cast<std::size_t>(cell.row()); }));
    table.reload(WorldBossManager::shared().getConfigInfos().size());
}

void WorldBossEntranceView::fillRow(TableCell& cell) {
    const WorldBossConfig& boss = WorldBossManager::shared().getConfigInfos()[static_cast<std::size_t>(cell.row())];
    cell.add(bossBanner(boss));
    const TextStyle style{.size = 16, .color = kPopupTextColor, .align = Align::left};
    cell.add(make<ScrollTextView>(boss.description, Size{258, 90}, style), {.at = {118, 8}, .anchor = {0, 0}});
    // A closed boss keeps its banner and description but gets no button to join.
    if (!boss.isOpen) return;
    cell.add(make<Menu>()).addItem("btn_attend.png", {.at = {426, 52}}, slot<&WorldBossEntranceView::onJoinBtn>(this));
}

void WorldBossEntranceView::onJoinBtn() {
    // Taking the row also clears it, so one touch starts at most one attempt, and without a
    // touched row nothing is sent.
    const auto row = std::exchange(mTouchedRow, std::nullopt);
    auto& manager = WorldBossManager::shared();
    if (row) manager.enterFight(manager.getConfigInfos()[*row].sid, manager.getPaymentSidForFreeCharge());
}

}  // namespace game
