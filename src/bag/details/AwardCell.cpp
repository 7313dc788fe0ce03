#include "bag/details/AwardCell.h"

#include "bag/details/PropDetailView.h"
#include "items/awards/AwardTable.h"
#include "items/views/ItemReward.h"

namespace game {

Ref<RewardItemView> awardCell(const AwardProp& award, RewardItemView::Style style, bool selected) {
    const auto cell = make<RewardItemView>(style, rewardOf(award), selected);
    cell->onTap(slot(cell.get(), [award](RewardItemView&) { PropDetailView::open(award.getProp()); }));
    return cell;
}

Ref<RewardItemView> awardCell(int awardId, RewardItemView::Style style, bool selected) {
    const AwardProp* award = AwardTable::shared().find(awardId);
    return awardCell(award ? *award : AwardProp{}, style, selected);
}

std::vector<Ref<RewardItemView>> awardCells(std::span<const AwardProp> awards, RewardItemView::Style style) {
    std::vector<Ref<RewardItemView>> cells;
    for (const AwardProp& award : awards) cells.push_back(awardCell(award, style));
    return cells;
}

Ref<ScrollView> awardRow(std::span<const Ref<RewardItemView>> cells, Size view, float step) {
    const auto row = make<Node>();
    float width = 0;
    for (const auto& cell : cells) {
        row->add(cell, {.at = {width + step / 2, view.height / 2}, .anchor = {0.5f, 0.5f}});
        width += step;
    }
    row->setSize({width, view.height});
    const auto scroll = make<ScrollView>(view, Direction::horizontal, row);
    scroll->setScrollable(width > view.width);
    return scroll;
}

}  // namespace game
