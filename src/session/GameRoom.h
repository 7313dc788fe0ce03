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
    stage,  // the world boss, too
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

// A member who has left, and who owns the room since.
struct Departure {
    int uid = 0, ownerUid = 0;
};
Departure readDeparture(PackageUnit& in);

// The room that the player is in or is about to open. It outlasts the room's fights, after which the room is built
// from it again; a lobby begins a new one by release().
class GameRoom : public Keeper<GameRoom> {
  public:
    // The fight shows the stage's panel, and steps cost what the stage says.
    bool isMonsterFight() const;
    // That players can take, from seat 0 on.
    int seatCount() const;

    // Seats that no room has are ignored, and never closed.
    bool isSeatClosed(int seat) const;
    void setSeatClosed(int seat, bool closed);

    // The caption of the room scene.
    std::string roomInfo() const;

    // ---- the packet that lets the player into a room

    // Number and type: the lobby reads them, and hands the packet on to the room scene.
    void readRoomHead(PackageUnit& in);
    // All the rest. The members become known to the PlayerManage.
    void readGameRoomInfo(PackageUnit& in);
    enum class ReadyByte { absent, follows };
    // A member, also one who comes later. Gives his seat, which he has even when his record can't be read to its end;
    // none when the packet doesn't tell it.
    static std::optional<int> readRoleInfo(PackageUnit& in, ReadyByte ready);

    int roomId = 0;
    RoomType roomType = RoomType::none;  // before there is a room, the mode chosen in the lobby
    std::string roomName;
    std::string roomPassword;  // empty: it has none
    int ownerUid = 0;
    int mapId = 0;            // or the stage of a monster fight; -1 when there is neither
    int bet = 0;              // in diamonds
    bool isBotMatch = false;  // the server may fill the room with computer players
    bool isOwner = false;
    bool isRoomSceneOpen = false;  // that of a guild war doesn't count

  private:
    void readMembers(PackageUnit& in) const;
    void readClosedSeats(PackageUnit& in);

    std::bitset<8> mClosedSeats;
};

}  // namespace game
