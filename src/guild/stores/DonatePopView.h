#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class Label;

// Where a member gives diamonds to his guild, and sees beforehand what they bring it and him.
class DonatePopView : public FramedPopup {
  public:
    DonatePopView();
    // A bag that is locked asks for its password instead.
    static void open();

  private:
    void showGains();
    void donate();

    EditBox* mAmount;
    Label *mWealth, *mContribution;
};

}  // namespace game
