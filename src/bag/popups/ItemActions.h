#pragma once

#include "bag/ItemAction.h"
#include "engine/base/Callback.h"
#include "items/model/PackageProp.h"

namespace game {

class PopViewBase;
enum class RenameType;

// What the buttons for a held item do: the refusals, the lock, the questions and the requests. For as long as it lives
// it also tells the player what came of using, selling and renewing, so a window has one from its start.
//   Ref<ItemActions> mActions = make<ItemActions>();
//   mActions->onWear = slot<&PackView::putOn>(this);
//   mActions->run(ItemAction::sell, held);
class ItemActions : public Object {
  public:
    ItemActions();

    // What lies in the pet pack is used without a question, and forged in the pets' smithy.
    void run(ItemAction action, PackageProp& held);

    // "Use" was chosen for an item that has not expired and is worn rather than used up. May stay empty.
    Callback<PackageProp&> onWear;

  private:
    void use(PackageProp& held);
    void useFromBag(PackageProp& held);
    void useRune(PackageProp& rune, int buffSid);
    void rename(PackageProp& card, RenameType type);
    void readTeamName(Object* packet);
    void tellResult();

    // While it is open it shows the prizes itself, and a use needs no hint.
    Weak<PopViewBase> mBoxWindow;
    Ref<PackageProp> mCardAwaitingTeamName;
};

}  // namespace game
