#pragma once

namespace game {

// The entries of the own guild's management menu.
enum class UnionManageItem { wealthShares, war, levelUp, positions, leave, buffs };

// Opens the entry's popup, or asks and then sends its request.
void unionManageSelect(UnionManageItem item);

}  // namespace game
