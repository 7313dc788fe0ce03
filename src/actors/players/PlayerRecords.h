#pragma once

#include "actors/players/Player.h"

namespace game {

// Read the records in which the server describes a player. Each changes only the fields that its record has. They
// return false, with a line in the log, when they had to stop at an unknown item or at the packet's end. Then the
// fields after that place stay as they were, and nobody knows where the next record begins.

// The record with which the own player enters the game.
bool readOwnRecord(Player& player, PackageUnit& in);
// The record of a room's member, of a role to choose or of a fighter. In the packet it follows the player's uid.
bool readOtherRecord(Player& player, PackageUnit& in);
// The record for the profile windows.
bool readHeroProfile(Player& player, PackageUnit& in);

// The number of items that the player wears, and the items.
bool readWornItems(Player& player, PackageUnit& in);

}  // namespace game
