#pragma once

#include "bag/ItemAction.h"
#include "engine/base/Callback.h"
#include "items/model/PackageProp.h"

namespace game {

class PopViewBase;
enum class RenameType;

// Does what the buttons for a held item promise: checks whether the player may do it, asks him and sends the request.
// As long as it exists it also tells him the results of using, selling and renewing, so a window makes it at its start.
//   Ref<ItemActions> mActions = make<ItemActions>();
//   mActions->onWear = slot<&PackView::putOn>(this);
//   mActions->run(ItemAction::sell, held);
class ItemActions : public Object {
  public:
    ItemActions();

    // An item in the pet pack is used without a question, and forged in the pets' smithy.
    void run(ItemAction action, PackageProp& held);

    // Called when the player chose "use" for an item that is worn, not used up, and has not expired. May stay empty.
    Callback<PackageProp&> onWear;

  private:
    void use(PackageProp& held);
    void useFromBag(PackageProp& held);
    void useRune(PackageProp& rune, int buffSid);
    void rename(PackageProp& card, RenameType type);
    void readTeamName(Object* packet);
    void tellResult();

    // The window that opens boxes. While it is open it shows the prizes itself, and a successful use needs no hint.
    Weak<PopViewBase> mBoxWindow;
    Ref<PackageProp> mCardAwaitingTeamName;
};

}  // namespace game
