#pragma once

#include <string>

#include "actors/Hero.h"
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

// Shows invitations where the player is free to follow them, and drops the others.
class Invitations : public QueueKeeper<> {
  public:
    Invitations();

  private:
    void showPveInvitePopView(PackageUnit& in);
    void showPvpInvitePopView(PackageUnit& in);
};

}  // namespace game
