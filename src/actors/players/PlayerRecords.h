#pragma once

#include "actors/players/Player.h"

namespace game {

// The forms in which the server describes a player. Each changes only what it carries. They give false, with a line in
// the log, when they had to stop at an unknown item or at the packet's end: what they had not come to stays as it was,
// and nobody knows where the next field begins.

// With which a role comes into the game.
bool readOwnRecord(Player& player, PackageUnit& in);
// Of a member of a room, a role to choose or a fighter; it follows his uid.
bool readOtherRecord(Player& player, PackageUnit& in);
// For the profile windows.
bool readHeroProfile(Player& player, PackageUnit& in);

// How many items he wears, and each of them.
bool readWornItems(Player& player, PackageUnit& in);

}  // namespace game
