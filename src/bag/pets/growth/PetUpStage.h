#pragma once

#include "bag/pets/PetPopup.h"

namespace game {

// Advances a pet to its next stage. Whether the player holds the items for it is the server's to say.
class PetUpStage : public PetPopup {
  public:
    // Or tells that the pet cannot advance.
    static void open(const Pet& pet);

    PetUpStage(const Pet& pet, const PetData& growth);

  private:
    void confirm();

    int mStage;  // whose price is shown
};

}  // namespace game
