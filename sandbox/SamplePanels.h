#pragma once

#include "items/model/PackageProp.h"
#include "sandbox/Needed.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/ServerItem.h"

// Items with all that an item can have, for the panels that describe them.
namespace game::sample {

// The item as the game has it once the server has sent it.
inline Ref<Prop> held(const ServerItem& item) {
    PackageUnit in(0, item.record().bytes);
    return needed(readHeldProp(in, item.sid), "item", item.sid);
}

inline ServerSoul richSoul() {
    return {.suit = kFireSuit,
            .suitLevel = 2,
            .isSuitActive = true,
            .values = {{0, 320}, {1, 7}, {4, 41}, {8, 12}},
            .extra = ServerSoul::Value{10, 9}};
}

inline ServerItem richWeapon() {
    return {.sid = kStarStaff,
            .bound = true,
            .soulStone = soulStone(6, 12),
            .soul = richSoul(),
            .illusion = kFrostCrossbow,
            .holes = {kRuby, ServerItem::kEmptyHole, ServerItem::kLockedHole},
            .gemBonus = {1, "A red gem in the first socket: Damage +12", 40},
            .refinedSkills = {kStormCall, kTailwind}};
}

}  // namespace game::sample
