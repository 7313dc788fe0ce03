/*
 * Writes room packets by hand and lets the game's own readers take them in, as if a server had
 * sent them. In another player's room the members are part of the first packet; in the player's
 * own they follow one by one after the scene has been switched.
 */
#include "sandbox/SampleRoom.h"

#include "actors/players/PlayerManage.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "hall/room/GameRoomControl.h"
#include "sandbox/server/ServerPlayer.h"

namespace game {

Fields roomMember(int seat, int uid) {
    return {i8(seat), uid, ServerPlayer::other(uid).otherRecord()};
}

void SampleRoom::enter() const {
    auto& switcher = SceneSwitchSetManage::shared();
    const int scene = type == RoomType::winner ? kWinnersRoomScene : kRoomScene;
    for (const int number : {scene, kRoomScene}) switcher.registerScene<GameRoomControl>(number);
    PlayerManage::shared().clearAllPlayersInroom();

    const bool isOwn = ownSeat == 0;
    // If another player owns the room, `others` must have an entry for seat 0: at() throws without
    // it.
    Fields packet{i16(127), i8(static_cast<int>(type)), "Come and fight!", isOwn ? ownPlayer().uid : others.at(0),
                  i16(map)};
    if (type == RoomType::betting) packet += bet;
    if (!isOwn) {
        packet += {i8(sizeOf(others)), i8(ownSeat)};
        for (const auto& [seat, uid] : others) packet += {roomMember(seat, uid), i8(readySeats.contains(seat))};
    }
    // A tower's packet ends without the list of seats. Elsewhere each seat gets a 1 if closed,
    // else a 0.
    if (type != RoomType::tower) {
        packet += i8(PlayerManage::kSeats);
        for (int seat = 0; seat < PlayerManage::kSeats; ++seat) packet += i8(closedSeats.contains(seat));
    }
    PackageUnit in(33, packet.bytes);
    GameRoom::shared().readRoomHead(in);
    switcher.switchScene(scene, in);
    if (!isOwn) return;

    for (const auto& [seat, uid] : others) {
        PackageUnit entry(36, roomMember(seat, uid).bytes);
        // These entries end without the ready byte that each member has in the packet above, and
        // the reader must be told so.
        GameRoom::readRoleInfo(entry, GameRoom::ReadyByte::absent);
    }
    // The scene is built anew with all members, as after a fight.
    if (!others.empty()) switcher.switchToRoom("GameRoom");
}

}  // namespace game
