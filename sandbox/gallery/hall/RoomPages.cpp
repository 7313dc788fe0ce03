/*
 * Shows the waiting room once for each kind of room. Every page is a SampleRoom with its seats and
 * map, plus the replies that the server sends once the room is entered. roomAfter turns the two
 * into the function that a page runs when it is opened.
 */
#include "actors/players/PlayerManage.h"
#include "actors/players/SkillManage.h"
#include "core/GameData.h"
#include "sandbox/SampleRoom.h"
#include "sandbox/gallery/GamePage.h"
#include "sandbox/server/social/Chatter.h"

namespace game {
namespace {

auto roomAfter(SampleRoom room, Replies messages = {}) {
    // Room and replies are captured as copies, because the function runs long after the arguments
    // are gone. It cannot change them, so each opening starts from the same room.
    return [room, messages](Scene&, GameServer& server) {
        Utils::savaGameData("serverName", "Harbour");
        ownPlayer().guildId = 1;
        ownPlayer().guildName = server.player.guildName;
        for (const int skill : {0, 3}) SkillManage::shared().addFightSkill(skill);
        // The room is entered after the guild and skills are set and before the replies are
        // delivered, since those speak to a room that is already open.
        room.enter();
        deliver(server, messages);
    };
}

// Seat to uid. Seat 1 is left out for the own player, so rooms that use this map set ownSeat to 1.
// It stands above roomPages because constants in a file are built from top to bottom.
const std::map<int, int> kSevenOthers{{0, 2002}, {2, 2005}, {3, 2008}, {4, 2001}, {5, 2004}, {6, 2007}, {7, 2010}};

// Closed seats shape the smaller rooms. With a bet, for example, 2003 sits on seat 4 and seats 1,
// 2, 3, 5, 6 and 7 are closed, which of the eight leaves only seat 0.
const GamePage roomPages[] = {
    {"room, eight players", roomAfter({.others = kSevenOthers, .ownSeat = 1, .readySeats = {2, 4, 5, 7}},
                                      Reply{6011, saidBy(2005, "Ready when you are!")})},
    {"room, looking for opponents",
     roomAfter({.type = RoomType::matchedArena, .others = {{1, 2002}}, .closedSeats = {3}},
               {Reply{38, 2002}, Reply{41, i8(1), i8(2), i8(0)}})},
    {"room of a stage",
     roomAfter({.type = RoomType::stage, .others = {{1, 2004}}, .closedSeats = {3}, .map = 2}, Reply{38, 2004})},
    {"room of skill cards", roomAfter({.type = RoomType::skillCards})},
    {"room with a bet",
     roomAfter({.type = RoomType::betting, .others = {{4, 2003}}, .closedSeats = {1, 2, 3, 5, 6, 7}}, Reply{38, 2003})},
    {"room of the tower", roomAfter({.type = RoomType::tower})},
    {"room of a personal war",
     roomAfter({.type = RoomType::personalWar, .others = {{4, 2003}}, .closedSeats = {1, 2, 3, 5, 6, 7}},
               {Reply{5049, "", 1'700'000'000}, Reply{215, i16(95)}})},
    {"room of heaven", roomAfter({.type = RoomType::heaven, .others = {{1, 2002}, {2, 2005}}}, Reply{38, 2002})},
    {"room of the winner",
     roomAfter({.type = RoomType::winner, .others = kSevenOthers, .ownSeat = 1, .readySeats = {2, 5}})},
    {"room of the corps cup",
     roomAfter({.type = RoomType::corpsCup, .others = {{1, 2002}}, .closedSeats = {2, 3}}, Reply{38, 2002})},
    {"room of a guild war",
     roomAfter({.type = RoomType::guildWar, .others = {{1, 2002}, {2, 2003}}},
               {Reply{8709, "Night Owls", i8(1)}, Reply{41}, Reply{8706, i8(0), 5000, 3200, -180, 12, 30}})},
};

}  // namespace
}  // namespace game
