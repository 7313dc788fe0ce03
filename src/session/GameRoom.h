#pragma once

#include <bitset>
#include <optional>
#include <string>

#include "core/Keeper.h"

namespace game {

class PackageUnit;

enum class RoomType {
    none,
    freeArena,
    matchedArena,
    stage,  // also the room of the world boss
    tower,
    guildWar,
    betting,
    personalWar,
    monsterFight,
    heaven,
    winner,
    treasure,  // has no room scene
    stageForOne,
    stageForTwo,
    otherStageForTwo,
    corpsCup,
    skillCards,
};

// A member has left the room: his uid, and the uid of the room's owner from then on.
struct Departure {
    int uid = 0, ownerUid = 0;
};
Departure readDeparture(PackageUnit& in);

// The record of the room that the player is in or is about to open. It outlasts the room's fights: after a fight the
// room's scene is built from it again. A lobby begins a new record by release().
class GameRoom : public Keeper<GameRoom> {
  public:
    // Whether the room's fights are against monsters: then the stage has a panel there, and says what a step costs.
    bool isMonsterFight() const;
    // How many seats the players can take. Their numbers begin at 0.
    int seatCount() const;

    // A number that no room has for a seat is never closed, and setSeatClosed() ignores it.
    bool isSeatClosed(int seat) const;
    void setSeatClosed(int seat, bool closed);

    // The caption of the room's scene: server, number and name.
    std::string roomInfo() const;

    // ---- the packet that lets the player into a room

    // Reads the room's number and type. The lobby does so, and hands the packet on to the room's scene.
    void readRoomHead(PackageUnit& in);
    // Reads all the rest. The room's members become known to the PlayerManage.
    void readGameRoomInfo(PackageUnit& in);
    enum class ReadyByte { absent, follows };  // whether a member's record is followed by a byte that says he is ready
    // Reads a member of the room, also one who comes later. Returns his seat, which he takes even when his record can't
    // be read to its end; none when the packet ends before it names him.
    static std::optional<int> readRoleInfo(PackageUnit& in, ReadyByte ready);

    int roomId = 0;
    RoomType roomType = RoomType::none;  // before there is a room, the mode chosen in the lobby
    std::string roomName;
    std::string roomPassword;  // empty when the room has none
    int ownerUid = 0;
    int mapId = 0;            // the map, or the stage of a monster fight; -1 for neither
    int bet = 0;              // in diamonds
    bool isBotMatch = false;  // the server may fill the room with computer players
    bool isOwner = false;
    bool isRoomSceneOpen = false;  // the scene of a guild war's room doesn't count

  private:
    void readMembers(PackageUnit& in) const;
    void readClosedSeats(PackageUnit& in);

    std::bitset<8> mClosedSeats;
};

}  // namespace game
