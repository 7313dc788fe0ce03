#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class FavorColumn;

// The player's favors, the two kinds side by side. The player uses one of them, or combines one of each kind.
class FavorView : public FramedPopup {
  public:
    FavorView();

  private:
    void refresh();
    void updateButtons();
    void combine();
    void use();
    void showHelp();

    FavorColumn *mFirst, *mSecond;
    MenuItem *mCombine, *mUse;
};

// Asks whether to pay for a combination that the player has not made before.
class FaConfirmView : public FramedPopup {
  public:
    FaConfirmView(int first, int second);
};

}  // namespace game
