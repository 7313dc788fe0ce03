#pragma once

#include "bag/pets/PetPage.h"
#include "engine/scene/Label.h"
#include "items/pets/Pet.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// A popup that asks about one of the player's pets. After a new list pet() is taken from that list; if the pet is gone,
// the popup closes.
class PetPopup : public FramedPopup {
  protected:
    // As large as the picture, unless a size is given.
    PetPopup(const Pet& pet, std::string_view picture, Size size = {},
             const std::vector<std::string_view>& folders = {kPetPictures});

    const Pet& pet() const { return *mPet; }
    // Adds a text in a box whose centre is this point.
    Label& addText(std::string_view words, Point at, Size box);

  private:
    void followPet();

    Ref<const Pet> mPet;
};

}  // namespace game
