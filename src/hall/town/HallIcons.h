#pragma once

#include <string_view>

namespace game {

// Opens what the hall's icon of this name stands for, or tells the player why he can't use it yet.
void openHallIcon(std::string_view name);

}  // namespace game
