#pragma once

#include <string_view>

namespace game {

// Does what the hall's icon of this name stands for, or tells the player what he lacks for it.
void openHallIcon(std::string_view name);

}  // namespace game
