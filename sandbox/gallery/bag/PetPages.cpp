/*
 * Shows the pet window and the popups around a single pet. The window pages give the server's
 * player many pets, deliver the list, open the window and then send taps to reach a tab or a
 * popup. Most of the popup pages skip this and take the first pet that the client's PetManager
 * already holds. The pets are read from the client, so a change on the server's side counts only
 * once the list has been delivered.
 */
#include "bag/pets/PetInfoView.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/growth/PetEatEggView.h"
#include "bag/pets/growth/PetUpStage.h"
#include "bag/pets/skills/PetSkillPopups.h"
#include "bag/windows/PetView.h"
#include "engine/input/TouchDispatcher.h"
#include "sandbox/Needed.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

const Pet& firstSamplePet() {
    const auto& pets = PetManager::shared().pets();
    // The test for an empty list comes first, because front may not be called on one. The fox
    // cub's number only tells sample::needed what was looked for.
    return *sample::needed(pets.empty() ? nullptr : pets.front(), "item", sample::kFoxCub);
}

// The player gets an evolved pet that fights and has everything that a pet can have, and a long list of others.
const Pet& keepManyPets(GameServer& server) {
    using namespace sample;
    ServerPlayer& player = server.player;
    // The first pet stops fighting so that the dragon added next can take its place. The player
    // must already own a pet here.
    player.pets.front().fights = false;
    player.addPet({.sid = kLittleDragon,
                   .name = "Sir Puffington the Third",
                   .level = 29,
                   .experience = 2150,
                   .stage = 1,
                   .fights = true,
                   .passiveSkills = {{kThickFur + 5, 48}, {kSharpTeeth + 2, 30}, {kKeenEyes + 3, 12}},
                   .activeSkills = {kThunderClap},
                   .nature = {120, 18, 15, 36, 10, 9, 14, 27},
                   .wears = {{0, {kIronClaws}}, {1, {kJingleBell}}, {2, {kRoyalCollar}}}});
    for (int level = 1; level <= 4; ++level) {
        // The remainder spreads the levels over three neighbouring numbers: levels 1 to 4 give
        // kFoxCub plus 1, 2, 0 and 1.
        player.addPet({.sid = kFoxCub + level % 3, .name = level == 4 ? "Captain Whiskers" : "Pip", .level = level});
    }
    deliver(server, player.petList());
    return firstSamplePet();
}

// The window after taps at these points of its right half.
auto petWindowAfter(std::vector<Point> taps) {
    return [taps](Scene&, GameServer& server) {
        keepManyPets(server);
        PetView::open();
        // The server catches up once after the opening and once after each tap, so that a later
        // tap meets the window as the earlier one left it.
        catchUp(server, 1);
        for (const Point inHalf : taps) {
            // The taps count from the horizontal middle of the stage and from 320 below its
            // vertical middle. On a stage of 1280 by 720, (184, 543) becomes (824, 583).
            const Point at = inHalf + Point{Stage::size().width / 2, Stage::size().height / 2 - 320};
            TouchDispatcher::shared().begin(0, at);
            TouchDispatcher::shared().end(0, at);
            catchUp(server, 1);
        }
    };
}

const GamePage petPages[] = {
    {"PetView", petWindowAfter({})},
    {"PetView, devouring", petWindowAfter({{316, 441}, {240, 148}})},
    {"PetView, items", petWindowAfter({{184, 543}})},
    {"PetView, skills", petWindowAfter({{296, 543}})},
    {"PetView, nature", petWindowAfter({{408, 543}, {240, 162}})},
    {"PetInfoView", [](Scene&, GameServer& server) { make<PetInfoView>(keepManyPets(server))->show(); }},
    {"PetInfoView, a young pet", [](Scene&, GameServer&) { make<PetInfoView>(firstSamplePet())->show(); }},
    {"PetUpStage", [](Scene&, GameServer&) { PetUpStage::open(firstSamplePet()); }},
    {"PetEatEggView",
     [](Scene&, GameServer&) {
         make<PetEatEggView>(firstSamplePet(), PetEggCounts{2, 5, 12}, nullptr)->show();
     }},
    {"PetSkillUpgradePopup",
     [](Scene&, GameServer&) {
         const Pet& pet = firstSamplePet();
         // Checked before the index below, which needs at least one passive skill.
         sample::needed(!pet.passiveSkills.empty(), "the skills of item", sample::kFoxCub);
         make<PetSkillUpgradePopup>(pet.passiveSkills[0], pet)->show();
     }},
    {"PetSkillRefreshPopup",
     [](Scene&, GameServer&) {
         const Pet& pet = firstSamplePet();
         // Two active skills are needed, since both index 0 and index 1 are read.
         sample::needed(pet.activeSkills.size() > 1, "the skills of item", sample::kFoxCub);
         make<PetSkillRefreshPopup>(pet.activeSkills[1], pet, pet.activeSkills[0])->show();
     }},
};

}  // namespace
}  // namespace game
