#pragma once

#include <span>
#include <vector>

#include "engine/input/ScrollView.h"
#include "ui/widgets/RewardItemView.h"

namespace game {

struct AwardProp;

// A reward cell whose tap shows the item's details. It stays empty when the award or its item is unknown.
Ref<RewardItemView> awardCell(const AwardProp& award, RewardItemView::Style style, bool selected = false);
Ref<RewardItemView> awardCell(int awardId, RewardItemView::Style style, bool selected = false);
std::vector<Ref<RewardItemView>> awardCells(std::span<const AwardProp> awards, RewardItemView::Style style);

// A row of cells from left to right, `step` apart. It scrolls only when it is wider than the view.
//   add(awardRow(awardCells(gift.awards, RewardItemView::Style::large), {780, 160}, 152), {.at = {70, 119}});
Ref<ScrollView> awardRow(std::span<const Ref<RewardItemView>> cells, Size view, float step);

}  // namespace game
