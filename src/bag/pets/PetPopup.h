#pragma once

#include "bag/pets/PetPage.h"
#include "engine/scene/Label.h"
#include "items/pets/Pet.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// A question about one of the player's pets. It follows the pet through new lists, and closes when the pet is gone.
class PetPopup : public FramedPopup {
  protected:
    // As large as the picture, unless a size is given.
    PetPopup(const Pet& pet, std::string_view picture, Size size = {},
             const std::vector<std::string_view>& folders = {kPetPictures});

    const Pet& pet() const { return *mPet; }
    // Centred in a box about this point.
    Label& addText(std::string_view words, Point at, Size box);

  private:
    void followPet();

    Ref<const Pet> mPet;
};

}  // namespace game
