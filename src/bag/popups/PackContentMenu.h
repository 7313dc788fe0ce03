#pragma once

#include "bag/ItemAction.h"
#include "bag/details/TipPopup.h"
#include "items/model/PackageProp.h"

namespace game {

// The popup with a short description of a held item, and beside it the list of what can be done with it.
//   make<PackContentMenu>(held, slot<&PetPackView::act>(this))->show();
class PackContentMenu : public TipPopup {
  public:
    // Where the item lies. What is in a mail or the guild's warehouse can only be looked at.
    enum class Form { inBag, onRole, inMail };

    // Calls back with the player's choice and the slot that he saw, after the menu has closed.
    PackContentMenu(PackageProp& held, Callback<PackageProp&, ItemAction> onChosen, Form form = Form::inBag);

  private:
    void choose(int row);

    Ref<PackageProp> mHeld;
    Callback<PackageProp&, ItemAction> mOnChosen;
};

}  // namespace game
