#pragma once

#include <string>

#include "core/Attributes.h"

namespace game {

// Rows of the tables about items that are no items themselves.

// An effect on a player that lasts for a time.
struct Buff : Attributes {
    int sid = 0;
    std::string name, description, icon;
    bool isShapeshift = false;  // in a fight the player has the figure of shapeshiftResSid
    int shapeshiftResSid = 0;
    bool isHide = false;  // and that figure shows neither weapon nor wings
};

// A skill of a weapon.
struct EquipSkill {
    int sid = 0;
    std::string name, description, imageName, qualityImageName;
    int levelUpExp = 0, quality = 0, type = 0;
    float percent = 0, addMaxPercent = 0;
    bool swallowAsk = false, canUse = false, canConcise = false;

    bool isActiveSkill() const { return type == 0; }
};

// A bonus of a set of equipment. The player has to wear at least `suitAttributeType` pieces of the set.
struct EquipmentKitData {
    int sid = 0, setid = 0, suitAttributeType = 0;
    std::string name;
};

}  // namespace game
