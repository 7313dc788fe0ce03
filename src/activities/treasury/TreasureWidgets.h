#pragma once

#include <string_view>

#include "core/SearchPaths.h"
#include "engine/scene/Node.h"

namespace game {

class MenuItem;
struct TreasurePrice;

// The folders of the treasury's pictures, to be held while a part of it is built. Its shop uses cells of "UI/Vip".
struct TreasuryImages : ResPath {
    TreasuryImages() : ResPath("UI/Treasure", "UI/Pack", "UI/Icon", "UI/Mall", "UI/Vip") {}
};

// Enables or disables the back or the repair button, and with it the first four items of the menu bar.
void setTreasuryButtonEnabled(MenuItem& button, bool enabled);
// The currency's icon, centred at the node's position, and to its right the amount.
Ref<Node> treasuryPriceTag(const TreasurePrice& price);

enum class TreasuryShop { shows, sells };
// The list of the shop's goods, 764 wide. The player can buy them or only look at them.
Ref<Node> treasuryGoodsList(float height, TreasuryShop shop);

}  // namespace game
