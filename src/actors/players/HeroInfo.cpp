/*
 * Adds up what the own player would have with a given set of items, and settles which soul stone
 * suits are active within such a set. The items come as an argument, but level, training and buffs
 * are those of the own player.
 */
#include "actors/players/HeroInfo.h"

#include <algorithm>

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "items/model/Amounts.h"
#include "items/pets/Pet.h"

namespace game {

namespace {

// The factor is 1 at level 1, grows by 0.25 a level and stops at 10 from level 37 on. A weight of
// 1000 at level 5 gives 1000 * 2 / 100 = 20.
int combatPower(const Attributes& attributes, int level) {
    const double factor = std::min(10.0, 1 + (level - 1) * 0.25);
    return static_cast<int>(static_cast<std::int64_t>(static_cast<double>(weigh(attributes)) * factor) / 100);
}

bool isPartner(const Equipment& other, const SoulStone& stone) {
    return !other.isExpired() && other.wearType() == stone.row().activationWearType && other.soulStone &&
           other.soulStone->suit.sid > 0 && other.soulStone->suit.suitAttributeType == stone.suit.suitAttributeType;
}

}  // namespace

HeroInfo getHeroInfoFromEquipments(const Slots& worn) {
    const Player& self = ownPlayer();
    const PlayerBasicInfo& base = PlayerBasicInfoConfig::shared().levels[self.level];
    HeroInfo hero{base, base.sp};
    hero += self.training;
    // Must come before the loop: items bring their combat through getCombat, and would count twice
    // if their attributes were in here too.
    double combat = combatPower(hero, base.level);
    for (const auto& slot : worn) {
        if (const auto* equipment = slot->prop->as<Equipment>(); equipment && !equipment->isExpired()) {
            hero += equipment->getTotalAttributes();
            combat += equipment->getCombat();
        } else if (const auto* pet = slot->prop->as<Pet>()) {
            combat += pet->combat;
        }
    }
    for (const auto& buff : ActiveBuffs::shared().all()) hero += buff;
    hero.combat = toAmount(combat);
    // Needs the final talent, so it follows items and buffs. Talent 57 adds 5.
    hero.sp += hero.talent / 10;
    return hero;
}

void activeSuitAttribute(const Slots& worn) {
    for (const auto& slot : worn) {
        auto* piece = slot->prop->as<Equipment>();
        if (!piece || !piece->soulStone) continue;
        // The piece itself is left out, or a stone that asks for its own piece's wear type would
        // complete its own suit.
        const auto completes = [piece](const Ref<PackageProp>& otherSlot) {
            const auto* other = otherSlot->prop->as<Equipment>();
            return other && other != piece && isPartner(*other, *piece->soulStone);
        };
        piece->soulStone->isSuitActive = !piece->isExpired() && std::ranges::any_of(worn, completes);
    }
}

}  // namespace game
