/*
 * Shows how players and pets look in different clothes and sizes. dressedPlayers builds the
 * wardrobe that two pages share: one draws whole figures, the other portraits with animated battle
 * dolls below them and then the pets. A running number goes through inGrid to give each its place,
 * so the order of adding decides the layout. The dolls and pet sprites are scheduled by the page
 * that adds them.
 */
#include "actors/looks/PetSprite.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/looks/Portrait.h"
#include "actors/players/PlayerManage.h"
#include "engine/scene/Layer.h"
#include "items/views/FantasizePreview.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

std::vector<Ref<Player>> dressedPlayers() {
    using namespace sample;
    // Short for equipment with its default arguments. Where a strength or a suit matters,
    // equipment is called directly.
    const auto worn = [](int sid) { return equipment(sid); };
    // The order counts: the figures page picks the entries at index 4 and 5 again, the two dressed
    // in suits. The portraits page has room for just these fifteen in its row.
    return {
        playerWearing(1, {}),
        playerWearing(0, {}),
        playerWearing(1, {equipment(kHandCannon, 6), worn(kGunnerCap), worn(kPlaster), pet(kFoxCub, 0)}),
        playerWearing(0, {equipment(kRocketTube, 9), worn(kStrawHat), worn(kRosyCheeks), worn(kButterflyWings),
                          equipment(kRedDress, 6), pet(kLittleDragon, 0)}),
        playerWearing(1, {equipment(kFrostCrossbow, 12, kFireSuit), equipment(kKnightHelmet, 8, kFireSuit),
                          equipment(kKnightArmour, 12, kFireSuit), worn(kFierceLook), worn(kSpikyHair), worn(kBatWings),
                          pet(kLittleDragon, 1)}),
        playerWearing(0, {equipment(kStarStaff, 16, kStarSuit), equipment(kWitchHat, 8, kStarSuit),
                          equipment(kWitchRobe, 9, kStarSuit), worn(kCheekyWink), worn(kTwinTails), pet(kOwl, 1)}),
        playerWearing(1, {worn(kRoundGlasses), worn(kMoustache), worn(kAngelWings), pet(kOwl, 0)}),
        playerWearing(0, {worn(kTwinTails), worn(kHeartGlasses), worn(kPhoenixWings), pet(kFoxCub, 1)}),
        playerWearing(1, {worn(kSpikyHair), worn(kFierceLook), worn(kPilotGoggles), equipment(kRocketTube, 14)}),
        playerWearing(0, {worn(kWitchRobe), worn(kCarnivalMask)}),
        playerWearing(1, {worn(kKnightArmour), worn(kSunglasses), worn(kHandCannon)}),
        playerWearing(1, {worn(kGroomSuit)}),
        playerWearing(0, {worn(kBridalGown)}),
        playerWearing(1, {worn(kBearCostume), worn(kFrostCrossbow)}),
        playerWearing(0, {worn(kBunnyCostume), worn(kStarStaff), worn(kAngelWings)}),
    };
}

void addBackdrop(Scene& scene) {
    scene.add(make<ColorLayer>(Color{74, 104, 150}, 255));
}

Point inGrid(int number, int columns, Point first, Point step) {
    const int row = number / columns;
    // Rows go downwards, as y falls with each one. Number 8 in 6 columns is row 1, column 2: from
    // (30, 680) with steps of (208, 225) it lands at (446, 455).
    return {first.x + step.x * static_cast<float>(number % columns), first.y - step.y * static_cast<float>(row)};
}

const GamePage figures("figures", [](Scene& scene, GameServer&) {
    addBackdrop(scene);
    int number = 0;
    const auto addFigure = [&](const Player& player, const FigureOptions& options) {
        // The number is shared by reference and grows with each figure. Fifteen players and the
        // three figures added afterwards fill three rows of six.
        scene.add(make<PlayerFigure>(player, options), {.at = inGrid(number++, 6, {30, 680}, {208, 225})});
    };
    const auto players = dressedPlayers();
    for (const auto& player : players) addFigure(*player, {});
    addFigure(ownPlayer(), {});
    addFigure(*players[4], {.extras = false, .mirrored = true});
    addFigure(*players[5], {.weapon = false, .extras = false, .scale = 0.7f});
});

const GamePage fighters("portraits, fighters and pets", [](Scene& scene, GameServer&) {
    addBackdrop(scene);
    int number = 0;
    for (const auto& player : dressedPlayers()) {
        // The vertical step is 0, so a sixteenth player would land on top of the first.
        const Point at = inGrid(number, 15, {50, 600}, {80, 0});
        scene.add(make<Portrait>(*player, 0.9f), {.at = at});
        auto& fighter = scene.add(make<PaperDoll>(DollStyle::battle), {.at = at + Point{0, -110}});
        fighter.show(Outfit(*player).shownParts());
        // The seven animations repeat along the row, so the eighth player starts again with 0. The
        // number grows only here, after it has served for the place.
        fighter.setAnimation(number++ % 7, Play::looping);
        fighter.schedule<&PaperDoll::updateAnimation>(0.04f);
    }
    // Counting starts again for the second grid, where the six kinds of each pet fill one row.
    number = 0;
    for (const int sid : {sample::kFoxCub, sample::kLittleDragon, sample::kOwl}) {
        // The young pet, then each animation of the advanced one.
        for (int kind = -1; kind < 5; ++kind) {
            const Point at = inGrid(number++, 6, {240, 320}, {160, 135});
            auto& pet = scene.add(make<PetSprite>(*sample::pet(sid, kind < 0 ? 0 : 1)), {.at = at});
            // Kinds -1 and 0 keep the animation that the sprite starts with.
            if (kind > 0) pet.setPetAnimation(static_cast<PetAniIdentity>(kind));
            pet.schedule<&PetSprite::update>(0.1f);
        }
    }
});

// A GalleryPage, whose function gets only the scene and no server.
const GalleryPage preview("FantasizePreview", [](Scene&) { make<FantasizePreview>("4;0")->show(); });

}  // namespace
}  // namespace game
