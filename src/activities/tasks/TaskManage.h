#pragma once

#include <array>
#include <map>
#include <optional>

#include "activities/tasks/Task.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The player's tasks. Views hear of each reply by kQueue. References and pointers to listed tasks stay valid until the
// next kTaskList arrives.
class TaskManage : public Keeper<TaskManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "taskRecvBuffer";
    // Posted when the server lets the player into a fight of the first lessons.
    static constexpr const char* kGuideFight = "NewPlayerTaskNotify";
    static constexpr const char* kPracticeTasksChanged = "NOTIFY_PRACTICE_DATA_UPDATED";
    // The replies that others look for in lastCommand().
    static constexpr int kTaskList = 7501, kTaskChanged = 7502, kRefreshCount = 7511, kExpeditionTerms = 7513;

    // How many lists of tasks there are: one for each QuestType but practice.
    static constexpr std::size_t kLists = 6;

    TaskManage();

    // ---- requests

    // The request that claims, completes or refreshes this task: one at a time for each task.
    PendingRequest& requestAbout(int task);

    // Claims the task's awards. `award` is the optional one that the player has chosen, or 0.
    void sendGetAward(int task, int award);
    void sendGetTaskList();
    void sendEnterGuideFight(int task);
    void sendReadTask(int task);
    void sendQuickComplete(int task);
    void sendfreshPayTask(int task);
    void sendGetPayTaskCount();
    void sendGetExpeditionTask(int task);

    // ---- the tasks

    // The tasks of a type, in the server's order. There is no list of practice tasks: that type gives the main tasks.
    std::vector<Task>& getTaskArrayByType(QuestType type);
    // Null when no list has the task. Practice tasks are in none.
    Task* getTaskById(int sid);
    // The row of the task table, or null.
    const Task* getQuestById(int sid) const { return mQuests.find(sid); }

    // The practice tasks whose questSecondType is this one, the uncompleted ones first.
    std::vector<Task> filterPracticeWithSubType(int secondType) const;
    std::vector<Task> filterUncompletedPractice() const;

    // Counts new and completed tasks again and posts kMenuMarksChanged. Call it after changing a task's isNew.
    void refreshTask();

    bool hasNewTask() const { return newTaskCount > 0; }

    bool hasCompletedTask = false, hasCompletedPractice = false;
    bool hasMallNews = false;  // marks the menu's mall item until it is tapped; no reply sets it so far
    int newTaskCount = 0;      // completed tasks don't count as new
    int payTaskCount = 0;

    // ---- kept here for the task window

    std::array<bool, kLists> sectionUnfolded{};
    bool openAtExpedition = false;
    int answeredExpedition = 0;  // the task of the latest kExpeditionTerms; 0 when that reply was of no use

  private:
    void getTaskList(PackageUnit& in);
    void updateTaskList(PackageUnit& in);
    void readGuideFight();
    void getPayTaskCount(PackageUnit& in) { payTaskCount = in.readSignedShort(); }
    void getExpeditionTask(PackageUnit& in);

    // None when the task table has no such task.
    std::optional<Task> readTaskFromUnit(PackageUnit& in) const;
    void hintAtNewTask();

    const std::unordered_map<int, TaskTarget> mTargets = loadQuestTargetConfig();
    const Table<Task> mQuests = loadQuests();
    std::array<std::vector<Task>, kLists> mLists;
    std::vector<Task> mPracticeTasks;
    std::map<int, Ref<PendingRequest>> mRequests;  // by the sids of the tasks
    bool mNewTaskHintShown = false;
};

}  // namespace game
