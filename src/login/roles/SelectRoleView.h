#pragma once

#include <vector>

#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"

namespace game {

class Menu;
class MenuItem;
class Player;
class ScrollView;

// The roles of an account that has several, as happens when servers are merged. The player enters with a role, or
// deletes it.
class SelectRoleView : public QueueKeeper<Layer> {
  public:
    SelectRoleView(const std::vector<Ref<Player>>& roles, int account);

  private:
    void updateRoleItems();
    void choose(MenuItem& card);
    // False when no role is chosen; the player is then told to choose one.
    bool checkChosen() const;
    void enter();
    void askToDelete();
    void sendForChosen(int request) const;

    void readEntry(PackageUnit& in);
    void readDeletion(PackageUnit& in);
    void readStrayCreation();

    int mAccount;
    ScrollView* mStrip;
    Menu* mCards;  // the tag of a card is its role's uid
    MenuItem* mChosen = nullptr;
    // The request to enter or to delete. Until a deletion is answered the player can't enter, perhaps with the deleted
    // role.
    const Ref<PendingRequest> mRequest = make<PendingRequest>(16, 209);
};

}  // namespace game
