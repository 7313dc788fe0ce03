#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

// Every request that leads into a room, be it made, found, listed or offered: one at a time, or the player would sit in
// two rooms and pay two stakes.
//   RoomRequest::shared().send(SendablePack(3004, 34).writeShort(room.id));
class RoomRequest : public Keeper<RoomRequest, PendingRequest> {
  public:
    // The replies that let the player into a room: one that was made for him, and one that he has asked to join.
    static constexpr int kMade = 33, kJoined = 35;

    // The tower and a quick join may also be answered like a way into a scene. So is leaving the lobby, which the
    // server does after it has dealt with the room.
    RoomRequest() : Keeper(23, kMade, kJoined) {}
};

}  // namespace game
