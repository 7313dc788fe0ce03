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
    std::set<int> readySeats = {};  // only when another player owns the room
    std::set<int> closedSeats = {};
    int map = 1, bet = 500;

    // Replaces the running scene by the room. If it is the player's own, the others come in after he has made it.
    void enter() const;
};

// The fields of a member, as in the room's packet and in the message that he has come in.
Fields roomMember(int seat, int uid);

}  // namespace game
