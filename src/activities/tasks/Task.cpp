/*
 * Builds the fixed part of the task data from the tables. loadQuests makes a Task from each row by
 * way of kQuestColumns, where String2QuestType converts the type column, and loadQuestTargetConfig
 * merges the rows of all target tables into one map by sid. Fields that have no column here, such
 * as a target's currentValue or a task's list of targets, keep their defaults until the server's
 * replies fill them in.
 */
#include "activities/tasks/Task.h"

#include "core/Texts.h"

namespace game {

namespace {

// In the order of QuestType.
constexpr std::string_view kQuestTypeNames[] = {"MAIN", "BRANCH", "DAILY", "VIP", "ACTIVITY", "EXPEDITION", "PRACTICE"};

// When two tables have a target of the same sid, the later table counts.
constexpr const char* kTargetTables[] = {
    "AddCardQuestTarget.bin",          "AssemblyQuestTarget.bin",      "ChargeQuestTarget.bin",
    "CollectQuestTarget.bin",          "CompleteFightQuestTarget.bin", "CompleteNumQuestTarget.bin",
    "CompleteQuestQuestTarget.bin",    "ConsumeQuestTarget.bin",       "EnterSceneQuestTarget.bin",
    "EquipmentLevelUpQuestTarget.bin", "GroupQuestTarget.bin",         "HandselQuestTarget.bin",
    "KillSpriteQuestTarget.bin",       "PurchasepropQuestTarget.bin",  "QuestTarget.bin",
    "RefiningQuestTarget.bin",         "StrongthenQuestTarget.bin",    "UseFightCardQuestTarget.bin",
    "UsePropQuestTarget.bin",          "UseSkillQuestTarget.bin",      "WearChangeQuestTarget.bin"};

const Column<TaskTarget> kTargetColumns[] = {{"sid", &TaskTarget::sid},
                                             {"name", &TaskTarget::name, text},
                                             {"description", &TaskTarget::description, text},
                                             {"needValue", &TaskTarget::needValue}};

// The member pointers tie each column to its field, so a field added to Task stays at its default
// until it gets an entry here.
const Column<Task> kQuestColumns[] = {{"sid", &Task::sid},
                                      {"name", &Task::name, text},
                                      {"description", &Task::description, text},
                                      {"color", &Task::color},
                                      {"questType", &Task::questType, String2QuestType},
                                      {"questSecondType", &Task::questSecondType},
                                      {"awardMoney", &Task::awardMoney},
                                      {"awardExp", &Task::awardExp},
                                      {"awardGifts", &Task::awardGifts},
                                      {"awardMedal", &Task::awardMedal},
                                      {"isShowEnter", &Task::isShowEnter},
                                      {"NextEnterScene", &Task::nextEnterScene},
                                      {"needPv", &Task::needPv},
                                      {"vipQuicklyFinish", &Task::vipQuicklyFinish},
                                      {"repeatTimes", &Task::repeatTimes},
                                      {"attributeAward", &Task::attributeAward},
                                      {"titleAward", &Task::titleAward},
                                      awardColumns("mustAwardId", &Task::mustAwards),
                                      awardColumns("optionalAwardId", &Task::optionalAwards)};

}  // namespace

QuestType String2QuestType(std::string_view name) {
    // The name is put in capitals before the search, so "daily" and "DAILY" both match the third
    // entry. Its distance from the start of the array, 2, is then cast to QuestType::daily.
    const auto found = std::ranges::find(kQuestTypeNames, _my_strupr(std::string(name)));
    return found == std::end(kQuestTypeNames) ? QuestType::main : static_cast<QuestType>(found - kQuestTypeNames);
}

Color Task::nameColor() const {
    // The first entry belongs to color 2, hence the subtraction: color 3 gives index 1, which is
    // {95, 151, 237}. The range check keeps the index within 0 to 3; a color such as 1 or 6 gives
    // white.
    constexpr Color kFromTwo[] = {{0, 255, 0}, {95, 151, 237}, {255, 0, 255}, {255, 127, 0}};
    return color >= 2 && color <= 5 ? kFromTwo[color - 2] : kWhite;
}

Table<Task> loadQuests() {
    return loadTable("Quest.bin", kQuestColumns);
}

std::unordered_map<int, TaskTarget> loadQuestTargetConfig() {
    std::unordered_map<int, TaskTarget> targets;
    for (const char* file : kTargetTables) {
        // Assigning through operator[] adds a new sid and overwrites a known one, which is what
        // lets the later table win.
        for (TaskTarget& target : loadRows(file, kTargetColumns)) targets[target.sid] = std::move(target);
    }
    return targets;
}

}  // namespace game
