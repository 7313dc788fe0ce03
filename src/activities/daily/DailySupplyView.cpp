/*
 * Lists the level bands with their awards, one row for each, marks the player's own band and lets
 * him claim. The bands and his row are settled once, in the constructor; show() then scrolls to
 * that row. A claim goes through DailySupplyManager, whose canClaim() sets the button after a
 * click, after a reply and when a pending request ends.
 */
#include "activities/daily/DailySupplyView.h"

#include <fmt/format.h>

#include "activities/daily/DailySupplyManager.h"
#include "actors/players/PlayerManage.h"
#include "bag/details/AwardCell.h"
#include "core/SearchPaths.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr float kSupplyRowStep = 210;

// Splits a cell such as "10;19" into low 10 and high 19. The second line reads what takePiece()
// leaves, so the two can't be swapped.
void readLevels(SupplyBand& band, std::string_view cell) {
    band.low = toInt(takePiece(cell, ';'));
    band.high = toInt(cell);
}

// These columns are named by number and not by heading, so the order of columns in the table
// matters.
const Column<SupplyBand> kSupplyColumns[] = {{1, readLevels}, {2, &SupplyBand::awardIds}};

}  // namespace

// getItemRowIndexByLevel() searches mBands, and members are initialised in the order of their
// declaration, so mBands has to be declared before mOwnRow.
DailySupplyView::DailySupplyView()
    : FramedPopup({.size = {864, 639},
                   .picture = "bg_dailysupply.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {"UI/Vip"}}),
      mBands(loadRows("Checkin.bin", kSupplyColumns)),
      mOwnRow(getItemRowIndexByLevel(ownPlayer().level)) {
    constexpr Point kClaim{432, 62};
    const ResPath pictures = images();
    // A claim button that can't be used looks pressed.
    mClaim = &addButton({"btn_get_dailysupply.png", "btn_get_dailysupply_sel.png", "btn_get_dailysupply_sel.png"},
                        {.at = kClaim}, slot<&DailySupplyView::claim>(this));
    content().add(make<Sprite>("decorate_flower.png"), {.at = kClaim - Point{135, 0}});
    content().add(make<Sprite>("decorate_flower.png"), {.at = kClaim + Point{135, 0}}).setFlipped(true, false);
    content().add(make<Sprite>("game_hall_fairy_small.png"), {.at = {115, 545}});
    content().add(make<Sprite>("dailysupply_decocrate.png"), {.at = {720, 530}});
    mRows = &content().add(make<TableView>(Size{785, 349}, kSupplyRowStep, slot<&DailySupplyView::fillRow>(this)),
                           {.at = {40, 115}});
    mRows->reload(mBands.size());
    updateClaim();
    // Both events are needed: the first follows a change of the offer, the second the end of a
    // claim that was awaited.
    observe<&DailySupplyView::updateClaim>(DailySupplyManager::kQueue);
    observe<&DailySupplyView::updateClaim>(PendingRequest::kEnded);
}

void DailySupplyView::show() {
    FramedPopup::show();
    // A level outside every band leaves the list at its start. Otherwise row 3, for example, lies
    // 3 * 210 = 630 further on, and inRange() limits the target to what the list can scroll.
    if (mOwnRow < 0) return;
    mRows->scrollTo(mRows->inRange(mRows->start() + Point{0, kSupplyRowStep * static_cast<float>(mOwnRow)}), 1);
}

// Both ends belong to a band, and the first match wins: with bands 1-9 and 10-19, level 10 gives
// row 1. The result is -1 if none fits.
int DailySupplyView::getItemRowIndexByLevel(int level) const {
    const auto band = std::ranges::find_if(
        mBands, [level](const SupplyBand& each) { return each.low <= level && level <= each.high; });
    return band == mBands.end() ? -1 : static_cast<int>(band - mBands.begin());
}

void DailySupplyView::fillRow(TableCell& cell) {
    const SupplyBand& band = mBands[static_cast<std::size_t>(cell.row())];
    // The panel is 200 high in a row step of 210, which leaves a gap of 10 between bands.
    const Size size{cell.size().width, 200};
    addPanel(cell, "bg_dailysupply_nor.png", {{}, size});
    // Laid over the ordinary panel, and added before the texts and awards so that it doesn't cover
    // them.
    if (cell.row() == mOwnRow) addPanel(cell, "bg_dailysupply_sel.png", {{}, size});
    cell.add(make<Label>(fmt::format("{}{}-{}", text("TXT_UNION_MEIRIBUJI_002"), band.low, band.high),
                         TextStyle{.color = {255, 205, 40}}),
             {.at = {16, 180}, .anchor = {0, 0.5f}});
    std::vector<Ref<RewardItemView>> awards;
    for (const int id : band.awardIds) awards.push_back(awardCell(id, RewardItemView::Style::large));
    cell.add(awardRow(awards, {size.width - 17, 150}, 128), {.at = {9, 12}});
}

void DailySupplyView::claim() {
    DailySupplyManager::shared().sendGettingAward();
    // An awaited claim makes canClaim() false, so the button is disabled before the answer
    // arrives.
    updateClaim();
}

void DailySupplyView::updateClaim() {
    mClaim->setEnabled(DailySupplyManager::shared().canClaim());
}

}  // namespace game
