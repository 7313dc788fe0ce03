#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class FavorColumn;

// The player's favors of both kinds side by side: he uses one, or combines one of each kind.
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

// Asks before a combination that has to be paid for.
class FaConfirmView : public FramedPopup {
  public:
    FaConfirmView(int first, int second);
};

}  // namespace game
