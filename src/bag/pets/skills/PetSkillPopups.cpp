/*
 * Builds the two dialogs in which items are spent on a pet's skills. Each is opened with a skill
 * and a pet, shows the price beside the number held, and keeps its own copy of the skill for its
 * buttons. The buttons don't change the pet here: they check what still holds at the moment of the
 * tap and leave the request to PetManager.
 */
#include "bag/pets/skills/PetSkillPopups.h"

#include "bag/PackManage.h"
#include "bag/pets/PetManager.h"
#include "core/Texts.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

int countInItemPack(int sid) {
    return PackManage::shared().findPropCount(sid, PackType::items);
}

// The text's "/d" gets the price and "/s" the number held, so a price of 3 with 5 in the pack
// fills in 3 and 5.
std::string neededAndHeld(std::string_view key, int needed, int sid) {
    return fill(text(key), {{"/d", needed}, {"/s", countInItemPack(sid)}});
}

}  // namespace

PetSkillUpgradePopup::PetSkillUpgradePopup(const PetSkillPassive& skill, const Pet& pet)
    : PetPopup(pet, "petskill_upgrade_popup.png"), mSkill(skill) {
    // Has to be a named object: the picture names below are found only while it exists.
    const ResPath pictures = images();
    const auto [width, height] = content().size();
    const float row = height - 120;
    addText(text("TXT_TREA_PET_TEXT_01"), {62, row}, {75, 0});
    content().add(make<GoodsView>(PropManage::shared().find(skill.needSkillPointSid)), {.at = {146, row}});
    addText(text("TXT_TREA_PET_TEXT_08"), {(width + 170) / 2, row}, {width - 220, 0});
    addText(neededAndHeld("TXT_TREA_PET_TEXT_07", skill.getUpgradeNeedPropCount(), skill.needSkillPointSid),
            {width / 2, row - 70}, {width - 40, 0});
    addButton("petskill_upgrade_nor.png", {.at = {width / 2, 45}}, slot<&PetSkillUpgradePopup::upgrade>(this));
}

void PetSkillUpgradePopup::upgrade() {
    auto& pets = PetManager::shared();
    // Checked before closing, so the popup stays open while an earlier upgrade has no answer yet.
    if (pets.upgrading->isPending()) return;
    dismiss();
    // A late answer may have raised the skill since the player saw the price. Then he is asked anew.
    if (!pets.findPetPassiveSkillWithSkillSID(mSkill.sid, pet().uid)) {
        // Looks one level ahead only. If the pet has neither skill, or the next one can't be
        // upgraded, the popup closes without a word.
        const auto* next = pets.findPetPassiveSkillWithSkillSID(mSkill.nextSkillSid, pet().uid);
        if (next && next->canUpgrade()) make<PetSkillUpgradePopup>(*next, pet())->show();
        return;
    }
    // Counted anew, since the pack may have changed since the price was shown. With a price of 3,
    // 3 items are enough and 2 lead to the hint.
    if (countInItemPack(mSkill.needSkillPointSid) >= mSkill.getUpgradeNeedPropCount()) {
        return pets.sendUpgradeSkillWithPetSkill(mSkill, pet());
    }
    const Prop* item = PropManage::shared().find(mSkill.needSkillPointSid);
    PopHintBaseView::showMessage(fill(text("TXT_TREA_PET_TEXT_09"), {{"/s", item ? item->name() : ""}}));
}

// The offered skill is only read here. The chosen one is kept, because both requests name the
// skill to be replaced.
PetSkillRefreshPopup::PetSkillRefreshPopup(const PetSkillInitiative& offered, const Pet& pet,
                                           const PetSkillInitiative& chosen)
    : PetPopup(pet, "petskill_refresh_popup_bg.png", {}, {kPetPictures, "UI/Skill"}), mChosen(chosen) {
    const ResPath pictures = images();
    const auto [width, height] = content().size();
    const float row = height - 120;
    content().add(make<Sprite>(offered.icon), {.at = {66, row}});
    const auto about = fill(text("TXT_TREA_PET_TEXT_10"), {{"/s", offered.name}, {"/p", offered.description}});
    content().add(make<ScrollTextView>(about, Size{284, 77}), {.at = {110, row}, .anchor = {0, 0.5f}});
    addText(neededAndHeld("TXT_TREA_PET_TEXT_11", offered.getSkillCostNum, offered.getSkillCostProp),
            {width / 2, row - 72}, {364, 40});
    addButton("petskill_take_nor.png", {.at = {width / 2 - 85, 45}}, slot<&PetSkillRefreshPopup::take>(this));
    addButton("petskill_retry_nor.png", {.at = {width / 2 + 85, 45}}, slot<&PetSkillRefreshPopup::retry>(this));
}

void PetSkillRefreshPopup::take() {
    // If the request is refused the popup stays, and the player can still choose.
    if (PetManager::shared().sendGetRefreshSkillWithPetSkill(mChosen, pet())) dismiss();
}

// The next offer doesn't come back to this popup: PetSkillView::showOffer() opens a new one for
// it.
void PetSkillRefreshPopup::retry() {
    if (!PetManager::shared().requestRefreshSkillOnceMore(mChosen, pet())) return;
    dismiss();
    LoadingPopView::showWhile(PetManager::shared().drawing);
}

}  // namespace game
