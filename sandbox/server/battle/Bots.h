#pragma once

#include "sandbox/server/battle/Ballistics.h"

namespace game {

// What a bot does in his turn, in this order. He has to have a foe.

// One step forwards; none where he would hit a wall or fall.
Replies botSteps(const Arena& arena, ServerFighter& bot);
Replies botUsesSkills(Arena& arena, ServerFighter& bot, RoomType room);
// At his nearest foe, to whom he turns, and not quite exactly.
ServerAim botAims(Arena& arena, ServerFighter& bot);

}  // namespace game
