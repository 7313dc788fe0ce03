#pragma once

#include "social/profile/Picker.h"

namespace game {

// The list in which the player chooses the title to wear.
class SetTitleView : public Picker {
  public:
    static constexpr const char* kChosen = "PLAYER_TITILE_CHANGE";

    SetTitleView();

  private:
    static std::vector<Choice> choices();
    void wear(int id) override;
};

}  // namespace game
