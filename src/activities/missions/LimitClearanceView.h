#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct SpeedAction;

// Describes the race on a monster stage. While the race is open, a button leads there.
class LimitClearanceView : public FramedPopup {
  public:
    LimitClearanceView();

  private:
    void addFacts(const SpeedAction& action);
    void updateStartButton();
    void start();

    MenuItem* mStart;
};

}  // namespace game
