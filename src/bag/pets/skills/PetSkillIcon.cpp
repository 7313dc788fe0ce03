/*
 * Draws a skill cell with its background and icon. For passive skills it adds a band with the
 * collected skill points and, where an upgrade is possible, a button that opens
 * PetSkillUpgradePopup. Both are decided once in the constructor from the skill and the pet, so a
 * change of either needs a new icon.
 */
#include "bag/pets/skills/PetSkillIcon.h"

#include <fmt/core.h>

#include "bag/pets/PetManager.h"
#include "bag/pets/skills/PetSkillPopups.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

bool isSkillPointShown(const PetSkillPassive& skill, const Pet& pet) {
    if (!skill.isRelease || skill.skillPoints >= skill.needSkillPointNum) return false;
    // An advanced pet shows points only on skills at their highest level, other pets only below it
    // and from the needed pet level on.
    if (pet.isPetAdvanced()) return skill.isHighestLevel();
    return pet.level >= skill.needPetLevel && !skill.isHighestLevel();
}

}  // namespace

// The cell gets a touch after the button on it.
PetSkillIcon::PetSkillIcon(const PetSkillConfig& skill) : Grid(kMenuTouches + 1, false) {
    const PetSkillPictures images;
    setSize(kSize);
    for (const std::string_view picture :
         {std::string_view("bg_weapon_up_equipment.png"), std::string_view(skill.icon)}) {
        add(make<Sprite>(picture), {.at = Rect({}, kSize).centre()});
    }
}

PetSkillIconPassive::PetSkillIconPassive(const PetSkillPassive& skill, const Pet& pet) : PetSkillIcon(skill) {
    const PetSkillPictures images;
    if (isSkillPointShown(skill, pet)) {
        const std::string points = fmt::format("{}/{}", skill.skillPoints, skill.needSkillPointNum);
        auto& band = add(make<ColorLayer>(kBlack, 150, Size{kSize.width - 10, 20}), {.at = {5, 5}});
        band.add(make<Label>(points, TextStyle{.size = 16}), {.at = Rect({}, band.size()).centre()});
    }
    if (!pet.isPetAdvanced() || !skill.canUpgrade()) return;
    // The button holds a copy of the skill and a Ref to the pet, so neither depends on the
    // constructor's arguments staying alive.
    add(make<Menu>())
        .addItem("petskill_up_nor.png", {.at = {kSize.width, 0}, .anchor = {1, 0}},
                 slot(this, [skill, pet = Ref<const Pet>(&pet)] {
                     if (!PetManager::shared().upgrading->isPending()) make<PetSkillUpgradePopup>(skill, *pet)->show();
                 }));
}

}  // namespace game
