#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Two buttons: to the warrior training and to practice. A button is marked when the player can do something there.
class PracticeEntranceView : public FramedPopup {
  public:
    PracticeEntranceView();

  private:
    template <class Window>
    void addDoor(const char* picture, const char* name, float x, bool isMarked);
};

}  // namespace game
