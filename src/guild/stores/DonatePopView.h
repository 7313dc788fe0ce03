#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class Label;

// Here a member gives diamonds to the guild. The popup tells beforehand what wealth they bring to the guild, and what
// contribution to the member.
class DonatePopView : public FramedPopup {
  public:
    DonatePopView();
    // Opens the popup. When the bag is locked, its password is asked for instead.
    static void open();

  private:
    void showGains();
    void donate();

    EditBox* mAmount;
    Label *mWealth, *mContribution;
};

}  // namespace game
