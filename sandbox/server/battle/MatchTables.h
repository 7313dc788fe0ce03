#pragma once

#include <map>
#include <vector>

#include "battle/field/TerrainMask.h"

namespace game {

// What the stand-in needs of the sample package for its matches; read once, and for any thread.
struct MatchTables {
    struct Map {
        TerrainMask mask;
        bool canBomb = false;
    };
    struct PetSkill {
        int cost = 0;
        bool heals = false;
    };

    static const MatchTables& get();

    // The first map for an unknown sid.
    const Map& map(int sid) const;
    // A crater that cuts nothing for an unknown number.
    const CraterShape& crater(int hole) const;
    // 0 for an unknown sid.
    static int valueOf(const std::map<int, int>& numbers, int sid);

    std::map<int, Map> maps;
    std::map<int, CraterShape> craters;
    std::map<int, int> holesOfBullets, monsterHeights, cardCosts;
    std::map<int, PetSkill> petSkills;
};

}  // namespace game
