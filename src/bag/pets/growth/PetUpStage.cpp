/*
 * Shows the item and the amount that the next stage costs, and sends the request once the player
 * agrees. Callers go through open(), which turns away pets that can't advance. confirm() then
 * sends directly, or first asks once more when the pet has unspent nature points. Both ways end in
 * advanceFromStage(), which compares the stage with the one whose price was shown.
 */
#include "bag/pets/growth/PetUpStage.h"

#include <fmt/core.h>

#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// When the pet has advanced since the player was asked, the next stage has another price.
void advanceFromStage(int uid, int stage) {
    // Looked up again by uid, because the pet may have gone or been replaced while the question
    // was open.
    const Pet* pet = PetManager::shared().findPetWithPetUID(uid);
    if (!pet) return;
    // If the price was shown for stage 0 and the pet is now at stage 1, open() shows the new price
    // instead of sending.
    pet->stage == stage ? PetManager::shared().sendPetUpStage(uid) : PetUpStage::open(*pet);
}

}  // namespace

void PetUpStage::open(const Pet& pet) {
    const PetData* growth = pet.getPetData();
    // Only pets up to stage 1 with a growth row that names an item can go on. The constructor
    // relies on that row.
    if (pet.stage > 1 || !growth || growth->stagepropID == 0) {
        return PopHintBaseView::showMessage(text("TXT_VIP_PET_CAN_NOT_UPSTAGE"));
    }
    // While this pet is already advancing, no second popup opens.
    if (!PetManager::shared().isAdvancing(pet.uid)) make<PetUpStage>(pet, *growth)->show();
}

PetUpStage::PetUpStage(const Pet& pet, const PetData& growth) : PetPopup(pet, "pet_upstage_bg.png"), mStage(pet.stage) {
    const auto [width, height] = content().size();
    const float middle = width / 2;
    addText(text("TXT_TREA_PET_TEXT_01"), {middle, height - 90}, {width - 50, 0});
    content().add(make<GoodsView>(PropManage::shared().find(growth.stagepropID)), {.at = {middle - 30, height - 155}});
    content().add(make<Label>(fmt::format("X {}", growth.stagepropNum), TextStyle{.size = 24}),
                  {.at = {middle + 20, height - 155}, .anchor = {0, 0.5f}});
    addText(text("TXT_TREA_PET_TEXT_02"), {middle, height - 240}, {width - 50, 0});
    addButton("btn_popview_ok_nor.png", {.at = {middle, 45}}, slot<&PetUpStage::confirm>(this));
}

void PetUpStage::confirm() {
    dismiss();
    if (pet().freeNaturePoints() <= 0) return advanceFromStage(pet().uid, mStage);
    const ResPath images(kPetPictures);
    // The alert outlives this popup.
    AlertView::ask({.message = text("TXT_TREA_PET_TEXT_03"), .title = "pet_upstage_txt.png"},
                   slot(&PetManager::shared(), [uid = pet().uid, stage = mStage] { advanceFromStage(uid, stage); }));
}

}  // namespace game
