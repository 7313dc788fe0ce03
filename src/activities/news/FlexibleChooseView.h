#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Leads to the announcement board or to the events.
class FlexibleChooseView : public FramedPopup {
  public:
    FlexibleChooseView();

  private:
    MenuItem& addChoice(float x, const char* picture, const char* caption, Callback<MenuItem&> onTap);
    void openBoard();
    void openActivities();
};

}  // namespace game
