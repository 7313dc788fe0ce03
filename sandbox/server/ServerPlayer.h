#pragma once

#include <string>

#include "sandbox/server/Reply.h"

namespace game {

// The player that the game server knows, as far as its replies carry it.
struct ServerPlayer {
    int uid = 1001, level = 20, sex = 1, guild = 0;
    std::string name = "Lan", guildName = "Skylarks";
    int gold = 50000, diamonds = 2000, coupons = 300, medals = 40, experience = 1500;
    int vipLevel = 2, stamina = 100;

    // The own player's record, as it stands in the replies that let a role into the game.
    Fields record() const;
};

}  // namespace game
