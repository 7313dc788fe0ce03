#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

class Pet;
class PetInfoLayer;

// The popup that shows a pet, which may be another player's.
//   make<PetInfoView>(pet)->show();
class PetInfoView : public PopViewBase {
  public:
    explicit PetInfoView(const Pet& pet);

  private:
    void followWears();

    PetInfoLayer& mInfo;
};

}  // namespace game
