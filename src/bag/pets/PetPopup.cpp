/*
 * Builds a framed popup around one pet and finds that pet again by its uid at each
 * PetManager::kQueue notification.
 */
#include "bag/pets/PetPopup.h"

#include "bag/pets/PetManager.h"

namespace game {

PetPopup::PetPopup(const Pet& pet, std::string_view picture, Size size, const std::vector<std::string_view>& folders)
    : FramedPopup({.size = size, .picture = picture, .folders = folders}), mPet(&pet) {
    observe<&PetPopup::followPet>(PetManager::kQueue);
}

Label& PetPopup::addText(std::string_view words, Point at, Size box) {
    return content().add(make<Label>(words, TextStyle{.box = box, .vertical = AlignVertical::centre}), {.at = at});
}

void PetPopup::followPet() {
    const Pet* now = PetManager::shared().findPetWithPetUID(mPet->uid);
    // Returns before mPet is replaced, so pet() still refers to the old pet while the popup
    // closes.
    if (!now) return dismiss();
    mPet = now;
}

}  // namespace game
