#pragma once

#include "social/profile/Picker.h"

namespace game {

// The list in which the player chooses the avatar frame that others see.
class SetRimView : public Picker {
  public:
    SetRimView();

  private:
    static std::vector<Choice> choices();
    void wear(int id) override;
};

}  // namespace game
