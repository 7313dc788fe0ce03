#pragma once

#include "sandbox/server/battle/Ballistics.h"

namespace game {

// What a bot does in his turn, in this order. The bot must have a foe.

// The bot takes one step forwards, or none where he would hit a wall or fall.
Replies botSteps(const Arena& arena, ServerFighter& bot);
Replies botUsesSkills(Arena& arena, ServerFighter& bot, RoomType room);
// The bot turns to his nearest foe and aims at him, not quite exactly.
ServerAim botAims(Arena& arena, ServerFighter& bot);

}  // namespace game
