#pragma once

#include "sandbox/server/battle/Ballistics.h"

namespace game {

// Reads the request by which a player shoots.
ServerAim readAim(PackageUnit& in);

// Fires all that the shooter's boost says. Gives the attack as packets have it, without the last two fields of a
// player's.
Fields fireShot(Arena& arena, ServerFighter& shooter, const ServerAim& aim, int bulletSid);

// A player's shot and what his pet does after it. The camera then turns to `next`.
Reply playerShoots(Arena& arena, ServerFighter& shooter, ServerAim aim, int next);

}  // namespace game
