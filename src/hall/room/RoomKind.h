#pragma once

#include <bitset>
#include <string_view>

#include "core/scenes/SceneNumbers.h"
#include "session/GameRoom.h"

namespace game {

// All in which the scenes of the room types differ. How many seats a room has, its record says.
struct RoomKind {
    // What stands beside the first four seats.
    enum class RightHalf { poster, stagePoster, redTeam, rivals, guildWar };
    // What stands to the left of the start button.
    enum class Buttons { none, arena, stage, invite, tower, countdown };
    // What follows when the server has agreed to the start.
    enum class Start { fight, matching, waiting };

    std::string_view title = {};
    float captionX = 315;
    bool hasClock = false;

    RightHalf rightHalf = RightHalf::poster;
    std::string_view poster = {};  // empty: one of the usual ones

    std::string_view heading = "txt_room_mode.png";
    bool hasModes = false;              // can be switched between free teams and matching
    std::string_view description = {};  // a text's key; a stage has its own
    bool hasSettings = true;
    Buttons buttons = Buttons::none;

    // Others' seats that answer a tap, the first seat last.
    std::bitset<8> tappableSeats = 0b1111'1111;
    bool canCloseSeats = true;
    bool hasFixedSeats = false;  // its closed seats look as if they never open
    int coupleSeats = 4;         // among so many seats a spouse lights up the marriage title
    int countedSeats = 4;        // the start looks at the players of so many seats
    int playersNeeded = 0;       // for a start
    bool needsBothTeams = false;

    Start start = Start::fight;
    int lobby = kArenaScene;  // the scene for who is thrown out

    bool isStage() const { return rightHalf == RightHalf::stagePoster; }
};

// A type that nobody knows has a bare room.
const RoomKind& roomKind(RoomType type = GameRoom::shared().roomType);

}  // namespace game
