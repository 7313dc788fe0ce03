#pragma once

#include "items/model/Prop.h"
#include "ui/widgets/RewardItemView.h"

namespace game {

// So many of an item as a reward cell shows them; without an item the cell stays empty.
//   add(make<RewardItemView>(RewardItemView::Style::large, rewardOf(PropManage::shared().find(sid), count)));
ShownReward rewardOf(const Prop* item, int count);

}  // namespace game
