#pragma once

#include <vector>

namespace game {

// What the server gives for a new level.
struct LevelUpOffer {
    int level = 0;
    int sid = 0;  // its row in the table of levels
    std::vector<int> awards;
    int selectCount = 0;  // how many of them the player chooses; with 0 he gets all
};

}  // namespace game
