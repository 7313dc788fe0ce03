#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Geometry.h"
#include "items/awards/AwardTable.h"

namespace game {

enum class QuestType { main, branch, daily, vip, activity, expedition, practice };

// In capitals or not; what names no type is a main task.
QuestType String2QuestType(std::string_view name);

// Something that a task asks for. Only the server counts.
struct TaskTarget {
    int sid = 0;
    std::string name, description;
    int needValue = 0;  // 0: there is nothing to count

    int currentValue = 0;
    bool isReached = false;
};

// A row of the task table, and what the server has said of it.
struct Task {
    Color nameColor() const;
    bool isRefreshable() const { return questSecondType == 1; }

    int sid = 0;
    std::string name, description;
    int color = 0;  // of its name; also the stars of a daily task that can be refreshed
    QuestType questType = QuestType::main;
    int questSecondType = 0;  // 1: a daily task that can be refreshed; practice tasks are grouped by it
    int awardMoney = 0, awardExp = 0, awardGifts = 0, awardMedal = 0;
    bool isShowEnter = false;  // it offers a button of the guide,
    int nextEnterScene = 0;    // which leads there
    int needPv = 0;            // the stamina that claiming it takes
    bool vipQuicklyFinish = false;
    int repeatTimes = 0;  // of an expedition, a day
    int attributeAward = 0, titleAward = 0;
    std::vector<AwardProp> mustAwards, optionalAwards;

    std::vector<TaskTarget> targets;
    bool isCompleted = false, isNew = false;
    int expeditionDoneTimes = 0, expeditionCoolSeconds = 0;
    int expeditionCost = 0;  // in diamonds
};

// They take their awards from the award table.
Table<Task> loadQuests();
// Of all kinds, by their sids.
std::unordered_map<int, TaskTarget> loadQuestTargetConfig();

}  // namespace game
