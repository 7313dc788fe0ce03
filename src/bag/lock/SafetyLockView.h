#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Explains the bag's lock and offers what can be done with it in its present state.
class SafetyLockView : public FramedPopup {
  public:
    SafetyLockView();

  private:
    void hearReply();
    void changeBtnState();

    MenuItem *mSetOrDelete, *mUnlock, *mModify;
};

}  // namespace game
