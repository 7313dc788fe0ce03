#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

// Stands for all requests that lead into a room, whether the player makes a room, looks for one, taps one in a list or
// accepts an invitation. Only one may be under way, or he would sit in two rooms and pay two stakes.
//   RoomRequest::shared().send(SendablePack(3004, 34).writeShort(room.id));
class RoomRequest : public Keeper<RoomRequest, PendingRequest> {
  public:
    // The replies that let the player into a room: one that was made for him, and one that he has asked to join.
    static constexpr int kMade = 33, kJoined = 35;

    // The tower and a quick join may also be answered by 23, the reply that leads to another scene. Leaving the lobby
    // is answered by 23, too, but the server deals with the room first.
    RoomRequest() : Keeper(23, kMade, kJoined) {}
};

}  // namespace game
