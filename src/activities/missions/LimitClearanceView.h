#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct SpeedAction;

// Tells of the race on a monster stage and, while it is open, leads there.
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
