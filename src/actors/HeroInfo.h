#pragma once

#include <span>

#include "actors/tables/PlayerBasicInfoConfig.h"

namespace game {

// What a hero amounts to.
struct HeroInfo : Attributes {
    int sp = 0;      // the energy to move
    int combat = 0;  // the combat power
};

// A worn item that has not expired. A pet counts with its combat power alone.
struct WornValue {
    Attributes attributes;
    int combat = 0;
};

// The hero of a level, with what training, worn items and active buffs add to it.
//   getHeroInfoFromEquipments(PlayerBasicInfoConfig::shared().levels[level])
HeroInfo getHeroInfoFromEquipments(const PlayerBasicInfo& base, const Attributes& training = {},
                                   std::span<const WornValue> worn = {}, std::span<const Attributes> buffs = {});

// The suit of a worn item, which is complete with its partner.
struct WornSuit {
    int id = 0, partner = 0;
    int type = 0, value = 0;
    bool expired = false;  // the item has
    bool active = false;
};

// Marks the complete ones, and only these.
void activeSuitAttribute(std::span<WornSuit> worn);

}  // namespace game
