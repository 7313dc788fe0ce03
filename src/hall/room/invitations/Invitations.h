#pragma once

#include <string>

#include "actors/Hero.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"
#include "session/GameRoom.h"

namespace game {

// Another player invites the own one into his room.
struct Invitation {
    Hero inviter;
    RoomType roomType = RoomType::none;
    int room = 0;
    int map = 0;    // of a monster stage
    int might = 0;  // the inviter's, told only with a bet
    std::string text;
};

// Shows an invitation if the player is in a scene where he is free to follow it, and drops it otherwise.
class Invitations : public Keeper<Invitations, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "INVITE_RECV_BUFF_IDENTIFY";

    Invitations();

  private:
    void showPveInvitePopView(PackageUnit& in);
    void showPvpInvitePopView(PackageUnit& in);
    void showWherePlayerIsFree(const Invitation& invitation) const;
};

}  // namespace game
