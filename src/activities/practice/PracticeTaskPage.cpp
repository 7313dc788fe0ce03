/*
 * Shows one group of practice tasks as a table whose rows hold the name, progress, rewards and a
 * claim button. The page works on its own copy of the tasks, taken in tasksChanged, while the
 * state of a claim is asked from TaskManage each time a row is drawn. The end of a request
 * therefore needs just a reload, and changed tasks need a new copy.
 */
#include "activities/practice/PracticeTaskPage.h"

#include <fmt/format.h>

#include "activities/practice/AttributeAward.h"
#include "activities/tasks/TaskManage.h"
#include "actors/looks/Decorations.h"
#include "actors/tables/PracticeTitleManage.h"
#include "core/Colors.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace game {

PracticeTaskPage::PracticeTaskPage(int secondType) : mSecondType(secondType) {
    add(make<Sprite>("txt_practiceitem_title.png"), {.at = {448, 380}});
    add(make<Sprite>("img_practiceitemscrollbg.png"), {.at = {448, 178}});
    mTable = &add(make<TableView>(Size{878, 340}, 50, slot<&PracticeTaskPage::fillRow>(this)), {.at = {9, 8}});
    // Needs mTable, so it comes after the table has been added.
    tasksChanged();
    observe<&PracticeTaskPage::showClaims>(PendingRequest::kEnded);
}

void PracticeTaskPage::showClaims() {
    mTable->reload();
}

void PracticeTaskPage::tasksChanged() {
    mTasks = TaskManage::shared().filterPracticeWithSubType(mSecondType);
    std::ranges::reverse(mTasks);
    mTable->reload(mTasks.size());
}

void PracticeTaskPage::fillRow(TableCell& cell) {
    const ResPath images = practiceImages();
    const Task& task = mTasks[static_cast<std::size_t>(cell.row())];
    const auto write = [&cell](std::string_view words, float x, float size, Size box, Color color = kPopupTextColor) {
        const TextStyle style{.size = size, .color = color, .box = box, .vertical = AlignVertical::centre};
        cell.add(make<Label>(words, style), {.at = {x, 25}});
    };
    // Counted from the bottom, so the last row, where the difference is 1, has no separator
    // picture: of 5 rows, rows 1 and 3 get one.
    if ((mTasks.size() - cell.row()) % 2 == 0)
        cell.add(make<Sprite>("img_practiceitemseparator.png"), {.at = {439, 25}});
    write(task.name, 62, 15, {120, 70});
    write(task.description, 195, 15, {140, 40});
    if (!task.targets.empty())
        write(fmt::format("{}/{}", task.targets[0].currentValue, task.targets[0].needValue), 325, 20, {200, 40});
    const auto* award = AttributeAwardConfigManage::shared().getAwardBySid(task.attributeAward);
    if (award && task.attributeAward > 0) write(award->getAwardDescription(), 480, 12, {200, 46}, {255, 215, 74});
    if (const auto* title = PracticeTitleManage::shared().getPracticeTitleBySid(task.titleAward))
        cell.add(makePracticeBadge(*title, 0.7f), {.at = {680, 25}});
    addFinishButton(cell, task);
}

void PracticeTaskPage::addFinishButton(TableCell& cell, const Task& task) {
    // Captures the sid and not the task, since the next tasksChanged replaces mTasks while the
    // button may still exist.
    const auto isClaimed = [sid = task.sid] { return TaskManage::shared().requestAbout(sid).isAwaited(); };
    const auto claim = slot(this, [isClaimed, sid = task.sid](MenuItem& button) {
        constexpr int kPracticeAward = 126;
        TaskManage::shared().sendGetAward(sid, kPracticeAward);
        // Asks again after sending, so the button is disabled only if an answer is now awaited.
        button.setEnabled(!isClaimed());
    });
    cell.add(make<Menu>())
        .addItem({"img_practicecompleted.png", {}, "img_practicenotcomplete.png"}, {.at = {828, 25}}, claim)
        .setEnabled(task.isCompleted && !isClaimed());
}

}  // namespace game
