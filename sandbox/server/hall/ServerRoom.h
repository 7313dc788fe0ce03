#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "sandbox/server/Reply.h"
#include "session/GameRoom.h"

namespace game {

// A room as the stand-in for the server knows it.
struct ServerRoom {
    static constexpr int kSeatsOfSide = 4;

    struct Seat {
        int uid = 0;  // 0: empty
        bool isReady = false, isClosed = false;
    };

    int id = 0;
    RoomType type = RoomType::matchedArena;
    std::string name, password;
    int map = 0;  // or the level of a monster stage
    int bet = 0, owner = 0;
    bool isFighting = false;
    bool isGuided = false;  // the guide has led the own player here
    std::array<Seat, 2 * kSeatsOfSide> seats{};

    bool hasTwoSides() const { return type == RoomType::freeArena || type == RoomType::betting; }
    bool isStage() const;
    int seatCount() const { return hasTwoSides() ? 2 * kSeatsOfSide : kSeatsOfSide; }
    Seat& seat(int number) { return seats[static_cast<std::size_t>(number)]; }
    const Seat& seat(int number) const { return seats[static_cast<std::size_t>(number)]; }
    std::optional<int> seatOf(int uid) const;
    // Who sits on side 0 or 1.
    std::vector<int> side(int number) const;
    std::optional<int> freeSeatOn(int side) const;
    // A free seat, if possible on the side that has fewer players.
    std::optional<int> freeSeat() const;
    bool areGuestsReady() const;

    // The room's entry in a lobby's list.
    Fields entry() const;
    // The packet that lets this player in. He must have his seat already.
    Fields packetFor(int uid) const;
};

// The rooms of the other players, several pages of them. Room 7 has the password "1234"; the bet of room 31 is 100.
const std::vector<ServerRoom>& sampleRooms();
// An invitation into one of these rooms.
Reply sampleInvitation();

}  // namespace game
