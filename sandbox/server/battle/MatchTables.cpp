/*
 * Loads tables, terrain and crater images of the sample package on the first MatchTables::get(),
 * and keeps them in maps for the matches to look up. The tables pass through one row type whose
 * columns are chosen by name, and readMatchTables turns the rows into the final maps. The lookups
 * at the end answer an unknown key with a fallback instead of an error.
 */
#include "sandbox/server/battle/MatchTables.h"

#include <fmt/core.h>

#include "core/Folders.h"
#include "core/Table.h"
#include "engine/system/Files.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/server/SampleTable.h"

namespace game {

namespace {

struct MatchRow {
    int sid = 0, number = 0;
    std::string word;
};

std::vector<MatchRow> matchRows(const char* table, const char* sid, const char* number, const char* word) {
    const Column<MatchRow> columns[] = {{sid, &MatchRow::sid}, {number, &MatchRow::number}, {word, &MatchRow::word}};
    return loadRows(sampleTable(table), columns);
}

std::map<int, int> numbersBySid(const char* table, const char* sid, const char* number) {
    std::map<int, int> numbers;
    // The word is not needed here, so it reads the number's column again. When a sid repeats, its
    // last row counts.
    for (const MatchRow& row : matchRows(table, sid, number, number)) numbers[row.sid] = row.number;
    return numbers;
}

std::string sampleFile(const std::string& path) {
    return Files::readPath(samplePackage() + "/" + std::string(kResourceTree) + path).value_or("");
}

MatchTables readMatchTables() {
    MatchTables tables{.holesOfBullets = numbersBySid("BombInfo.bin", "sid", "holeSid"),
                       .monsterHeights = numbersBySid("MonsterResCfg.bin", "Sid", "monsterH"),
                       .cardCosts = numbersBySid("SkillCard.bin", "sid", "costSP")};
    for (const auto& [sid, front, canBomb] : matchRows("PVPMap.bin", "sId", "fightMapfront", "canBomb")) {
        const auto file = sampleFile(fmt::format("map/fightMap/PVP_Map/fightMapfront_{}.png.phy.bin", front));
        tables.maps[sid] = {TerrainMask(file), isYes(canBomb)};
    }
    // A crater's number is the position of its row, from 1, so reordering the table would renumber
    // the craters.
    int hole = 0;
    for (const MatchRow& row : matchRows("Hole.bin", "resName", "resName", "resName")) {
        tables.craters[++hole] = CraterShape(sampleFile("BombData/" + row.word + ".bmp"));
    }
    for (const auto& [sid, cost, type] : matchRows("PetUseSkill.bin", "sid", "costSP", "skillType")) {
        tables.petSkills[sid] = {cost, type == "2"};
    }
    return tables;
}

}  // namespace

const MatchTables& MatchTables::get() {
    static const MatchTables tables = readMatchTables();
    return tables;
}

const MatchTables::Map& MatchTables::map(int sid) const {
    // The first map is the one with the lowest sid. There must be at least one, or begin() has
    // nothing to point at.
    return maps.contains(sid) ? maps.at(sid) : maps.begin()->second;
}

const CraterShape& MatchTables::crater(int hole) const {
    // Static, because the caller gets a reference that outlives the call.
    static const CraterShape none;
    return craters.contains(hole) ? craters.at(hole) : none;
}

int MatchTables::valueOf(const std::map<int, int>& numbers, int sid) {
    return numbers.contains(sid) ? numbers.at(sid) : 0;
}

}  // namespace game
