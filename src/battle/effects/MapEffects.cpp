/*
 * Holds two lists of animations that have a place on the map, and updates and paints them
 * together. Kept effects stay until their key is removed, even if their animation has ended. A
 * reward box loops until it is struck; then it plays once more, and update() drops it at the end
 * of that animation.
 */
#include "battle/effects/MapEffects.h"

#include <algorithm>

#include "actors/tables/BulletBombConfig.h"

namespace game {

void MapEffects::addKeepEftArray(int type, int key, Point place) {
    const ExtraEffect& extra = BulletBombConfig::shared().extraEffects[type];
    mKept.push_back({key, {mField, mField.sheet("gfx/StateEffect", extra.keepName), place, {extra.keepAnimID}}});
}

// Takes away all effects with this key; an unknown key changes nothing.
void MapEffects::removeKeepEft(int key) {
    std::erase_if(mKept, [key](const Thing& kept) { return kept.id == key; });
}

void MapEffects::addFightAccessory(int id, int kind, Point place) {
    const Ref<Asprite>& sheet = mField.sheet("gfx/Ui", fmt::format("rewardBox_{}", kind));
    mAccessories.push_back({id, {mField, sheet, place, {.play = Play::looping}}});
}

void MapEffects::strikeAccessory(int id, int animation) {
    for (Thing& accessory : mAccessories) {
        if (accessory.id != id) continue;
        accessory.effect.actor().setAnimation(animation);
        accessory.effect.actor().setPlay(Play::once);
        // Only this mark lets update() erase the box, since the end of an animation alone doesn't
        // remove it.
        accessory.ends = true;
    }
}

void MapEffects::removeAccessory(int id) {
    // Unlike strikeAccessory(), this deals with the first box of that id only, and drops it at
    // once.
    const auto found = std::ranges::find(mAccessories, id, &Thing::id);
    if (found != mAccessories.end()) mAccessories.erase(found);
}

void MapEffects::update() {
    for (Thing& kept : mKept) kept.effect.update();
    for (Thing& accessory : mAccessories) accessory.effect.update();
    std::erase_if(mAccessories, [](const Thing& accessory) { return accessory.ends && accessory.effect.isOver(); });
}

void MapEffects::paint() {
    for (Thing& kept : mKept) kept.effect.paint();
    for (Thing& accessory : mAccessories) accessory.effect.paint();
}

}  // namespace game
