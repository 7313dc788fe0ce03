#include "bag/SameItem.h"

#include <algorithm>
#include <tuple>

#include "items/pets/Pet.h"

namespace game {

namespace {

// A newer list has less time left for the same item. Items are sold by days, so half a day tells two items apart.
constexpr int kMostSecondsBetweenLists = 12 * 3600;

bool endsAlike(const Prop& seen, const Prop& now) {
    if (seen.remainTime < 0 || now.remainTime < 0) return seen.remainTime < 0 && now.remainTime < 0;
    return now.remainTime <= seen.remainTime && seen.remainTime - now.remainTime <= kMostSecondsBetweenLists;
}

bool isSameStone(const SoulStone& seen, const SoulStone& now) {
    const auto marks = [](const SoulStone& stone) {
        return std::tuple(stone.sid(), stone.growth, stone.suit.sid, stone.suit.level);
    };
    const auto drawn = [](const SoulStoneAttribute& attribute) { return std::pair(attribute.type, attribute.value); };
    return marks(seen) == marks(now) && std::ranges::equal(seen.attributes, now.attributes, {}, drawn, drawn);
}

bool isSameEquipment(const Equipment& seen, const Equipment& now) {
    const auto marks = [](const Equipment& item) {
        const auto* weapon = item.as<Weapon>();
        return std::tuple(item.quenchExp, item.shapeSid, item.holes, item.openHoles, item.soulStone.has_value(),
                          weapon ? weapon->refinedSkills : std::array<int, 2>{});
    };
    return marks(seen) == marks(now) && (!seen.soulStone || isSameStone(*seen.soulStone, *now.soulStone));
}

// Compares two items of this kind. True when one of them is of another kind.
template <class Kind, class Compare>
bool agreeAs(const Prop& seen, const Prop& now, Compare isSame) {
    const Kind *one = seen.as<Kind>(), *other = now.as<Kind>();
    return !one || !other || isSame(*one, *other);
}

}  // namespace

bool isSameItem(const Prop& seen, const Prop& now) {
    return seen.sid() == now.sid() && seen.count == now.count && seen.bound == now.bound && endsAlike(seen, now) &&
           agreeAs<Equipment>(seen, now, isSameEquipment) && agreeAs<SoulStone>(seen, now, isSameStone) &&
           agreeAs<Pet>(seen, now, [](const Pet& one, const Pet& other) { return one.uid == other.uid; });
}

}  // namespace game
