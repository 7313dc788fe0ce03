#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Asks how many pieces of a stack are to be used up. It begins with all of them.
class SplitNoticeBox : public FramedPopup {
  public:
    explicit SplitNoticeBox(int stackCount);

    // 0 unless the player has agreed.
    int chosenCount() const { return mChosen; }

  private:
    int mChosen = 0;
};

}  // namespace game
