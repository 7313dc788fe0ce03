#pragma once

#include "bag/pets/PetPopup.h"

namespace game {

// Asks whether to advance a pet to its next stage. The server checks whether the player has the items for it.
class PetUpStage : public PetPopup {
  public:
    // Opens the popup, or tells the player that the pet can't advance.
    static void open(const Pet& pet);

    PetUpStage(const Pet& pet, const PetData& growth);

  private:
    void confirm();

    int mStage;  // the pet's stage for which the price is shown
};

}  // namespace game
