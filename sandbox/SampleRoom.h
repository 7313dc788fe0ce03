#pragma once

#include <map>
#include <set>

#include "sandbox/server/Reply.h"
#include "session/GameRoom.h"

namespace game {

// A room to look at, entered without a lobby.
//   SampleRoom{.type = RoomType::stage, .others = {{1, 2002}}}.enter();
struct SampleRoom {
    RoomType type = RoomType::freeArena;
    std::map<int, int> others = {};  // the uids of the stand-in's players by their seats; the first seat is the owner's
    int ownSeat = 0;
    std::set<int> readySeats = {};  // only in another's room
    std::set<int> closedSeats = {};
    int map = 1, bet = 500;

    // Its scene replaces the running one. The others of an own room have come after its creation.
    void enter() const;
};

// A member as he stands in the room's packet, and in the message that he has come.
Fields roomMember(int seat, int uid);

}  // namespace game
