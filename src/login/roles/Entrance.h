#pragma once

#include "core/network/PackageUnit.h"

namespace game {

// The screens to which a login can lead. The numbers are those of the game server's answer.
enum class Entrance { hall, roleCreation, roleSelection, firstFight };

// Reads the rest of this answer and opens the screen. False, and nothing happens, for an unknown number or a record
// that is cut. The chosen server must have been stored before.
bool openEntrance(Entrance entrance, PackageUnit& in, int account);

// Reads the own player's record, and tells the Java part and the settings who plays. False when the record is cut.
bool takeRole(PackageUnit& in);

}  // namespace game
