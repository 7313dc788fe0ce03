/*
 * Answers questions about a room's seats, writes the room into packets, and makes up the rooms
 * that the lobby lists. The seats lie in one row, the first side's before the second's, and uid 0
 * marks an empty one. Players are seated through freeSeat(), which keeps the sides even, and both
 * packets count them through side(). The sample rooms are built once with the same methods and
 * then shared, so whoever wants to change one has to copy it.
 */
#include "sandbox/server/hall/ServerRoom.h"

#include <algorithm>

#include "sandbox/server/ServerPlayer.h"

namespace game {

bool ServerRoom::isStage() const {
    using enum RoomType;
    return type == stage || type == tower || type == stageForOne || type == stageForTwo;
}

std::optional<int> ServerRoom::seatOf(int uid) const {
    const auto found = std::ranges::find(seats, uid, &Seat::uid);
    // Without the check for 0, the first empty seat would be found as if someone sat there.
    return uid == 0 || found == seats.end() ? std::nullopt : std::optional(static_cast<int>(found - seats.begin()));
}

std::vector<int> ServerRoom::side(int number) const {
    std::vector<int> uids;
    for (int i = 0; i < kSeatsOfSide; ++i) {
        if (const int uid = seat(number * kSeatsOfSide + i).uid) uids.push_back(uid);
    }
    return uids;
}

std::optional<int> ServerRoom::freeSeatOn(int side) const {
    // A room with fewer seats than two full sides ends the search early, so its second side may
    // have none to give.
    for (int i = side * kSeatsOfSide; i < std::min((side + 1) * kSeatsOfSide, seatCount()); ++i) {
        if (seat(i).uid == 0 && !seat(i).isClosed) return i;
    }
    return std::nullopt;
}

std::optional<int> ServerRoom::freeSeat() const {
    // When both sides are equal the first is chosen, so newcomers to an empty room go to the two
    // sides in turn. If the chosen side has no seat, the other is tried.
    const int smaller = side(1).size() < side(0).size() ? 1 : 0;
    const auto free = freeSeatOn(smaller);
    return free ? free : freeSeatOn(1 - smaller);
}

bool ServerRoom::areGuestsReady() const {
    // Empty seats and the owner don't hold up the start. An empty room passes too, so start()
    // checks for foes itself.
    return std::ranges::all_of(seats,
                               [this](const Seat& one) { return one.uid == 0 || one.uid == owner || one.isReady; });
}

Fields ServerRoom::entry() const {
    // An empty Fields adds nothing to the row: stages send no type, and only betting rooms send a
    // bet.
    return {i16(id),
            isStage() ? Fields{} : i8(static_cast<int>(type)),
            name,
            i8(!password.empty()),
            i16(map),
            i8(isFighting),
            i8(seatCount()),
            i8(sizeOf(side(0)) + sizeOf(side(1))),
            type == RoomType::betting ? Fields(bet) : Fields{}};
}

Fields ServerRoom::packetFor(int uid) const {
    Fields all{i16(id), i8(static_cast<int>(type)), name, owner, i16(map)};
    if (type == RoomType::betting) all += bet;
    if (uid != owner) {
        // The player himself is left out of the count and of the loop below, and the two must
        // agree: with three in the room, 2 is sent and two records follow. He must have a seat, or
        // value() throws.
        all += {i8(sizeOf(side(0)) + sizeOf(side(1)) - 1), i8(seatOf(uid).value())};
        for (int i = 0; i < seatCount(); ++i) {
            const Seat& one = seat(i);
            if (one.uid != 0 && one.uid != uid)
                all += {i8(i), one.uid, ServerPlayer::other(one.uid).otherRecord(), i8(one.isReady)};
        }
    }
    if (type == RoomType::tower) return all;
    all += i8(seatCount());
    for (int i = 0; i < seatCount(); ++i) all += i8(seat(i).isClosed);
    return all;
}

const std::vector<ServerRoom>& sampleRooms() {
    static const std::vector<ServerRoom> rooms = [] {
        constexpr const char* kNames[] = {"Beginners welcome", "Quick duel",     "Mind the wind", "No pets, please",
                                          "High arcs only",    "One more round", "Skylarks only", "Lunch break",
                                          "Đấu giao hữu",      "Crater makers",  "Straight shots"};
        std::vector<ServerRoom> all;
        for (int id = 1; id <= 34; ++id) {
            ServerRoom room{
                .id = id, .name = kNames[(id - 1) % std::ssize(kNames)], .map = id % 3, .owner = 2001 + id % 10};
            // Rooms 1 to 19 are matched, 20 to 30 free, and 31 to 34 betting, with bets from 100
            // to 400.
            room.type = id <= 19 ? RoomType::matchedArena : id <= 30 ? RoomType::freeArena : RoomType::betting;
            room.bet = room.type == RoomType::betting ? 100 * (id - 30) : 0;
            room.password = id == 7 ? "1234" : "";
            room.isFighting = id % 5 == 4;
            // The rooms hold one to four players in turn, and room 3 has one more than its turn
            // gives, so four. The owner sits down first, and the others are ready.
            for (int i = 0; i <= (id - 1) % 4 + (id == 3); ++i) room.seat(*room.freeSeat()) = {room.owner + i, i > 0};
            all.push_back(std::move(room));
        }
        return all;
    }();
    return rooms;
}

Reply sampleInvitation() {
    // This is room 2, which has no password and isn't fighting; joinInvited() sends an empty
    // password and would be refused by a locked one.
    const ServerRoom& room = sampleRooms()[1];
    const ServerPlayer host = ServerPlayer::other(room.owner);
    return {149,          host.uid,          host.name,
            i8(host.sex), i8(host.vipLevel), i8(1),
            host.might,   i16(room.id),      i8(static_cast<int>(room.type)),
            room.name};
}

}  // namespace game
