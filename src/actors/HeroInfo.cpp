/*
 * Adds up a hero's attributes and combat power from level, training, worn items and buffs, and
 * separately pairs up suits.
 */
#include "actors/HeroInfo.h"

#include <algorithm>

namespace game {

namespace {

int combatPower(const Attributes& attributes, int level) {
    // Level 1 gives 1, level 5 gives 2, and from level 37 on it stays at 10.
    const double factor = std::min(10.0, 1 + (level - 1) * 0.25);
    return static_cast<int>(static_cast<std::int64_t>(static_cast<double>(weigh(attributes)) * factor) / 100);
}

}  // namespace

HeroInfo getHeroInfoFromEquipments(const PlayerBasicInfo& base, const Attributes& training,
                                   std::span<const WornValue> worn, std::span<const Attributes> buffs) {
    HeroInfo hero{base, base.sp};
    hero += training;
    // Must come before the items are added: they bring their own combat power and would count
    // twice. Buffs leave it unchanged.
    hero.combat = combatPower(hero, base.level);
    for (const auto& item : worn) {
        hero += item.attributes;
        hero.combat += item.combat;
    }
    for (const auto& buff : buffs) hero += buff;
    // Needs the final talent, buffs included.
    hero.sp += hero.talent / 10;
    return hero;
}

void activeSuitAttribute(std::span<WornSuit> worn) {
    for (auto& suit : worn) {
        suit.active = !suit.expired && std::ranges::any_of(worn, [&suit](const WornSuit& other) {
            return &other != &suit && !other.expired && other.id == suit.partner && other.type == suit.type &&
                   other.value > 0;
        });
    }
}

}  // namespace game
