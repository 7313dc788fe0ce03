#include "items/views/ItemReward.h"

#include <algorithm>

#include "core/Colors.h"
#include "items/awards/AwardTable.h"

namespace game {

ShownReward rewardOf(const Prop* item, int count) {
    if (!item) return {};
    const auto icon = make<GoodsView>(item);
    icon->setCount(1);  // the cell writes the number
    return {icon, item->name(), Utils::goodsLevelToColor(item->getColor()), count};
}

ShownReward rewardOf(const AwardProp& award) {
    return rewardOf(award.getProp(), award.count);
}

Ref<GoodsView> iconOf(const AwardProp& award) {
    const auto icon = make<GoodsView>(award.getProp());
    if (icon->getProp()) icon->setCount(std::max(1, award.count));
    return icon;
}

}  // namespace game
