#pragma once

#include "sandbox/server/battle/Ballistics.h"

namespace game {

// Of the request by which a player shoots.
ServerAim readAim(PackageUnit& in);

// Fires all that the shooter's boost says, and gives the attack as packets tell it, but for a player's last two fields.
Fields fireShot(Arena& arena, ServerFighter& shooter, const ServerAim& aim, int bulletSid);

// A player's shot and what his pet does after it. The camera then turns to `next`.
Reply playerShoots(Arena& arena, ServerFighter& shooter, ServerAim aim, int next);

}  // namespace game
