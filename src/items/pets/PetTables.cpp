/*
 * Loads the tables of pet growth, skills and eggs and answers lookups in them. The constructor of
 * PetTables fills a Tables object, and the find methods then return pointers into it, or null for
 * an unknown key. The column lists tie captions to fields, and the skill types share one list for
 * their common part. The skill methods work on the loaded values; getUpgradeNeedPropCount goes
 * back to the shared tables for the next skill.
 */
#include "items/pets/PetTables.h"

#include <bit>
#include <map>
#include <utility>

#include "core/Colors.h"
#include "core/Texts.h"
#include "items/model/PropTypes.h"
#include "items/tables/ItemColumns.h"

namespace game {

namespace {

// The files are numbered from 1 up to this number.
constexpr int kGrowthTables = 9;

// Keeps zeros, so that every number stays at its place.
template <class Number, char separator>
std::vector<Number> numbersOf(std::string_view cell) {
    std::vector<Number> numbers;
    while (!cell.empty()) {
        // Only empty pieces are skipped, so "10;0;;5" gives 10, 0 and 5. Dropping the 0 would
        // shift the later numbers to wrong places.
        if (const auto piece = takePiece(cell, separator); !piece.empty()) readCell(piece, numbers.emplace_back());
    }
    return numbers;
}

const Column<PetData> kPetDataColumns[] = {{"stage", &PetData::stage},
                                           {"level", &PetData::level},
                                           {"exps", &PetData::exps},
                                           {"beDevourAddExp", &PetData::beDevourAddExp},
                                           {"beDevourNeedGold", &PetData::beDevourNeedGold},
                                           {"stagepropID", &PetData::stagepropID},
                                           {"stagepropNum", &PetData::stagepropNum},
                                           {"UISpriteFileIndex", &PetData::uiSpriteFileIndex},
                                           {"UIActionRate", &PetData::uiActionRate, numbersOf<float, '|'>}};

// Columns that the passive and active skill tables have in common. Names and descriptions pass
// through `text`, so their cells hold text keys.
const Column<PetSkillConfig> kPetSkillColumns[] = {{"name", &PetSkillConfig::name, text},
                                                   {"icon", &PetSkillConfig::icon},
                                                   {"description", &PetSkillConfig::description, text},
                                                   {"getPointWayDesc", &PetSkillConfig::getPointWayDesc, text},
                                                   {"isRelease", &PetSkillConfig::isRelease}};

const Column<PetSkillPassive> kPassiveSkillColumns[] = {
    {"sid", &PetSkillPassive::sid},
    {"needPetLevel", &PetSkillPassive::needPetLevel},
    {"needSkillPointNum", &PetSkillPassive::needSkillPointNum},
    {"needSkillPointSid", unlessEmpty(&PetSkillPassive::needSkillPointSid)},
    {"nextSkillSid", unlessEmpty(&PetSkillPassive::nextSkillSid)},
    {"level", &PetSkillPassive::level}};

const Column<PetSkillInitiative> kActiveSkillColumns[] = {
    {"sid", &PetSkillInitiative::sid},
    {"costSP", &PetSkillInitiative::costSP},
    {"skillType", unlessEmpty(&PetSkillInitiative::skillType)},
    {"RefreshProp", unlessEmpty(&PetSkillInitiative::refreshProp)},
    {"RefreshNum", &PetSkillInitiative::refreshNum},
    {"getSkillCostProp", unlessEmpty(&PetSkillInitiative::getSkillCostProp)},
    {"getSkillCostNum", &PetSkillInitiative::getSkillCostNum},
    {"skillLimitType", &PetSkillInitiative::skillLimitType},
    {"fightIconIndex", &PetSkillInitiative::fightIconIndex},
    {"skillLimitCounts", &PetSkillInitiative::skillLimitCounts, numbersOf<int, ';'>}};

const Column<PetEggData> kEggColumns[] = {{"PetEggSID", &PetEggData::sid},
                                          {"Exp", &PetEggData::exp},
                                          {"Cion", &PetEggData::cion},
                                          {"Rank", &PetEggData::rank}};

using Growth = std::map<std::pair<int, int>, PetData>;  // by stage and level

StringMap<Growth> loadGrowth() {
    StringMap<Growth> tables;
    for (int number = 1; number <= kGrowthTables; ++number) {
        const std::string name = "PetData.pet" + std::to_string(number);
        // The key is the name without ".bin", such as "PetData.pet3"; a pet's petDataInfo has to
        // match it exactly.
        Growth& growth = tables[name];
        for (PetData& row : loadRows(name + ".bin", kPetDataColumns, attributeColumns())) {
            const std::pair key{row.stage, row.level};
            // If two rows have the same stage and level, the later one replaces the earlier.
            growth[key] = std::move(row);
        }
    }
    return tables;
}

std::vector<PetEggData> loadEggs() {
    const auto eggs = loadTable("Eggeater.bin", kEggColumns);
    return {eggs.begin(), eggs.end()};
}

}  // namespace

// The cost of an upgrade stands in the row of the next skill, not in this one. Without a next
// skill the result is a huge count rather than 0, so a comparison with the points at hand does not
// make the upgrade look free.
int PetSkillPassive::getUpgradeNeedPropCount() const {
    constexpr int kOutOfReach = 99'999'999;
    const auto* next = isHighestLevel() ? nullptr : PetTables::shared().findPetPassiveSkillWithSkillSID(nextSkillSid);
    return next ? next->needSkillPointNum : kOutOfReach;
}

// The skill's level serves as its quality, so levels outside 1 to 6 get the name of quality 1.
const std::string& PetSkillPassive::getSkillQuality() const {
    return colorToString(level);
}

Color PetSkillPassive::getSkillQualityColor() const {
    return Utils::goodsLevelToColor(level);
}

// There is a count for each bit of skillLimitType, the lowest first.
int PetSkillInitiative::getUseLimitCountByType(PetIniSkillUseLimitType type) const {
    // The limits below the wanted bit tell how many counts come before its own. With
    // skillLimitType 5 (bits 1 and 4) and the counts "3;10", type 4 has one lower bit set, so its
    // place is 1 and the result is 10. Type 2 is not set and gives -1, as does a list that is too
    // short. The type must be a single bit.
    const auto bit = static_cast<unsigned>(type), limits = static_cast<unsigned>(skillLimitType);
    const auto place = static_cast<std::size_t>(std::popcount(limits & (bit - 1)));
    return (limits & bit) != 0 && place < skillLimitCounts.size() ? skillLimitCounts[place] : -1;
}

// Each member loads its table as it is initialised, so making a Tables object reads all the files
// at once.
struct PetTables::Tables {
    StringMap<Growth> growth = loadGrowth();
    Table<PetSkillPassive> passiveSkills = loadTable("PetSkill.bin", kPassiveSkillColumns, kPetSkillColumns);
    Table<PetSkillInitiative> activeSkills = loadTable("PetUseSkill.bin", kActiveSkillColumns, kPetSkillColumns);
    std::vector<PetEggData> eggs = loadEggs();
};

PetTables::PetTables() : mTables(std::make_unique<Tables>()) {}

// Defined here because Tables is complete only in this place, and the owning pointer needs the
// complete type to delete it.
PetTables::~PetTables() = default;

// An unknown table, stage or level gives null. Pet::addExp relies on this to notice that there is
// no further level.
const PetData* PetTables::findPetData(std::string_view table, int stage, int level) const {
    const auto growth = mTables->growth.find(table);
    if (growth == mTables->growth.end()) return nullptr;
    const auto row = growth->second.find({stage, level});
    return row == growth->second.end() ? nullptr : &row->second;
}

const PetSkillPassive* PetTables::findPetPassiveSkillWithSkillSID(int sid) const {
    return mTables->passiveSkills.find(sid);
}

const PetSkillInitiative* PetTables::findPetInitiativeSkillWithSkillSid(int sid) const {
    return mTables->activeSkills.find(sid);
}

const std::vector<PetEggData>& PetTables::eggs() const {
    return mTables->eggs;
}

}  // namespace game
