#pragma once

namespace game {

// The entries of the own guild's management menu.
enum class UnionManageItem { wealthShares, war, levelUp, positions, leave, buffs };

// Carries out an entry: opens its popup, or asks the player and then sends its request.
void unionManageSelect(UnionManageItem item);

}  // namespace game
