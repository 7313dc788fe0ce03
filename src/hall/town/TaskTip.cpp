/*
 * Keeps a button in step with the first task that the player has, and opens the task window on a
 * tap. The constructor creates the label and the mark before it observes TaskManage and fills
 * them, because updateTaskGuideTip writes through both pointers.
 */
#include "hall/town/TaskTip.h"

#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"

namespace game {

bool TaskTip::isOffered() {
    // An empty value turns the tip off instead of counting as a level. With a value of "20", level
    // 20 is enough and 19 is not.
    const std::string& level = ServerSwitches::getValueByKey("task_guide_lv");
    return !level.empty() && ownPlayer().level >= toInt(level);
}

TaskTip::TaskTip() : CCButtonEx(makeFrom<Sprite>("UI/Task", "btn_cur_task_tip.png"), -1, {}, true) {
    addTarget(ButtonEvent::touchUpInside, slot<&TaskTip::taskClick>(this));
    setAnchor({0, 0});
    setPosition({Stage::size().width - size().width - 4, 470});
    add(make<Label>(text("TXT_TREA_1_CURRENT"), TextStyle{.size = 18}), {.at = {64, 60}, .anchor = {0.5f, 0}});
    mName = &add(make<Label>("", TextStyle{.size = 16, .box = {120, 0}}), {.at = {75, 41}});
    mCompleteMark = &add(makeFrom<Sprite>("UI/Task", "task_complete.png"), {.at = {10, 55}});
    observe<&TaskTip::updateTaskGuideTip>(TaskManage::kQueue);
    updateTaskGuideTip();
}

// Walks the lists in the numeric order of QuestType and stops at the first one with a task: if
// list 0 is empty and list 1 has two tasks, the front one of list 1 is shown. Without a task the
// button is hidden and takes no touches, and its old text stays unseen.
void TaskTip::updateTaskGuideTip() {
    const Task* first = nullptr;
    for (std::size_t type = 0; !first && type < TaskManage::kLists; ++type) {
        const auto& tasks = TaskManage::shared().getTaskArrayByType(static_cast<QuestType>(type));
        if (!tasks.empty()) first = &tasks.front();
    }
    setVisible(first != nullptr);
    setTouchEnable(first != nullptr);
    if (!first) return;
    mName->setText(first->name);
    mCompleteMark->setVisible(first->isCompleted);
}

void TaskTip::taskClick() {
    const auto window = make<TaskView>();
    window->selectTaskByGameHall();
    window->show();
}

}  // namespace game
