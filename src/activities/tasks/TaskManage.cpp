/*
 * Keeps the player's tasks in step with the server. Each reply's task is built by
 * readTaskFromUnit, which copies the table row and adds the progress told by the server;
 * getTaskList then replaces all lists, while updateTaskList replaces one task in place. Both end
 * in refreshTask, which counts anew and tells the menu. Requests that claim, complete or refresh a
 * task go through requestAbout, so that they can be matched with their replies; the others are
 * sent without waiting. Practice tasks live in a list of their own.
 */
#include "activities/tasks/TaskManage.h"

#include <iterator>

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Lookup.h"
#include "session/ButtonConfig.h"
#include "session/Windows.h"
#include "session/guide/GuideManage.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kTaskModule = 7500;
constexpr int kFirstLevelWithHint = 4;

Task* findTask(std::vector<Task>& tasks, int sid) {
    return findBy(tasks, &Task::sid, sid);
}

TaskTarget readTargetProgress(PackageUnit& in) {
    // A braced list is evaluated from left to right, so the order of these fields is the order of
    // the reads and must match the message.
    return {.sid = in.readShort(), .currentValue = in.readInt(), .isReached = in.readByte() != 0};
}

// The guide's last task leads to the level gift, behind the hall's icon "consume". At the last guided level the guide
// ends when that task is done, or when the icon can't be opened.
void endGuideUnlessGiftWaits(bool isGiftPending) {
    auto& guide = GuideManage::shared();
    if (!guide.isGUide()) return;
    const ButtonConfig* button = ButtonConfigManager::shared().buttonConfigWithButtonName(IconName::kRecharge);
    // A pending gift keeps the guide going, unless the icon is known and can't be opened. When no
    // such button is found, the guide goes on as well.
    if (!isGiftPending || (button && !button->isCanOpen())) guide.setFinishGuideLayer();
}

}  // namespace

TaskManage::TaskManage() : Keeper(kQueue, Polling{.takesAll = true}) {
    on<&TaskManage::getTaskList>(kTaskList);
    on<&TaskManage::updateTaskList>(kTaskChanged);
    on<&TaskManage::readGuideFight>(7506);
    on<&TaskManage::getPayTaskCount>(kRefreshCount);
    on<&TaskManage::getExpeditionTask>(kExpeditionTerms);
}

// The server answers with all tasks (kTaskList) or with this one alone (kTaskChanged, see updateTaskList).
PendingRequest& TaskManage::requestAbout(int task) {
    auto& request = mRequests[task];
    // The request is made on first use and then kept, so later calls for the same sid get the same
    // object and can ask whether it is still pending. If no reply comes, the whole list is
    // requested to learn what became of the task.
    if (!request) {
        request = make<PendingRequest>(kTaskList);
        request->onSilence(slot<&TaskManage::sendGetTaskList>(this));
    }
    return *request;
}

void TaskManage::sendGetAward(int task, int award) {
    requestAbout(task).send(SendablePack(kTaskModule, 7503).writeInt(task).writeShort(award));
}

void TaskManage::sendGetTaskList() {
    SendablePack(kTaskModule, 7504).send();
}

void TaskManage::sendEnterGuideFight(int task) {
    SendablePack(kTaskModule, 7505).writeInt(task).send();
}

void TaskManage::sendReadTask(int task) {
    SendablePack(kTaskModule, 7507).writeInt(task).send();
}

void TaskManage::sendQuickComplete(int task) {
    requestAbout(task).send(SendablePack(kTaskModule, 7508).writeInt(task));
}

void TaskManage::sendfreshPayTask(int task) {
    requestAbout(task).send(SendablePack(kTaskModule, 7509).writeInt(task));
}

void TaskManage::sendGetPayTaskCount() {
    SendablePack(kTaskModule, 7510).send();
}

void TaskManage::sendGetExpeditionTask(int task) {
    SendablePack(kTaskModule, 7512).writeInt(task).send();
}

std::vector<Task>& TaskManage::getTaskArrayByType(QuestType type) {
    // QuestType::practice is 6, just past the last list, and so falls back to list 0.
    const auto list = static_cast<std::size_t>(type);
    return mLists[list < kLists ? list : 0];
}

Task* TaskManage::getTaskById(int sid) {
    for (auto& list : mLists) {
        if (Task* task = findTask(list, sid)) return task;
    }
    gameLog.error("[TaskManage]: Find task (sid = {}) failed.", sid);
    return nullptr;
}

std::vector<Task> TaskManage::filterPracticeWithSubType(int secondType) const {
    std::vector<Task> tasks;
    // Two passes over the list, first for uncompleted and then for completed tasks, keep the
    // server's order within each group.
    for (const bool completed : {false, true}) {
        for (const Task& task : mPracticeTasks) {
            if (task.questSecondType == secondType && task.isCompleted == completed) tasks.push_back(task);
        }
    }
    return tasks;
}

std::vector<Task> TaskManage::filterUncompletedPractice() const {
    std::vector<Task> tasks;
    std::ranges::remove_copy(mPracticeTasks, std::back_inserter(tasks), true, &Task::isCompleted);
    return tasks;
}

