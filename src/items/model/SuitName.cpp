/*
 * Finds the soul stone behind an item and adds its suit to the item's name. The pointer from
 * soulStoneOf leads into the item, so it must not outlive it.
 */
#include "items/model/SuitName.h"

#include <fmt/core.h>

#include "items/model/Equipment.h"

namespace game {

const SoulStone* soulStoneOf(const Prop& item) {
    const auto* equipment = item.as<Equipment>();
    return equipment && equipment->soulStone ? &*equipment->soulStone : item.as<SoulStone>();
}

bool hasSuit(const SoulStone& stone, SunSuit sun) {
    return sun == SunSuit::shown ? stone.suit.sid > 0 : stone.suit.suitAttributeType != SuitAttributeType::sun;
}

std::string nameWithSuit(const Prop& item, SunSuit sun) {
    const SoulStone* stone = soulStoneOf(item);
    // Any level above 1 is shown as "Lv2"; level 1 gets no mark.
    if (!stone || !hasSuit(*stone, sun)) return item.name();
    return fmt::format("{}({}{})", item.name(), stone->SuitAtttributeTypeToString(),
                       stone->suit.level > 1 ? "Lv2" : "");
}

}  // namespace game
