/*
 * Shows the six nature values with their pending gains, three lines of point totals, and the
 * buttons that send nature requests. The constructor builds the labels once, and refresh() fills
 * them then and again at each PetManager::kQueue notification. What is shown comes from
 * PetManager::nature() and the pet its reply names; the view itself holds just pointers to its
 * labels. The buttons change nothing here: new numbers appear when the manager's data has changed
 * and it notifies.
 */
#include "bag/pets/PetNatureView.h"

#include <fmt/core.h>

#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "ui/Layout.h"

namespace game {

namespace {

// For each kind, the index of its value in PetNature::values.
constexpr std::size_t kNatureOfKind[] = {0, 3, 1, 4, 2, 5};

struct NatureButton {
    const char* picture;
    void (PetManager::*send)();
};
constexpr NatureButton kNatureButtons[] = {{"pet_nature_canncelBtn.png", &PetManager::sendPetNatureCanncel},
                                           {"pet_nature_assignBtn.png", &PetManager::sendPetNatureAssign},
                                           {"pet_nature_confirmBtn.png", &PetManager::sendPetNatureConfirm}};

// The pet of the latest reply. Null before the first reply, and when the pet is gone.
const Pet* petOfNature() {
    const auto& nature = PetManager::shared().nature();
    return nature ? PetManager::shared().findPetWithPetUID(nature->petUid) : nullptr;
}

// The requests name no pet, and the server takes the fighting one. So they are only sent while the page shows it.
bool showsFighter() {
    const Pet* pet = petOfNature();
    return pet && pet->isFighting;
}

std::string natureLine(std::string_view key, std::int64_t number) {
    return fill(text(key), {{"%d", number}});
}

}  // namespace

PetNatureView::PetNatureView() {
    const ResPath images(kPetPictures);
    setSize(kPetPage);
    addPanel(*this, "pet_nature.png", {{}, kPetPage});
    for (std::size_t i = 0; i < mValues.size(); ++i) {
        // The first three kinds stand in the left column, the others in the right one. For i = 4,
        // x is 340 and y is 326 - 48 * 1 = 278.
        const Point at{i < 3 ? 122.0f : 340.0f, 326 - 48 * static_cast<float>(i % 3)};
        mValues[i] = &add(make<Label>(), {.at = at, .anchor = {0, 0}});
        mGains[i] =
            &add(make<Label>("", TextStyle{.color = kPetGainColor}), {.at = at + Point{46, 0}, .anchor = {0, 0}});
    }
    for (std::size_t i = 0; i < mLines.size(); ++i) {
        mLines[i] = &add(make<Label>(), {.at = {22, 180 - 38 * static_cast<float>(i)}, .anchor = {0, 0.5f}});
    }
    auto& menu = add(make<Menu>());
    float x = 82;
    for (const NatureButton& button : kNatureButtons) {
        // Whether the fighter is shown is tested at the tap, since the pet may have changed after
        // the button was made.
        menu.addItem(button.picture, {.at = {x, 40}}, slot(this, [send = button.send] {
                         if (showsFighter()) (PetManager::shared().*send)();
                     }));
        x += 143;
    }
    refresh();
    observe<&PetNatureView::refresh>(PetManager::kQueue);
}

void PetNatureView::refresh() {
    const Pet* pet = petOfNature();
    // A pet found here also means that nature() is set, so it can be dereferenced below.
    if (!pet) {
        for (Label* label : mValues) label->setText("");
        for (Label* label : mGains) label->setText("");
        for (Label* label : mLines) label->setText("");
        return;
    }
    const PetNature& nature = *PetManager::shared().nature();
    for (std::size_t i = 0; i < mValues.size(); ++i) {
        // Pending kinds count from 1, so a kind of 0 marks no label. Kind 3 belongs to i = 2,
        // whose value is values[1].
        const bool gains = nature.pending.kind == static_cast<int>(i) + 1;
        mValues[i]->setText(std::to_string(nature.values[kNatureOfKind[i]]));
        mGains[i]->setText(gains ? fmt::format("+ {}", nature.pending.gain) : "");
        shrinkToWidth(*mValues[i], 44);
        shrinkToWidth(*mGains[i], 54);
    }
    const std::int64_t assigned = nature.pending.points;
    // Pending points are shown as already spent: with 10 free and 3 pending, the first line says 7
    // and the third one 3 more than the pet has.
    mLines[0]->setText(natureLine("TXT_TREA_PET_TEXT_04", pet->freeNaturePoints() - assigned));
    mLines[1]->setText(natureLine("TXT_TREA_PET_TEXT_05", nature.secondLineNumber));
    mLines[2]->setText(natureLine("TXT_TREA_PET_TEXT_06", pet->secondNaturePoints() + assigned));
}

}  // namespace game
