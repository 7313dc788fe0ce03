#pragma once

#include "social/profile/Picker.h"

namespace game {

// The player chooses which of his titles he wears.
class SetTitleView : public Picker {
  public:
    SetTitleView();

  private:
    static std::vector<Choice> choices();
    void wear(int id) override;
};

}  // namespace game
