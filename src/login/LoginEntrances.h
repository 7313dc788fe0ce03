#pragma once

#include <functional>
#include <map>

#include "core/network/PackageUnit.h"

namespace game {

// Where a login leads, by the numbers of the game server's answer.
enum class LoginEntrance { hall, roleCreation, roleSelection, tutorialFight };

// Opens the scene. The rest of the answer holds the player's record, or the roles to choose from.
using OpenLoginEntrance = std::function<void(PackageUnit& in, int account)>;

// Whoever has the scene fills in its line, once for the whole run:
//   loginEntrances()[LoginEntrance::hall] = [](PackageUnit& in, int) { ... };
std::map<LoginEntrance, OpenLoginEntrance>& loginEntrances();

}  // namespace game
