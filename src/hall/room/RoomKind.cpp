/*
 * Maps the type of a room to the values in which its scene differs from that of other types. The
 * table is built once, at the first lookup, and is only read afterwards, so the references handed
 * out stay valid and can be shared. An entry names just the fields in which it departs from the
 * defaults of RoomKind, so a changed default reaches the entries that don't name it. The rooms
 * that show a stage go through a common helper.
 */
#include "hall/room/RoomKind.h"

#include <map>

namespace game {

namespace {

using RightHalf = RoomKind::RightHalf;

// Replaces the default of 315 in the rooms of a stage and in the room of skill cards.
constexpr float kCaptionOfShortTitle = 235;

// Derives the rules for closing seats from the tappable ones. With 0b1111'1111 the owner can close
// seats and a closed one has the usual mark. With 0b11 only seats 0 and 1 react to a tap besides
// the own one, so no seat can be closed and a closed one looks fixed.
RoomKind stageRoomKind(RoomKind::Buttons buttons, std::bitset<8> tappableSeats, int lobby) {
    const bool hasAllSeats = tappableSeats.all();
    return {.title = "task_room_title.png",
            .captionX = kCaptionOfShortTitle,
            .rightHalf = RightHalf::stagePoster,
            .heading = "txt_room_descrip.png",
            .hasSettings = buttons != RoomKind::Buttons::tower,
            .buttons = buttons,
            .tappableSeats = tappableSeats,
            .canCloseSeats = hasAllSeats,
            .hasFixedSeats = !hasAllSeats,
            .lobby = lobby};
}

// The designated initializers must keep the order in which RoomKind declares its fields, or the
// code won't compile. Titles, posters and keys are views, so they have to point to text that lives
// as long as the table, as these literals do. A mask counts from the lowest bit: 0b0001'0001
// stands for seats 0 and 4, the first ones of the two halves.
std::map<RoomType, RoomKind> allRoomKinds() {
    using Buttons = RoomKind::Buttons;
    using Start = RoomKind::Start;
    return {
        {RoomType::freeArena,
         {.title = "arena_room_title.png",
          .rightHalf = RightHalf::redTeam,
          .hasModes = true,
          .buttons = Buttons::arena,
          .coupleSeats = 8,
          .countedSeats = 8,
          .needsBothTeams = true}},
        {RoomType::matchedArena,
         {.title = "arena_room_title.png", .hasModes = true, .buttons = Buttons::arena, .start = Start::matching}},
        {RoomType::stage, stageRoomKind(Buttons::stage, 0b1111'1111, kStageLobbyScene)},
        {RoomType::tower, stageRoomKind(Buttons::tower, 0, kArenaScene)},
        {RoomType::guildWar,
         {.title = "union_war_room_title.png",
          .hasClock = true,
          .rightHalf = RightHalf::guildWar,
          .buttons = Buttons::invite,
          .start = Start::waiting,
          .lobby = kGuildWarScene}},
        {RoomType::betting,
         {.title = "arena_room_title.png",
          .rightHalf = RightHalf::redTeam,
          .heading = "txt_gamemode_des.png",
          .description = "TXT_GAMEMODE_DES_BETTING_MODE",
          .hasSettings = false,
          .buttons = Buttons::invite,
          .tappableSeats = 0b0001'0001,
          .canCloseSeats = false,
          .hasFixedSeats = true,
          .coupleSeats = 8,
          .countedSeats = 8,
          .needsBothTeams = true}},
        {RoomType::personalWar,
         {.title = "personal_war_room_title.png",
          .hasClock = true,
          .rightHalf = RightHalf::redTeam,
          .heading = "txt_gamemode_des.png",
          .description = "TXT_GAMEMODE_PAIWEIZHAN_GUIZE",
          .hasSettings = false,
          .buttons = Buttons::countdown,
          .hasFixedSeats = true,
          .lobby = kGuildWarScene}},
        {RoomType::heaven,
         {.title = "heaven_room_title.png",
          .poster = "bg_room_poster_3.jpg",
          .heading = "txt_gamemode_des.png",
          .description = "TXT_GAMEMODE_SHUOMING_TIANJIANG",
          .hasSettings = false,
          .tappableSeats = 0,
          .hasFixedSeats = true,
          .playersNeeded = 4}},
        {RoomType::winner,
         {.title = "winner_room_title.png",
          .rightHalf = RightHalf::rivals,
          .heading = "txt_gamemode_des.png",
          .description = "TXT_GAMEMODE_SHUOMING_WANG",
          .tappableSeats = 0,
          .hasFixedSeats = true}},
        {RoomType::stageForOne, stageRoomKind(Buttons::stage, 0, kStageLobbyScene)},
        {RoomType::stageForTwo, stageRoomKind(Buttons::stage, 0b11, kStageLobbyScene)},
        {RoomType::otherStageForTwo, stageRoomKind(Buttons::stage, 0b11, kStageLobbyScene)},
        {RoomType::corpsCup,
         {.title = "union_war_center_title.png",
          .poster = "txt_pvp_2v2_room_poster.jpg",
          .heading = "title_pvp2v2_nor.png",
          .hasSettings = false,
          .buttons = Buttons::invite,
          .tappableSeats = 0,
          .hasFixedSeats = true,
          .countedSeats = 2,
          .playersNeeded = 2,
          .start = Start::matching}},
        {RoomType::skillCards,
         {.title = "card_skill_room_title.png",
          .captionX = kCaptionOfShortTitle,
          .poster = "bg_skiil_card_room_poster.jpg",
          .heading = "bg_skill_card_battle_skill_group.png",
          .buttons = Buttons::arena,
          .tappableSeats = 0,
          .hasFixedSeats = true,
          .start = Start::matching}},
    };
}

}  // namespace

// The default argument is evaluated anew at each call, so roomKind() follows the room's current
// type and needs the type to be set beforehand.
const RoomKind& roomKind(RoomType type) {
    static const std::map<RoomType, RoomKind> kinds = allRoomKinds();
    // For types without an entry above: unknown ones, monsterFight and treasure.
    static const RoomKind bare{.start = RoomKind::Start::waiting};
    // The table is const, so a missing type can't add an entry by being looked up; it gets the
    // bare record, which differs from a default RoomKind only in its start.
    const auto found = kinds.find(type);
    return found == kinds.end() ? bare : found->second;
}

}  // namespace game
