#pragma once

#include <string_view>

#include "core/SearchPaths.h"
#include "engine/scene/Node.h"

namespace game {

class MenuItem;
struct TreasurePrice;

// Held while something of the treasury is built. Its shop's cells are those of the VIP's.
struct TreasuryImages : ResPath {
    TreasuryImages() : ResPath("UI/Treasure", "UI/Pack", "UI/Icon", "UI/Mall", "UI/Vip") {}
};

// For the back and the repair button: the menu bar's first four items follow them.
void setTreasuryButtonEnabled(MenuItem& button, bool enabled);
// The currency's icon, whose centre is the node's position, and the amount behind it.
Ref<Node> treasuryPriceTag(const TreasurePrice& price);

enum class TreasuryShop { shows, sells };
// The shop's goods, 764 wide.
Ref<Node> treasuryGoodsList(float height, TreasuryShop shop);

}  // namespace game
