/*
 * Fills the record of a room from the packet that lets the player in, and answers from it which
 * seats exist and which are closed. readRoomHead() has to run before readGameRoomInfo(), because
 * the room's type decides how many seats are cleared, whether a bet is read and which seats stay
 * closed. The members themselves go to the PlayerManage.
 */
#include "session/GameRoom.h"

#include <fmt/core.h>

#include <algorithm>
#include <initializer_list>

#include "actors/players/PlayerManage.h"
#include "core/GameData.h"
#include "core/Texts.h"
#include "core/network/PackageUnit.h"

namespace game {

namespace {

bool isRoomOf(RoomType type, std::initializer_list<RoomType> types) {
    return std::ranges::count(types, type) > 0;
}

bool isRoomSeat(int seat) {
    return seat >= 0 && seat < PlayerManage::kSeats;
}

// How many of the first four seats this type of room uses. The rest of them are closed whatever the server says.
int usableSeats(RoomType type) {
    using enum RoomType;
    if (isRoomOf(type, {tower, stageForOne})) return 1;
    return isRoomOf(type, {stageForTwo, otherStageForTwo}) ? 2 : PlayerManage::kFirstRedSeat;
}

}  // namespace

// The braces fix the order of the two reads from left to right: first uid, then ownerUid.
Departure readDeparture(PackageUnit& in) {
    return {in.readInt(), in.readInt()};
}

bool GameRoom::isMonsterFight() const {
    using enum RoomType;
    return isRoomOf(roomType, {stage, tower, monsterFight, treasure, stageForOne, stageForTwo, otherStageForTwo});
}

int GameRoom::seatCount() const {
    using enum RoomType;
    const bool hasTwoTeams = isRoomOf(roomType, {freeArena, betting, personalWar, winner});
    return hasTwoTeams ? PlayerManage::kSeats : PlayerManage::kFirstRedSeat;
}

bool GameRoom::isSeatClosed(int seat) const {
    // The range is checked first, since operator[] of a bitset doesn't do so. kSeats must not
    // exceed the 8 bits of mClosedSeats.
    return isRoomSeat(seat) && mClosedSeats[static_cast<std::size_t>(seat)];
}

void GameRoom::setSeatClosed(int seat, bool closed) {
    if (isRoomSeat(seat)) mClosedSeats[static_cast<std::size_t>(seat)] = closed;
}

std::string GameRoom::roomInfo() const {
    return fmt::format("{}>>{}{}>>{}", Utils::getGameData("serverName"),
                       fill(text("TXT_MENU_ROOMNUMBER"), {{"/d", ""}}), roomId, roomName);
}

// ---- the room packet

void GameRoom::readRoomHead(PackageUnit& in) {
    roomId = in.readSignedShort();
    roomType = static_cast<RoomType>(in.readByte());
}

void GameRoom::readGameRoomInfo(PackageUnit& in) {
    auto& players = PlayerManage::shared();
    isBotMatch = false;
    mClosedSeats.reset();
    roomPassword.clear();
    for (int seat = 0; seat < seatCount(); ++seat) {
        if (Player* player = players.getPlayerInRoom(seat)) player->readyState = 0;
    }
    players.self().readyState = 0;

    roomName = in.readString();
    ownerUid = in.readInt();
    mapId = in.readSignedShort();
    // Has to be known before readMembers(), which reads nothing for an owner.
    isOwner = ownerUid == players.getSelfUid();
    if (roomType == RoomType::betting) bet = in.readInt();

    readMembers(in);
    if (in.hasMore() && roomType != RoomType::tower) readClosedSeats(in);
    // Comes after the server's list, whose zeros would otherwise open these seats again. For
    // stageForTwo the loop closes the seats from 2 up to kFirstRedSeat; for freeArena it starts at
    // kFirstRedSeat and closes none.
    for (int seat = usableSeats(roomType); seat < PlayerManage::kFirstRedSeat; ++seat) setSeatClosed(seat, true);
}

// The owner's packet lists no members: he has only just made the room, and is alone in it.
void GameRoom::readMembers(PackageUnit& in) const {
    const int count = isOwner ? 0 : in.readSignedByte();
    const int ownSeat = isOwner ? 0 : in.readSignedByte();
    auto& players = PlayerManage::shared();
    if (isRoomSeat(ownSeat)) players.setPlayerUIRoomPos(players.getSelfUid(), ownSeat);
    for (int i = 0; i < count && in.hasMore(); ++i) readRoleInfo(in, ReadyByte::follows);
}

std::optional<int> GameRoom::readRoleInfo(PackageUnit& in, ReadyByte ready) {
    auto& players = PlayerManage::shared();
    const int seat = in.readSignedByte();
    const int uid = in.readInt();
    if (in.isCut()) return std::nullopt;
    if (uid == 0) return seat;

    const bool isSelf = uid == players.getSelfUid();
    // For the own player neither basic info nor a ready byte is read. When another player's record
    // fails, the start of the next field is unknown, so the rest of the packet is given up.
    if (!isSelf && !players.readOtherPlayerBasicInfo(players.getPlayerTypeInRoom(seat), uid, in)) in.skipRest();
    if (isRoomSeat(seat)) players.setPlayerUIRoomPos(uid, seat);
    if (isSelf) {
        players.setPlayerUIRoomReady(uid, 0);
    } else if (ready == ReadyByte::follows && in.hasMore()) {
        players.setPlayerUIRoomReady(uid, in.readSignedByte());
    }
    return seat;
}

void GameRoom::readClosedSeats(PackageUnit& in) {
    int seat = 0;
    // The flags belong to the seats from 0 upwards: 0, 1, 0 closes only seat 1. Flags past the
    // last seat are ignored.
    for (const int flag : readList(in, in.readSignedByte(), &PackageUnit::readByte)) setSeatClosed(seat++, flag != 0);
}

}  // namespace game
