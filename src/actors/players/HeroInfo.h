#pragma once

#include "core/Attributes.h"
#include "items/model/PackageProp.h"

namespace game {

// What a hero amounts to.
struct HeroInfo : Attributes {
    int sp = 0;      // the energy to move
    int combat = 0;  // the combat power
};

// The own hero in these items: what his level gives, and what training, items and active buffs add to it.
HeroInfo getHeroInfoFromEquipments(const Slots& worn);

// Marks the suits that these items complete among themselves, and only these. The server does so for what is really
// worn: this is for copies, to see what another item would bring.
void activeSuitAttribute(const Slots& worn);

}  // namespace game
