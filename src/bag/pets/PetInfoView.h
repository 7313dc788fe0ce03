#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

class Pet;
class PetInfoLayer;

// Anybody's pet, to look at.
//   make<PetInfoView>(pet)->show();
class PetInfoView : public PopViewBase {
  public:
    explicit PetInfoView(const Pet& pet);

  private:
    void followWears();

    PetInfoLayer& mInfo;
};

}  // namespace game
