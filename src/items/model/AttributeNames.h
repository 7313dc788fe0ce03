/*
 * Ties each attribute's column caption and text key to the member of Attributes that holds its
 * value, so that code can loop over the list instead of naming each attribute.
 */
#pragma once

#include "core/Attributes.h"

namespace game {

// Caption and member are separate because they can differ: "phyDefense" belongs to phyDef and
// "magicDefense" to magicDef.
struct AttributeName {
    const char* caption;  // of its column in the tables of items
    const char* textKey;
    // A pointer to a member, which needs an object to yield a number: for an Attributes `a`,
    // `a.*kAttributeNames[0].value` is `a.life`.
    int Attributes::*value;
};

// In the order in which an item shows them.
inline constexpr AttributeName kAttributeNames[] = {{"life", "TXT_MENU_TIPS_HP", &Attributes::life},
                                                    {"damage", "TXT_PACKAGE_DMG", &Attributes::damage},
                                                    {"decrDamage", "TXT_PACKAGE_DTR", &Attributes::decrDamage},
                                                    {"phyAttack", "TXT_PACKAGE_ATK", &Attributes::phyAttack},
                                                    {"magicAttack", "TXT_PACKAGE_MTK", &Attributes::magicAttack},
                                                    {"phyDefense", "TXT_PACKAGE_DEF", &Attributes::phyDef},
                                                    {"magicDefense", "TXT_PACKAGE_MDEF", &Attributes::magicDef},
                                                    {"talent", "TXT_PACKAGE_AGI", &Attributes::talent},
                                                    {"luck", "TXT_PACKAGE_LUCK", &Attributes::luck},
                                                    {"tenacity", "TXT_PACKAGE_RES", &Attributes::tenacity},
                                                    {"critical", "TXT_PACKAGE_CRT", &Attributes::critical}};

}  // namespace game
