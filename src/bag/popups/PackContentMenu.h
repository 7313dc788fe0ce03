#pragma once

#include "bag/ItemAction.h"
#include "bag/details/TipPopup.h"
#include "items/model/PackageProp.h"

namespace game {

// A short card of a held item, beside the list of what can be done with it.
//   make<PackContentMenu>(held, slot<&PetPackView::act>(this))->show();
class PackContentMenu : public TipPopup {
  public:
    // Where the item lies. What is in a mail or the guild's warehouse can only be looked at.
    enum class Form { inBag, onRole, inMail };

    // The menu has closed when it tells the choice, with the slot that the player saw.
    PackContentMenu(PackageProp& held, Callback<PackageProp&, ItemAction> onChosen, Form form = Form::inBag);

  private:
    void choose(int row);

    Ref<PackageProp> mHeld;
    Callback<PackageProp&, ItemAction> mOnChosen;
};

}  // namespace game
