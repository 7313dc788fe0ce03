#include "items/views/ItemReward.h"

#include "core/Colors.h"
#include "items/views/GoodsView.h"

namespace game {

ShownReward rewardOf(const Prop* item, int count) {
    if (!item) return {};
    const auto icon = make<GoodsView>(item);
    icon->setCount(1);  // the cell writes the number
    return {icon, item->name(), Utils::goodsLevelToColor(item->getColor()), count};
}

}  // namespace game
