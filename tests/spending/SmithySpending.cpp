/*
 * Describes the buttons of the smithy: quenching, the pages of the forge and the refining of
 * skills. forgeButton builds an entry for a forge page by opening it and filling its cells with
 * given items, and refiningButton does the same for the refining window by selecting a weapon with
 * a double tap. Quench has a window of its own and is written out in full.
 */
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "sandbox/SampleForge.h"
#include "sandbox/server/SampleItems.h"
#include "smithy/quenching/QuenchingView.h"
#include "smithy/skills/SkillRefiningView.h"
#include "tests/spending/SpendingButton.h"

namespace game {
namespace {

using namespace sample;

// A button of a page that has these items in its cells.
SpendingButton forgeButton(std::string name, SmithyPage page, std::vector<int> sids,
                           std::vector<SpendingButton::Spot> taps, int request) {
    // Every forge entry stores the same soul stone on the server, though only Recast lays it into
    // a cell. The page and the sids are captured by value, because the opener runs after this
    // function has returned.
    return {.name = std::move(name),
            .prepare = [](GameServer& server) { server.player.store({soulStone(6, 16)}); },
            .open = [page, sids] { fillCells(SmithyController::open(page)->logic(), sids); },
            .taps = std::move(taps),
            .request = request};
}

// A button of the refining window, in which a weapon with skills is selected.
SpendingButton refiningButton(std::string name, std::vector<SpendingButton::Spot> taps, int request) {
    // There is no prepare step, so the weapon that the double tap selects must already be among
    // the player's things.
    return {.name = std::move(name),
            .open =
                [] {
                    SkillRefiningView::open();
                    doubleTapAt({199, 602});
                },
            .taps = std::move(taps),
            .request = request};
}

// In Fuse, std::vector(4, kRuby) with round brackets means four rubies; in braces it would be a
// list of the two numbers 4 and kRuby. The two refining buttons share request 8542 and differ only
// in their taps.
const SpendingButtons smithy({
    {.name = "Quench",
     .open =
         [] {
             constexpr int kWeapon = static_cast<int>(WearType::weapon);
             const auto& bag = PackManage::shared();
             // The type of wear serves as the place in the worn pack. The result is dereferenced,
             // so the player must be wearing a weapon.
             make<QuenchingView>(*bag.getPackageProp(kWeapon, PackType::worn))->show();
             doubleTapAt({736, 335});
         },
     .taps = {"btn_quench_nor.png"},
     .request = 8560},
    forgeButton("Strengthen", SmithyPage::strengthen, {soulStone(4, 5), kFineStrongStone},
                {"btn_strengthen_nor.png", "btn_popview_ok_nor.png"}, 8525),
    forgeButton("Fuse", SmithyPage::fusion, std::vector(4, kRuby), {"btn_composite_nor.png"}, 8524),
    forgeButton("Upgrade", SmithyPage::upgrade, {kHandCannon, kEnergyStone}, {"btn_up_nor.png"}, 8536),
    forgeButton("RefineAStone", SmithyPage::refining, {soulStone(4, 5), kSuitStar}, {"btn_refining_large_nor.png"},
                8538),
    forgeButton("Install", SmithyPage::install, {kStarStaff, soulStone(3, 1)}, {"btn_assembly_nor.png"}, 8526),
    forgeButton("Inlay", SmithyPage::inlay, {kFrostCrossbow, kSapphire},
                {"btn_inlay_large_nor.png", "smithy_gem_bg.png", "btn_inlay_ok_nor.png"}, 8546),
    forgeButton("Recast", SmithyPage::recast, {soulStone(6, 16)}, {"btn_recast_nor.png", "btn_popview_ok_nor.png"},
                8745),
    refiningButton("RefineASkill", {"btn_refine_nor.png"}, 8542),
    refiningButton("RefineSkillsForDiamonds", {"btn_refine_batch_nor.png"}, 8542),
});

}  // namespace
}  // namespace game
