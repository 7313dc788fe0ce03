#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Leads to the expeditions or to the race on a monster stage.
class DailyMissionPopView : public FramedPopup {
  public:
    DailyMissionPopView();

  private:
    template <class Window>
    void addMission(float x, const char* picture, const char* caption);
};

}  // namespace game
