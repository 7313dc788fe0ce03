/*
 * Shows a player as a large doll with glows and a pet, and moves them all from one scheduled step.
 * Trying items on changes only the outfit and redraws the parts. A full update builds the outfit
 * anew from the player and then replaces the glows and the pet. The pointers to these nodes do not
 * own them, so they must be reset whenever the nodes are removed.
 */
#include "actors/looks/PlayerFigure.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>

#include "actors/looks/PetSprite.h"
#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"

namespace game {

namespace {

constexpr Point kFigureHead{87, -56}, kFigureFeet{87, -170};

struct WeaponGlow {
    int fromLevel;
    const char *ground, *ring;
};
// Sorted from the highest level down, because the first match is taken: level 13 fails 16 and 14
// and gets "high".
constexpr WeaponGlow kWeaponGlows[] = {
    {16, "tophigh", "highest"}, {14, "highest", "highest"}, {12, "high", "high"}, {9, "mid", "mid"}, {6, "low", "low"}};

// In the order of SuitAttributeType.
constexpr std::array kSuitGlows = {"suit_ri", "suit_yue", "suit_xing", "suit_shui", "suit_huo", "suit_dian", "suit_an"};

// Only a soul stone makes equipment glow.
template <class Kind>
const Kind* glowingEquipment(const Player& player, WearType type) {
    const auto* item = player.getEquipment<Kind>(type);
    // Null stands for no item, an expired one and one without a stone, so callers need only one
    // check.
    return item && !item->isExpired() && item->soulStone ? item : nullptr;
}

struct SuitPieces {
    const char* glow;
    int count;
};

// The element of which the player wears most pieces; the first of several with the same number.
SuitPieces getMaxSuitAttribut(const Player& player) {
    std::array<int, kSuitGlows.size()> counts{};
    for (const auto& slot : player.wears) {
        const auto* item = slot->prop->as<Equipment>();
        if (!item || !item->soulStone || item->soulStone->suit.sid == 0) continue;
        const auto element = static_cast<std::size_t>(item->soulStone->suit.suitAttributeType);
        // The cast turns a negative element into a huge number, so this one check drops values on
        // both sides of the range.
        if (element < counts.size()) ++counts[element];
    }
    const auto most = std::max_element(counts.begin(), counts.end());
    // Without any pieces this is the first glow with count 0, so the count must be checked before
    // the glow is used.
    return {kSuitGlows[most - counts.begin()], *most};
}

}  // namespace

PlayerFigure::PlayerFigure(const Player& player, const FigureOptions& options)
    : PaperDoll(DollStyle::ui), mPlayer(&player), mOptions(options), mOutfit(player) {
    setPose({.scale = options.scale, .mirrored = options.mirrored});
    showOutfit();
    updateEffect();
    schedule<&PlayerFigure::updateUIPlayer>(options.interval);
}

void PlayerFigure::updatePlayerAllWear() {
    // A new outfit drops all items tried on and all parts hidden since.
    mOutfit = Outfit(*mPlayer);
    showOutfit();
    updateEffect();
}

void PlayerFigure::updatePlayerWear(const Prop& item) {
    mOutfit.updatePlayerWear(item);
    showOutfit();
}

void PlayerFigure::removePlayerWear(WearType type) {
    mOutfit.removePlayerWear(type);
    showOutfit();
}

void PlayerFigure::setShowPart(WearType type, bool shown) {
    mOutfit.setShowPart(type, shown);
    showOutfit();
}

void PlayerFigure::showOutfit() {
    WornParts parts = mOutfit.shownParts();
    // Removed only from the copy that is drawn; outfit() still reports the weapon.
    if (!mOptions.weapon) parts[Part::weapon] = {};
    show(parts);
}

void PlayerFigure::updateEffect() {
    if (!mOptions.extras) return;
    // The old nodes are removed last, so that pictures which stay the same are not loaded again.
    std::vector<Node*> old(mGlows.begin(), mGlows.end());
    // These may be null, which the last loop allows for.
    old.insert(old.end(), {mWeaponGround, mWeaponRing, mPet});
    // All pointers are cleared first, because the functions below return early when there is
    // nothing to show and would leave them on removed nodes.
    mGlows.clear();
    mWeaponGround = mWeaponRing = nullptr;
    mPet = nullptr;

    addWeaponGlows();
    if (mOptions.clothGlow) addClothGlow();
    addSuitGlow();
    addPet();
    for (Node* node : old) {
        if (node) node->remove();
    }
}

void PlayerFigure::addWeaponGlows() {
    const auto* weapon = glowingEquipment<Weapon>(*mPlayer, WearType::weapon);
    if (!weapon) return;
    // A negative number means that the stone has no glow of its own. The glow by level below is
    // independent of it.
    if (const int effect = weapon->soulStone->row().effectsWeponStone; effect >= 0) {
        addGlow(fmt::format("beiguang{}", effect), 0, kFigureHead);
    }
    const auto glow = std::ranges::find_if(
        kWeaponGlows, [level = weapon->getLevel()](const WeaponGlow& one) { return level >= one.fromLevel; });
    if (glow == std::end(kWeaponGlows)) return;

    const ResPath images("UI/Game");
    // The parts' orders begin at 0, so -1 puts both pictures behind the whole figure.
    const Place behind{.at = kFigureHead, .order = -1};
    // Picture numbers start at 1: weapon type 0 at level 9 uses "bg_strength_mid_ring_1.png". The
    // sum is made in long long so that it cannot overflow an int.
    const long long ring = weapon->row().weaponType + 1LL;
    mWeaponGround = &add(make<Sprite>(fmt::format("bg_strength_{}.png", glow->ground)), behind);
    mWeaponRing = &add(make<Sprite>(fmt::format("bg_strength_{}_ring_{}.png", glow->ring, ring)), behind);
    // Turning by 0 gives the new pictures the angle reached so far, so they do not jump after an
    // update.
    turnWeaponGlow(0);
}

void PlayerFigure::turnWeaponGlow(int degrees) {
    // Both pictures are made together, so checking one is enough.
    if (!mWeaponGround) return;
    mTurn = (mTurn + degrees) % 360;
    mWeaponGround->setRotation(static_cast<float>(mTurn));
    // The ring turns against the ground. At 3 degrees a step, a full turn takes 120 steps, or 12
    // seconds at the default interval.
    mWeaponRing->setRotation(static_cast<float>(-mTurn));
}

void PlayerFigure::addClothGlow() {
    const auto* cloth = glowingEquipment<Equipment>(*mPlayer, WearType::clothe);
    const int level = cloth ? cloth->getLevel() : 0;
    // Level 10, for example, plays animation 1. Clothes that do not glow count as level 0 and add
    // nothing.
    if (level >= 6) addGlow("strength_cloth", level >= 12 ? 2 : level >= 9 ? 1 : 0, kFigureFeet).setOpacity(130);
}

void PlayerFigure::addSuitGlow() {
    const auto [glow, count] = getMaxSuitAttribut(*mPlayer);
    // Three to six pieces of one element play animation 0, seven or more play animation 1.
    if (count > 2) addGlow(glow, count >= 7 ? 1 : 0, kFigureFeet);
}

Actor& PlayerFigure::addGlow(std::string_view sheet, int animation, Point at) {
    const auto glow = make<Actor>(loadSheet("gfx/Effect", sheet), animation, Play::looping);
    mGlows.push_back(glow.get());
    // This order lies above the body and below the weapon, which has kOverBody + 1.
    return add(glow, {.at = at, .order = kOverBody});
}

void PlayerFigure::addPet() {
    const auto* pet = mPlayer->getEquipment<Pet>(WearType::pet);
    if (!pet || pet->getUISpriteFile().empty()) return;
    // One above the weapon's order, so the pet stands in front of everything else.
    mPet = &add(make<PetSprite>(*pet), {.at = {146, -173}, .order = kOverBody + 2});
    mPet->setScale(0.8f);
}

void PlayerFigure::updateUIPlayer() {
    // While the figure is not shown, parts, glows and pet all stand still and later go on from the
    // same step.
    if (!isShown()) return;
    updateAnimation();
    for (Actor* glow : mGlows) glow->updateAnimation();
    turnWeaponGlow(3);
    if (mPet) mPet->update();
}

}  // namespace game
