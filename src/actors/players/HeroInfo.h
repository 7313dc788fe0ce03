#pragma once

#include "core/Attributes.h"
#include "items/model/PackageProp.h"

namespace game {

// The values of a hero, with all that adds to them.
struct HeroInfo : Attributes {
    int sp = 0;      // the energy to move
    int combat = 0;  // the combat power
};

// The values that the own player would have with these items: what his level gives, and what training, items and active
// buffs add to it.
HeroInfo getHeroInfoFromEquipments(const Slots& worn);

// Makes the suit of a soul stone active when these items hold the partner that it needs, else inactive. For the items
// that are really worn the server does this. This is for copies, to see what another item would change.
void activeSuitAttribute(const Slots& worn);

}  // namespace game
