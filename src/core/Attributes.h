#pragma once

#include <cstdint>

namespace game {

// The figures that decide a fight. A hero has them, and so have the items that it wears and the states that act on it.
struct Attributes {
    int life = 0, critical = 0, damage = 0, decrDamage = 0, phyAttack = 0, magicAttack = 0, phyDef = 0, magicDef = 0,
        luck = 0, tenacity = 0, talent = 0;

    Attributes& operator+=(const Attributes& more);
};

struct AttributeType {
    const char* name;  // in tables, and as the server switch with its weight
    int Attributes::*value;
};

// In the order of their numbers in packets.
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

// The sum of the attributes, each times its weight. The combat powers of heroes and equipment are reckoned from it, and
// count a hundredth.
std::int64_t weigh(const Attributes& attributes);

}  // namespace game
