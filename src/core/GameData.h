#pragma once

#include <string>
#include <string_view>

namespace game::Utils {

// The settings that outlive the run: the account, the chosen server, what the player has set.

// An empty text for a key that was never saved.
std::string getGameData(std::string_view key);
// False when it could not be saved.
bool savaGameData(std::string_view key, std::string_view value);

}  // namespace game::Utils
