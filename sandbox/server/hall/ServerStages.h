#pragma once

#include "sandbox/server/hall/ServerRoom.h"

namespace game {

struct MatchPlan;

// The kind of entry that a level costs the player, by the number that a purchase gives it.
enum class EntryMode { single, couple, guild, free };

// A row of the sample package's table of stages.
struct StageLevel {
    int sid = 0, stage = 0;
    RoomType roomType = RoomType::stage;
    EntryMode mode = EntryMode::free;
    bool hasBoss = false;
};

// Null when there is no such level.
const StageLevel* stageLevel(int sid);
const StageLevel* towerLevel();

// Gives the match the level's map and monsters.
void planStage(MatchPlan& plan, int sid);

// The rooms of the other players, more than a page for each stage. The second of a stage has the password "1234".
inline constexpr int kFirstStageRoom = 101;
const std::vector<ServerRoom>& sampleStageRooms();
std::vector<ServerRoom> sampleRoomsOfStage(int stage);

}  // namespace game
