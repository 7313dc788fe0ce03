#pragma once

#include <bitset>
#include <string_view>

#include "core/scenes/SceneNumbers.h"
#include "session/GameRoom.h"

namespace game {

// Everything in which the room's scene differs from type to type. Only the number of seats is in the room's record.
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
    std::string_view poster = {};  // when empty, one of the usual ones is shown

    std::string_view heading = "txt_room_mode.png";
    bool hasModes = false;              // the owner can switch between free teams and matching
    std::string_view description = {};  // a text's key; a stage has its own
    bool hasSettings = true;
    Buttons buttons = Buttons::none;

    // The seats on which a tap has an effect, besides the own one. The lowest bit is seat 0.
    std::bitset<8> tappableSeats = 0b1111'1111;
    bool canCloseSeats = true;
    bool hasFixedSeats = false;  // a closed seat looks as if it could never be opened
    int coupleSeats = 4;         // a marriage title lights up if the spouse sits on one of the first so many seats
    int countedSeats = 4;        // the start depends on the players of the first so many seats
    int playersNeeded = 0;       // without so many players there is no start
    bool needsBothTeams = false;

    Start start = Start::fight;
    int lobby = kArenaScene;  // the scene to which a player is sent who is thrown out

    bool isStage() const { return rightHalf == RightHalf::stagePoster; }
};

// An unknown type gets a bare room.
const RoomKind& roomKind(RoomType type = GameRoom::shared().roomType);

}  // namespace game
