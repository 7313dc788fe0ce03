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

// The roles of an account that has several, as after servers were merged: the player enters with one, or deletes it.
class SelectRoleView : public QueueKeeper<Layer> {
  public:
    SelectRoleView(const std::vector<Ref<Player>>& roles, int account);

  private:
    void updateRoleItems();
    void choose(MenuItem& card);
    // Tells the player when he has not chosen.
    bool checkChosen() const;
    void enter();
    void askToDelete();
    void sendForChosen(int request) const;

    void readEntry(PackageUnit& in);
    void readDeletion(PackageUnit& in);
    void readStrayCreation();

    int mAccount;
    ScrollView* mStrip;
    Menu* mCards;  // their tags are the roles' uids
    MenuItem* mChosen = nullptr;
    // Who deletes a role doesn't enter meanwhile: it may be the one.
    const Ref<PendingRequest> mRequest = make<PendingRequest>(16, 209);
};

}  // namespace game
