#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "battle/records/Hit.h"

namespace game {

// The fighters with whom a fight begins, and its map.
struct Roster {
    struct Entry {
        int uid = 0;
        Point place;
        Face face = Face::right;
        int hp = 0;
        // Only of a player:
        int sp = 0, team = 0;
        std::vector<int> buffs;
        // Only of a monster:
        int sid = 0, maxHp = 0, monsterClass = 0;
    };

    std::vector<Entry> fighters;
    int mapSid = -1;
};

// In the packet, a player who wasn't in the room has his record behind his uid. Only the caller knows who was there:
// its function is called for each player, reads the record if there is one, and returns false when it can't be read to
// its end. The result is none then, and when the packet is cut.
std::optional<Roster> readRoster(PackageUnit& in, const std::function<bool(int uid)>& readRecordOfStranger);

}  // namespace game
