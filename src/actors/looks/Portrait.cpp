/*
 * Shows a battle-style doll with the player's outfit, but blanks weapon, decoration and cloth
 * first and sets scale and assembly before showing it.
 */
#include "actors/looks/Portrait.h"

namespace game {

Portrait::Portrait(const Player& player, float scale)
    : mHead(&add(make<PaperDoll>(DollStyle::battle), {.at = {-5, 0}})) {
    WornParts parts = Outfit(player).shownParts();
    for (const Part part : {Part::weapon, Part::decoration, Part::cloth}) parts[part] = {};
    mHead->setPose({.scale = scale, .assembly = Assembly::bodyPart});
    mHead->show(parts);
    setTintsChildren(true);
}

}  // namespace game
