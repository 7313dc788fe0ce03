/*
 * Reads the stage levels from the sample table once and serves lookups, match plans and sample
 * lobby rooms from that one list. The list is static and const, so the pointers handed out stay
 * valid. The rooms are built from the same levels, which is why a room's map can be looked up
 * again to find its stage.
 */
#include "sandbox/server/hall/ServerStages.h"

#include <map>

#include "core/Table.h"
#include "sandbox/server/SampleTable.h"
#include "sandbox/server/battle/MatchPlan.h"

namespace game {

namespace {

constexpr int kTowerStage = 5;

// Handles a yes/no column: a true cell sets both mode and room type. A false cell changes nothing,
// so a row without a true cell in these columns keeps the defaults of StageLevel, free and stage.
template <EntryMode mode, RoomType type>
void limitLevel(StageLevel& level, std::string_view cell) {
    if (!toBool(cell)) return;
    level.mode = mode;
    level.roomType = type;
}

const std::vector<StageLevel>& stageLevels() {
    static const Column<StageLevel> kColumns[] = {{"sId", &StageLevel::sid},
                                                  {"pveIndex", &StageLevel::stage},
                                                  {"single1", limitLevel<EntryMode::single, RoomType::stageForOne>},
                                                  {"couple", limitLevel<EntryMode::couple, RoomType::stageForTwo>},
                                                  {"union", limitLevel<EntryMode::guild, RoomType::stage>},
                                                  {"Boss", &StageLevel::hasBoss, isYes}};
    static const std::vector<StageLevel> levels = [] {
        auto rows = loadRows(sampleTable("PVEMap.bin"), kColumns);
        for (StageLevel& level : rows) {
            // Has to follow the loading, as it replaces the room type from the columns. It also
            // keeps tower levels out of sampleStageRooms, which takes RoomType::stage alone.
            if (level.stage == kTowerStage) level.roomType = RoomType::tower;
        }
        return rows;
    }();
    return levels;
}

const StageLevel* findStageLevel(int StageLevel::*field, int value) {
    const auto found = std::ranges::find(stageLevels(), value, field);
    return found == stageLevels().end() ? nullptr : &*found;
}

}  // namespace

const StageLevel* stageLevel(int sid) {
    return findStageLevel(&StageLevel::sid, sid);
}

const StageLevel* towerLevel() {
    return findStageLevel(&StageLevel::stage, kTowerStage);
}

// The map comes from the plan that ofMonsters makes of the seed, with or without a boss. An
// unknown sid counts as a level without one and gets two slimes.
void planStage(MatchPlan& plan, int sid) {
    const MatchPlan withBoss = MatchPlan::ofMonsters(plan.seed);
    const StageLevel* level = stageLevel(sid);
    plan.stage = sid;
    plan.map = withBoss.map;
    plan.monsters = withBoss.monsters;
    if (!level || !level->hasBoss) plan.monsters = {{sample::kSlime, 300}, {sample::kSlime, 300}};
}

const std::vector<ServerRoom>& sampleStageRooms() {
    static const std::vector<ServerRoom> rooms = [] {
        constexpr std::size_t kRoomsOfStage = 24;
        constexpr const char* kNames[] = {"Need one more",  "Friends only",       "Boss in three turns", "Quick run",
                                          "Bring a healer", "Săn quái cùng nhau", "First time here"};
        std::map<int, std::vector<int>> levelsOfStage;
        for (const StageLevel& level : stageLevels()) {
            if (level.roomType == RoomType::stage) levelsOfStage[level.stage].push_back(level.sid);
        }
        std::vector<ServerRoom> all;
        for (const auto& [stage, levels] : levelsOfStage) {
            for (std::size_t i = 0; i < kRoomsOfStage; ++i) {
                // Numbers run on across the stages, in ascending order of stage: the first has
                // rooms 101 to 124, the second 125 to 148.
                const int id = kFirstStageRoom + sizeOf(all);
                ServerRoom room{.id = id,
                                .type = RoomType::stage,
                                .name = kNames[i % std::size(kNames)],
                                .password = i == 1 ? "1234" : "",
                                .map = levels[i % levels.size()],
                                .owner = 2001 + id % 10,
                                .isFighting = i % 5 == 2};
                // Fills one to four seats. Room 107 has i = 6, so seats 0 to 2 go to 2008, 2009
                // and 2010; the owner on seat 0 isn't marked ready, his guests are.
                for (int seat = 0; seat <= static_cast<int>(i % 4); ++seat)
                    room.seat(seat) = {room.owner + seat, seat > 0};
                all.push_back(std::move(room));
            }
        }
        return all;
    }();
    return rooms;
}

std::vector<ServerRoom> sampleRoomsOfStage(int stage) {
    std::vector<ServerRoom> rooms = sampleStageRooms();
    // The lookup needs no null check because each room's map is a sid taken from stageLevels.
    std::erase_if(rooms, [stage](const ServerRoom& room) { return stageLevel(room.map)->stage != stage; });
    return rooms;
}

}  // namespace game
