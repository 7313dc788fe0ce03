#pragma once

#include <string>

#include "actors/Hero.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// A player asks this one into a room.
struct Invitation {
    Hero inviter;
    int roomType = 0, room = 0;
    int map = 0;  // of a monster stage
    int bet = 0;
    std::string text;
};

// Passes invitations on where the player is free to follow them, and drops the others.
class Invitations : public Keeper<Invitations, QueueKeeper<>> {
  public:
    Invitations();

    Callback<const Invitation&> onInvitation;

  private:
    void showPveInvitePopView(PackageUnit& in);
    void showPvpInvitePopView(PackageUnit& in);
    void showWherePlayerIsFree(const Invitation& invitation) const;
};

}  // namespace game