void TaskManage::refreshTask() {
    // Both values start over, since the loops below only add to them. Practice tasks are not in
    // mLists and have a flag of their own.
    hasCompletedTask = false;
    newTaskCount = 0;
    for (const auto& list : mLists) {
        for (const Task& task : list) {
            hasCompletedTask |= task.isCompleted;
            newTaskCount += task.isNew && !task.isCompleted;
        }
    }
    hasCompletedPractice = std::ranges::any_of(mPracticeTasks, &Task::isCompleted);
    // The counts must be final before this test and before the post, because observers read them.
    if (hasNewTask()) hintAtNewTask();
    post(kMenuMarksChanged);
}

void TaskManage::hintAtNewTask() {
    const bool isInHall = SceneSwitchSetManage::shared().currentScene() == kHallScene;
    // The flag is set only once the hint is really shown. A new task that arrives at level 3 or
    // outside the hall leaves it unset, so a later refresh can still give the hint.
    if (mNewTaskHintShown || !isInHall || ownPlayer().level < kFirstLevelWithHint) return;
    mNewTaskHintShown = true;
    PopHintBaseView::showMessage(text("TXT_TASK_XINRW"), 0.5f);
}

std::optional<Task> TaskManage::readTaskFromUnit(PackageUnit& in) const {
    const int sid = in.readInt();
    const bool isCompleted = in.readByte() != 0;
    const bool isNew = in.readByte() != 0;
    // Everything that belongs to the task is read before the table is searched. Returning earlier
    // for an unknown sid would leave the reader in the middle of this task, and the next one in
    // the list would be read from the wrong place.
    const auto progress = readList(in, in.readByte(), readTargetProgress);
    const Task* row = getQuestById(sid);
    if (!row) {
        gameLog.debug("Error: Get Task (sid = {}) failed.", sid);
        return std::nullopt;
    }
    Task task = *row;
    task.isCompleted = isCompleted;
    task.isNew = isNew;
    for (const TaskTarget& told : progress) {
        const auto known = mTargets.find(told.sid);
        if (known == mTargets.end()) {
            gameLog.debug("Error: Get TaskTarget (sid = {}) failed.", told.sid);
            continue;
        }
        // The target's name and needed value come from the table, its progress from the server. A
        // target that the table lacks is left out, and the task is kept.
        TaskTarget& target = task.targets.emplace_back(known->second);
        target.currentValue = told.currentValue;
        target.isReached = told.isReached;
    }
    return task;
}

void TaskManage::getTaskList(PackageUnit& in) {
    // The list replaces everything known so far, so from here on earlier pointers to listed tasks
    // are invalid.
    mLists = {};
    mPracticeTasks.clear();
    const int giftTask = Utils::getGuideTaskID(GuideManage::kGiftTask);
    bool isGiftPending = false;
    for (auto& task : readList(in, in.readShort(), [this](PackageUnit& unit) { return readTaskFromUnit(unit); })) {
        if (!task) continue;
        // One uncompleted gift task in the list is enough. A list without it, or with it
        // completed, leaves this false and ends a running guide below.
        isGiftPending |= task->sid == giftTask && !task->isCompleted;
        if (task->questType != QuestType::practice) {
            // A practice task that comes twice replaces its earlier entry and keeps that entry's
            // place. The other lists take tasks as they come.
            getTaskArrayByType(task->questType).push_back(std::move(*task));
        } else if (Task* earlier = findTask(mPracticeTasks, task->sid)) {
            *earlier = std::move(*task);
        } else {
            mPracticeTasks.push_back(std::move(*task));
        }
    }
    if (!mPracticeTasks.empty()) post(kPracticeTasksChanged);
    endGuideUnlessGiftWaits(isGiftPending);
    refreshTask();
}

void TaskManage::updateTaskList(PackageUnit& in) {
    auto task = readTaskFromUnit(in);
    // The request ends as soon as the task is known, even if it is in no list and nothing else
    // changes.
    if (task) requestAbout(task->sid).answer();
    // The task is looked up in the list of its type and overwritten there, so its position and
    // pointers to it stay valid. Practice tasks are not found this way and are left as they were.
    Task* listed = task && !in.isCut() ? findTask(getTaskArrayByType(task->questType), task->sid) : nullptr;
    if (!listed) return;
    *listed = std::move(*task);
    refreshTask();
}

void TaskManage::readGuideFight() {
    post(kGuideFight, this);
}

void TaskManage::getExpeditionTask(PackageUnit& in) {
    Task* task = findTask(getTaskArrayByType(QuestType::expedition), in.readInt());
    // Cleared first and set again only after the complete reply has been read, so the task window
    // ignores the terms of an unknown task or a cut reply.
    answeredExpedition = 0;
    if (!task) return;
    task->expeditionDoneTimes = in.readSignedShort();
    task->expeditionCoolSeconds = in.readInt();
    task->expeditionCost = in.readInt();
    if (!in.isCut()) answeredExpedition = task->sid;
}

}  // namespace game
