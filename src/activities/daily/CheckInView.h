#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// The rewards for days in a row, with a button under today's.
class CheckInView : public FramedPopup {
  public:
    CheckInView();

  private:
    void addRewards();
    void receive();
};

}  // namespace game
