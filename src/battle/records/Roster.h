#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "battle/records/Hit.h"

namespace game {

// Who begins a fight, and on which map.
struct Roster {
    struct Entry {
        int uid = 0;
        Point place;
        Face face = Face::right;
        int hp = 0;
        // Of a player.
        int sp = 0, team = 0;
        std::vector<int> buffs;
        // Of a monster.
        int sid = 0, maxHp = 0, monsterClass = 0;
    };

    std::vector<Entry> fighters;
    int mapSid = -1;
};

// The record of a player who wasn't in the room follows his uid. Only the caller knows who was, so he is asked for each
// player, and gives false when nobody knows where the next field begins. None then, and when the packet is cut.
std::optional<Roster> readRoster(PackageUnit& in, const std::function<bool(int uid)>& readRecordOfStranger);

}  // namespace game
