#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Two doors: to the warrior training and to practice. A door is marked when something can be done behind it.
class PracticeEntranceView : public FramedPopup {
  public:
    PracticeEntranceView();

  private:
    template <class Window>
    void addDoor(const char* picture, const char* name, float x, bool isMarked);
};

}  // namespace game
