#pragma once

#include "items/views/GoodsView.h"
#include "ui/widgets/RewardItemView.h"

namespace game {

struct AwardProp;

// What a reward cell shows for a number of one item. Without an item the cell stays empty.
//   add(make<RewardItemView>(RewardItemView::Style::large, rewardOf(PropManage::shared().find(sid), count)));
ShownReward rewardOf(const Prop* item, int count);
ShownReward rewardOf(const AwardProp& award);

// The award's icon with its number, for places without a reward cell.
Ref<GoodsView> iconOf(const AwardProp& award);

}  // namespace game
