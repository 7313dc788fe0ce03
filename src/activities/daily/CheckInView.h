#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// The rewards for playing on several days in a row, with the claim button under today's.
class CheckInView : public FramedPopup {
  public:
    CheckInView();

  private:
    void addRewards();
    void receive();
};

}  // namespace game
