/*
 * Describes the buttons of the pet window. All entries come from petButton, which gives the player
 * the same three pets and opens the same window, so they differ only in name, request and taps.
 */
#include "bag/windows/PetView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

// The first pet fights, has evolved, and has skills to learn, upgrade and draw. The others have not evolved.
void keepThreePets(GameServer& server) {
    using namespace sample;
    // The assignment replaces whatever pets the player had. Both owls have the same sid, so only
    // their uids, 72 and 73, tell them apart.
    server.player.pets = {{.sid = kFoxCub,
                           .uid = 71,
                           .level = 20,
                           .stage = 1,
                           .fights = true,
                           .passiveSkills = {{kThickFur, 10}, {kKeenEyes, 10, false, false}},
                           .activeSkills = {kFireBreath},
                           .nature = {0, 0, 0, 0, 0, 0, 5, 0}},
                          {.sid = kOwl, .uid = 72, .level = 3},
                          {.sid = kOwl, .uid = 73, .level = 2}};
}

using Spots = std::vector<SpendingButton::Spot>;

// The choice leads to the right page of the window and the taps press the button itself. Evolve
// has an empty choice, because its button is reached from the page that opens first.
SpendingButton petButton(std::string name, int request, Spots choice, Spots taps, Spots tapsAgain = {}) {
    return {.name = std::move(name),
            .prepare = keepThreePets,
            .open = [] { PetView::open(); },
            .taps = std::move(taps),
            .request = request,
            .choice = std::move(choice),
            .tapsAgain = std::move(tapsAgain)};
}

// Devour needs tapsAgain because its page has to be opened anew on a repeat: that list starts with
// pet_devour_nor.png, which the first time is part of the choice.
const SpendingButtons pets(
    {petButton("Devour", 10005, {"pet_devour_nor.png"}, {"pet_selectall_nor.png", "pet_eat_nor.png"},
               {"pet_devour_nor.png", "pet_selectall_nor.png", "pet_eat_nor.png"}),
     petButton("Evolve", 10023, {}, {"pet_advance_nor.png", "btn_popview_ok_nor.png"}),
     petButton("Nature", 10018, {"btn_nature_nor.png"}, {"pet_nature_assignBtn.png"}),
     petButton("LearnSkill", 10011, {"btn_skill_nor.png"}, {"petskill_use_nor.png"}),
     petButton("UpgradeSkill", 10050, {"btn_skill_nor.png"}, {"petskill_up_nor.png", "petskill_upgrade_nor.png"}),
     petButton("DrawSkill", 10060, {"btn_skill_nor.png", "skill_fire_breath.png"}, {"petskill_refresh_nor.png"})});

}  // namespace
}  // namespace game
