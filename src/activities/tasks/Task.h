#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Geometry.h"
#include "items/awards/AwardTable.h"

namespace game {

enum class QuestType { main, branch, daily, vip, activity, expedition, practice };

// The type of this name, in capitals or not. An unknown name gives a main task.
QuestType String2QuestType(std::string_view name);

// Something that a task asks the player to do. The server counts his progress.
struct TaskTarget {
    int sid = 0;
    std::string name, description;
    int needValue = 0;  // 0: there is nothing to count

    int currentValue = 0;
    bool isReached = false;
};

// A task: its row of the task table, then what the server has told of it.
struct Task {
    Color nameColor() const;
    bool isRefreshable() const { return questSecondType == 1; }

    int sid = 0;
    std::string name, description;
    int color = 0;  // of the task's name; also the number of stars of a daily task that can be refreshed
    QuestType questType = QuestType::main;
    int questSecondType = 0;  // 1: a daily task that can be refreshed; practice tasks are grouped by it
    int awardMoney = 0, awardExp = 0, awardGifts = 0, awardMedal = 0;
    bool isShowEnter = false;  // the task window has a button that leads a guided player on
    int nextEnterScene = 0;    // which of these buttons it is
    int needPv = 0;            // the stamina that claiming the awards takes
    bool vipQuicklyFinish = false;
    int repeatTimes = 0;  // how often a day an expedition can be claimed
    int attributeAward = 0, titleAward = 0;
    std::vector<AwardProp> mustAwards, optionalAwards;

    std::vector<TaskTarget> targets;
    bool isCompleted = false, isNew = false;
    int expeditionDoneTimes = 0, expeditionCoolSeconds = 0;
    int expeditionCost = 0;  // in diamonds
};

// The task table, with each task's awards from the award table.
Table<Task> loadQuests();
// The targets of all kinds of tasks, by their sids.
std::unordered_map<int, TaskTarget> loadQuestTargetConfig();

}  // namespace game
