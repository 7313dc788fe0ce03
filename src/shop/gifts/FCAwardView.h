#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// What the first recharge brings, and the way to it.
class FCAwardView : public FramedPopup {
  public:
    FCAwardView();

  private:
    void initAward();
    void recharge();
};

}  // namespace game
