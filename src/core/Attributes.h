#pragma once

#include <cstdint>

namespace game {

// What decides a fight: of a hero, of what it wears and of what has an effect on it.
struct Attributes {
    int life = 0, critical = 0, damage = 0, decrDamage = 0, phyAttack = 0, magicAttack = 0, phyDef = 0, magicDef = 0,
        luck = 0, tenacity = 0, talent = 0;

    Attributes& operator+=(const Attributes& more);
};

struct AttributeType {
    const char* name;  // in tables, and as the server switch with its weight
    int Attributes::*value;
};

// In the order of the numbers that packets have for them.
inline constexpr AttributeType kAttributeTypes[] = {{"LIFE", &Attributes::life},
                                                    {"CRITICAL", &Attributes::critical},
                                                    {"DAMAGE", &Attributes::damage},
                                                    {"DECR_DAMAGE", &Attributes::decrDamage},
                                                    {"PHY_ATTACK", &Attributes::phyAttack},
                                                    {"MAGIC_ATTACK", &Attributes::magicAttack},
                                                    {"PHY_DEF", &Attributes::phyDef},
                                                    {"MAGIC_DEF", &Attributes::magicDef},
                                                    {"LUCK", &Attributes::luck},
                                                    {"TENACITY", &Attributes::tenacity},
                                                    {"TALENT", &Attributes::talent}};

// The attributes by their weights in the combat power, which counts a hundredth of this.
std::int64_t weigh(const Attributes& attributes);

}  // namespace game
