#pragma once

#include "core/network/PackageUnit.h"

namespace game {

// Where a login leads, by the numbers of the game server's answer.
enum class Entrance { hall, roleCreation, roleSelection, firstFight };

// Reads what follows the number in that answer and opens the scene. False, and nothing happens, for another number or a
// record that is cut. The chosen server must have been stored.
bool openEntrance(Entrance entrance, PackageUnit& in, int account);

// Reads the own player's record and tells the Java part and the settings who plays. False when it is cut.
bool takeRole(PackageUnit& in);

}  // namespace game
