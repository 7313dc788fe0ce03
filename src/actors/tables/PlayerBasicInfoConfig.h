#pragma once

#include "core/Attributes.h"
#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// The values that a level gives to a player, and how far training can raise them.
struct PlayerBasicInfo : Attributes {
    int level = 0;
    int sp = 0;  // the energy to move
    int ulnExp = 0, lpv = 0, povotm = 0, ldv = 0, nextSid = 0;
    int trainingExp = 0;  // needed at this level
    int lifeMax = 0, damageMax = 0, decrDamageMax = 0, phyAttackMax = 0, magicAttackMax = 0, phyDefMax = 0,
        magicDefMax = 0, talentMax = 0, luckMax = 0, tenacityMax = 0, criticalMax = 0;
};

class PlayerBasicInfoConfig : public Keeper<PlayerBasicInfoConfig> {
  public:
    PlayerBasicInfoConfig();

    const Table<PlayerBasicInfo> levels;
};

}  // namespace game
