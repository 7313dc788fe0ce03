#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// A map on which players fight each other.
struct PVPConfig {
    int sId = 0;
    std::string description, name;
    std::string pvpMapName;  // the map's picture, from which players choose it
    // The numbers of the map's layers; 0 when there is no such layer.
    int fightMapfront = 0, fightMapmid = 0, fightMapbg = 0;
    bool canBomb = false;  // explosions cut the ground
    std::string music;
    bool canSelect = false;
    bool isMapDisable = false;  // the fight has no buttons for the angle, the moves and the rage
};

class PVPConfigManage : public Keeper<PVPConfigManage> {
  public:
    PVPConfigManage();

    const Table<PVPConfig> maps;
};

}  // namespace game
