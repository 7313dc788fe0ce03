#pragma once

#include <functional>
#include <map>

#include "core/network/PackageUnit.h"

namespace game {

// Where a login leads, by the numbers of the game server's answer.
enum class LoginEntrance { hall, roleCreation, roleSelection, tutorialFight };

// Opens the scene. The player's record has been read where one comes; the roles to choose from are still in the answer.
using OpenLoginEntrance = std::function<void(PackageUnit& in, int account)>;

// Whoever has the scene fills in its line, once for the whole run:
//   loginEntrances()[LoginEntrance::hall] = [](PackageUnit& in, int) { ... };
std::map<LoginEntrance, OpenLoginEntrance>& loginEntrances();

}  // namespace game
