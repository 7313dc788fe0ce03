#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Shows what the first recharge brings, with a button that opens the recharge.
class FCAwardView : public FramedPopup {
  public:
    FCAwardView();

  private:
    void initAward();
    void recharge();
};

}  // namespace game
