#pragma once

#include <array>
#include <map>
#include <optional>

#include "activities/tasks/Task.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The player's tasks. Views hear of each reply by kQueue. The tasks that it hands out stay
// valid until the next whole list arrives.
class TaskManage : public Keeper<TaskManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "taskRecvBuffer";
    // A fight of the first lessons begins.
    static constexpr const char* kGuideFight = "NewPlayerTaskNotify";
    static constexpr const char* kPracticeTasksChanged = "NOTIFY_PRACTICE_DATA_UPDATED";
    // The replies that others look for in lastCommand().
    static constexpr int kTaskList = 7501, kTaskChanged = 7502, kRefreshCount = 7511, kExpeditionTerms = 7513;

    // One for each type but practice.
    static constexpr std::size_t kLists = 6;

    TaskManage();

    // ---- requests

    // What claims, finishes or changes a task is sent one at a time, but each task has its own.
    PendingRequest& requestAbout(int task);

    // With the optional award that the player has chosen, or 0.
    void sendGetAward(int task, int award);
    void sendGetTaskList();
    void sendEnterGuideFight(int task);
    void sendReadTask(int task);
    void sendQuickComplete(int task);
    void sendfreshPayTask(int task);
    void sendGetPayTaskCount();
    void sendGetExpeditionTask(int task);

    // ---- the tasks

    // In the server's order. Practice tasks have no list: that type gives the main tasks.
    std::vector<Task>& getTaskArrayByType(QuestType type);
    // Null when it is in none of these lists.
    Task* getTaskById(int sid);
    // The table's row, or null.
    const Task* getQuestById(int sid) const { return mQuests.find(sid); }

    // The uncompleted ones first.
    std::vector<Task> filterPracticeWithSubType(int secondType) const;
    std::vector<Task> filterUncompletedPractice() const;

    // Sets the marks anew, and posts kMenuMarksChanged: for whoever has changed a task's isNew.
    void refreshTask();

    bool hasNewTask() const { return newTaskCount > 0; }

    bool hasCompletedTask = false, hasCompletedPractice = false;
    bool hasMallNews = false;  // until the player taps the mall's item; this server announces none
    int newTaskCount = 0;      // without those that are completed
    int payTaskCount = 0;

    // ---- kept here for the task window

    std::array<bool, kLists> sectionUnfolded{};
    bool openAtExpedition = false;
    int answeredExpedition = 0;  // the task whose wait and price were told last; 0 when that answer was of no use

  private:
    void getTaskList(PackageUnit& in);
    void updateTaskList(PackageUnit& in);
    void readGuideFight();
    void getPayTaskCount(PackageUnit& in) { payTaskCount = in.readSignedShort(); }
    void getExpeditionTask(PackageUnit& in);

    // None when the table lacks it.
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
