/*
 * Makes equipment and pets by copying templates of the package, and dresses a new player in such
 * items. A missing template ends the call with Lacking.
 */
#include "sandbox/SampleLooks.h"

#include "items/model/PropManage.h"
#include "sandbox/Needed.h"
#include "sandbox/server/SampleItems.h"

namespace game::sample {

Ref<Prop> equipment(int sid, int level, int suit) {
    const PropManage& templates = PropManage::shared();
    const auto item = copyOf(*needed(templates.find<Equipment>(sid), "item", sid));
    if (const int stone = soulStone(5, level); level > 0) {
        item->soulStone = *needed(templates.find<SoulStone>(stone), "item", stone);
    }
    // The suit is stored in the soul stone, so a caller who asks for a suit gives a level above 0
    // as well.
    if (suit > 0) item->soulStone->suit = *needed(templates.findSuitAttribute(suit), "suit", suit);
    return item;
}

Ref<Pet> pet(int sid, int stage) {
    const auto pet = copyOf(*needed(PropManage::shared().find<Pet>(sid), "item", sid));
    pet->stage = stage;
    pet->level = 1;
    return pet;
}

Ref<Player> playerWearing(int sex, std::initializer_list<Ref<Prop>> items) {
    const auto player = make<Player>();
    player->sex = sex;
    for (const auto& item : items) {
        // The wear type serves as the position, so two items of one type would share it.
        const int position = static_cast<int>(item->as<WearableProp>()->wearType());
        player->wears.push_back(make<PackageProp>(PackType::worn, position, item));
    }
    return player;
}

}  // namespace game::sample
