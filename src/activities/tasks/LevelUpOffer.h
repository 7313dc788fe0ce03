#pragma once

#include <vector>

namespace game {

// What the server offers the player for reaching a new level.
struct LevelUpOffer {
    int level = 0;
    int sid = 0;  // of the level's row in the table of levels
    std::vector<int> awards;
    int selectCount = 0;  // how many awards the player may choose; 0: he gets them all
};

}  // namespace game
