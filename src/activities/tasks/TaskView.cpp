/*
 * Shows the task list on the left and the selected task with its buttons on the right. The
 * selection is kept as an index path and looked up in TaskManage each time, since a reply can
 * replace the lists. Replies arrive in taskResponds, which renews the list or the selection; both
 * lead through showSelection to updateTaskInfo, which sets up panel and buttons. For an expedition
 * the main button stays off until the server has told its terms and the countdown is over. Presses
 * either claim, perhaps after a question about the price, or begin a sequence of the guide.
 */
#include "activities/tasks/TaskView.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "activities/tasks/TaskInfoPanel.h"
#include "activities/tasks/TaskManage.h"
#include "actors/players/PlayerManage.h"
#include "bag/windows/PackAndRoleView.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/system/Sound.h"
#include "session/guide/GuideManage.h"
#include "smithy/forge/SmithyController.h"
#include "ui/Layout.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/popups/PopViewManager.h"

namespace game {

namespace {

// How the pictures of the sections' headers are named, in the order of QuestType.
constexpr const char* kTaskSections[] = {"main", "extension", "daily", "vip", "activity", "expeditionary_call"};
// A section's number is the value of its QuestType. The picture names, TaskManage's lists and the
// cast in tasksOf all rely on this one order.
constexpr int kSectionCount = TaskManage::kLists;
constexpr int kDailySection = static_cast<int>(QuestType::daily);
constexpr int kExpeditionSection = static_cast<int>(QuestType::expedition);

constexpr Point kSideButton{840, 49};

struct GuideButton {
    const char *key, *picture;
    // Either the hall is told to lead the player on to this place, or `act` is called with the sid of the task.
    const char* hallStep = nullptr;
    void (*act)(int) = nullptr;
};

// The place of a button is the number of the guide's sequence that it begins. The first one claims instead.
constexpr GuideButton kGuideButtons[] = {
    {nullptr, "btn_receiveaward_nor.png"},
    {"keyGuildFightLv2", "btn_beginfight_nor.png", nullptr,
     [](int task) { TaskManage::shared().sendEnterGuideFight(task); }},
    {"keyGuildDressCloth", "btn_enter_package_nor.png", nullptr, [](int) { PackAndRoleView::open(); }},
    {GuideManage::kStageTask, "btn_enter_pve_nor.png", GuideManage::kToStages},
    {"keyGuildStoneRefine", "btn_enterSmithy_nor.png", GuideManage::kToSmithy},
    {"keyGuildStoneStrength", "btn_enterSmithy_nor.png", nullptr,
     [](int) { SmithyController::open(SmithyPage::refining); }},
    {"keyInstallSoulStone", "btn_enterSmithy_nor.png", nullptr,
     [](int) { SmithyController::open(SmithyPage::strengthen); }},
    {"keyGuildFightLv4", "btn_beginfight_nor.png", GuideManage::kToArena},
    {"keyGuideAddFriends", "btn_enter_add_friend_nor.png", GuideManage::kToArena},
    {GuideManage::kGiftTask, "btn_enter_open_gift_nor.png", GuideManage::kToGifts},
};

// Gives 0, the claim button, for a completed task, for one without an entrance, and when no entry
// fits. The search starts at 1 because the first entry has no key.
int guideButtonOf(const Task& task) {
    if (task.isCompleted || !task.isShowEnter) return 0;
    for (int index = 1; index < std::ssize(kGuideButtons); ++index) {
        if (Utils::getGuideTaskEnterScene(kGuideButtons[index].key) == task.nextEnterScene) return index;
    }
    return 0;
}

void beginGuideSequence(int sequence, int task) {
    const GuideButton& button = kGuideButtons[sequence];
    // Open windows would cover what the guide's steps point at, and the houses that they lead to are in the hall.
    PopViewManager::shared().dismissAllPopView();
    const bool isInHall = SceneSwitchSetManage::shared().currentScene() == kHallScene;
    // Steps that the hall carries out, and the second fight, can't begin in another scene, so the
    // guide is set to no sequence there. Other entries with an `act` go on in any scene.
    if (!isInHall && (button.hallStep || sequence == GuideManage::kSecondFight)) {
        return GuideManage::shared().setTaskStatus(GuideManage::kNoSequence);
    }
    GuideManage::shared().setTaskStatus(sequence);
    // The sequence is already set when these run. hallStep is read only if `act` is null, so each
    // entry after the first needs one of the two: a std::string can't be made from a null pointer.
    button.act ? button.act(task) : post(GuideManage::kStateUpdated, box(std::string(button.hallStep)));
}

std::vector<Task>& tasksOf(int section) {
    return TaskManage::shared().getTaskArrayByType(static_cast<QuestType>(section));
}

// With no main or branch tasks but some daily ones this gives {2, 0}. It gives none when all lists
// are empty.
std::optional<IndexPath> firstListedTask() {
    for (int section = 0; section < kSectionCount; ++section) {
        if (!tasksOf(section).empty()) return IndexPath{section, 0};
    }
    return {};
}

}  // namespace

void TaskView::open() {
    // The window doesn't wait for the reply. It opens with what is there and is filled by
    // taskResponds when the list arrives.
    if (tasksOf(0).empty()) TaskManage::shared().sendGetTaskList();
    make<TaskView>()->show();
}

TaskView::TaskView()
    : FramedPopup({.size = {960, 640},
                   .picture = "task_bg.png",
                   .closeButton = "ic_back_big_nor_2.png",
                   .folders = {"UI/Task", "UI/Common"}}),
      mIsGuided(GuideManage::shared().isGUide()) {
    mTable = &content().add(
        make<TableViewAdapter>(Size{226, 560}, TableViewAdapter::Lengths{56, 56}, slot<&TaskView::fillCell>(this)),
        {.at = {34, 20}});
    mTable->onCell(slot<&TaskView::tableCellTouched>(this));
    mTable->onSection(slot<&TaskView::tableSectionTouched>(this));
    mInfo = &content().add(make<TaskInfoPanel>(), {.at = {310, 0}});
    addButtons();
    addExpeditionLabels();
    observe<&TaskView::taskResponds>(TaskManage::kQueue);
    observe<&TaskView::askAfterSilence>(PendingRequest::kEnded);
    // This fills the table, the panel, the buttons and the labels, so all of them must have been
    // made before.
    refreshTaskList();
    TaskManage::shared().sendGetPayTaskCount();
    if (mIsGuided) GuideManage::shared().hasOpenedTaskWindow = true;
}

void TaskView::addButtons() {
    const ResPath pictures = images();
    mMainButton = &addButton({}, {.at = {620, 49}}, slot<&TaskView::pressMainButton>(this));  // the guide points here
    mQuickButton = &addButton("btn_quickcomplete_nor.png", {.at = kSideButton}, slot<&TaskView::quickComplete>(this));
    mRefreshButton = &addButton("btn_task_refresh_nor.png", {.at = kSideButton}, slot<&TaskView::askForRefresh>(this));
    auto& ground = content().add(make<NineSlice>("bg_ellipse_5.png", Size{154, 58}), {.at = {400, 49}});
    mRefreshCount = &ground.add(make<Label>("", TextStyle{.size = 24}), {.at = {77, 29}});
}

void TaskView::addExpeditionLabels() {
    const ResPath pictures = images();
    mCoolingText = &content().add(make<Label>(), {.at = {310, 63}, .anchor = {0, 0.5f}});
    mTimesLeft = &content().add(make<Label>(), {.at = {310, 33}, .anchor = {0, 0.5f}});
    mCost = &content().add(make<Label>(), {.at = {346, 50}, .anchor = {0, 0}});
    mCost->add(make<Sprite>("diamond_small.png"), {.at = {-20, 13}});
}

void TaskView::show() {
    // When the player rises two levels in a row, the guide opens this window twice.
    for (const auto& popup : std::vector(PopViewManager::shared().shownPopups())) {
        // The loop runs over a copy of the list of popups, because dismissing one may change the
        // original.
        if (dynamic_cast<TaskView*>(popup.get())) popup->dismiss();
    }
    FramedPopup::show();
    if (mIsGuided) GuideManage::shared().hideArrow();
    // The constructor has already tried this, but nothing is pointed at before the window is on
    // the stage, so it is repeated here.
    pointGuideAtButton();
}

void TaskView::close() {
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    dismiss();
}

// ---- the list

void TaskView::fillCell(TableCell& cell, IndexPath path) {
    const ResPath pictures = images();
    constexpr Point kMiddle{113, 28};
    if (path.isHeader()) {
        const char* state = mTable->isSectionOpen(path.section) ? "sel" : "nor";
        cell.add(make<Sprite>(fmt::format("btn_{}_{}.png", kTaskSections[path.section], state)), {.at = kMiddle});
        return;
    }
    // The row is used without a check, so the table's row counts must match the lists.
    // showSelection passes new counts after each change of them.
    const Task& task = tasksOf(path.section)[path.row];
    if (path.row % 2 == 1) cell.add(make<ColorLayer>(Color{54, 35, 39}, 255, Size{216, 56}), {.at = {5, 0}});
    if (path == mSelected) cell.add(make<Sprite>("task_sel_bg.png"), {.at = kMiddle});
    auto& name = cell.add(make<Label>(task.name, TextStyle{.size = 24, .color = task.nameColor()}),
                          {.at = {40, 28}, .anchor = {0, 0.5f}});
    shrinkToWidth(name, 178);
    // The two marks share one place, and a task that is both completed and new gets the mark for
    // completed.
    if (task.isCompleted || task.isNew)
        cell.add(make<Sprite>(task.isCompleted ? "task_complete.png" : "task_new.png"), {.at = {22, 28}});
}

void TaskView::tableSectionTouched(int section) {
    // Kept in TaskManage so that it outlives the window. autoUnfold starts from this value the
    // next time.
    TaskManage::shared().sectionUnfolded[section] = mTable->isSectionOpen(section);
}

void TaskView::tableCellTouched(TableCell&, IndexPath path) {
    mSelected = path;
    updateTaskInfo();
    // std::exchange clears the mark and tells whether it was set, so the server hears of a task
    // only at the first tap. The new count must then be made again.
    if (Task* task = selectedTask(); task && std::exchange(task->isNew, false)) {
        TaskManage::shared().sendReadTask(task->sid);
        TaskManage::shared().refreshTask();
    }
    // Drawn last, so that both the moved highlight and the removed mark are seen.
    mTable->reloadData();
}

void TaskView::autoUnfold() {
    auto& tasks = TaskManage::shared();
    for (int section = 0; section < kSectionCount; ++section) {
        // A reference, so what is decided here is also remembered. When the window is to open at
        // the expeditions, all other sections are closed. Otherwise the main section and those
        // with a completed task are opened, the rest keep their state, and the expeditions are
        // left as the player had them.
        bool& isOpen = tasks.sectionUnfolded[section];
        if (tasks.openAtExpedition) {
            isOpen = section == kExpeditionSection;
        } else if (section != kExpeditionSection) {
            isOpen |= section == 0 || std::ranges::any_of(tasksOf(section), &Task::isCompleted);
        }
        mTable->setSectionState(section, isOpen);
    }
}

void TaskView::autoSelect() {
    // The wish is used up by one selection, even if the next lines return early.
    const bool prefersRefreshable = std::exchange(mSelectAfterChange, false);
    mSelected = IndexPath{kExpeditionSection, 0};
    if (TaskManage::shared().openAtExpedition) return;
    for (int section = 0; section < kSectionCount; ++section) {
        const auto& tasks = tasksOf(section);
        // Takes the first completed task of a section. After a paid request, the first refreshable
        // daily task is taken just as well, so that the player sees the task he has paid for or
        // the one in its place.
        const auto found = std::ranges::find_if(tasks, [&](const Task& task) {
            return task.isCompleted || (prefersRefreshable && section == kDailySection && task.isRefreshable());
        });
        // A match in a closed section is passed over, since its row isn't shown. This is why
        // autoUnfold must run first.
        if (found == tasks.end() || !mTable->isSectionOpen(section)) continue;
        mSelected = IndexPath{section, static_cast<int>(found - tasks.begin())};
        return;
    }
    mSelected = firstListedTask();
}

void TaskView::refreshTaskList() {
    autoUnfold();
    autoSelect();
    showSelection();
    // Cleared last, because both steps above read it. The next reply then selects in the usual
    // way.
    TaskManage::shared().openAtExpedition = false;
}

void TaskView::updateQuests() {
    // The selection stays while its place still holds a task. Otherwise a new one is sought.
    selectedTask() ? showSelection() : refreshTaskList();
}

void TaskView::selectTaskByGameHall() {
    mSelected = firstListedTask();
    updateQuests();
}

void TaskView::showSelection() {
    std::vector<std::size_t> rows;
    for (int section = 0; section < kSectionCount; ++section) rows.push_back(tasksOf(section).size());
    // The table must know the new row counts before it is asked to show a row.
    mTable->reloadData(rows);
    if (mSelected) mTable->showCellByIndexPath(*mSelected);
    updateTaskInfo();
}

Task* TaskView::selectedTask() const {
    if (!mSelected) return nullptr;
    auto& tasks = tasksOf(mSelected->section);
    // A list may have become shorter since the selection was made: row 3 of a list that now has
    // three tasks gives null. The pointer should be used at once and not stored.
    return mSelected->row < std::ssize(tasks) ? &tasks[mSelected->row] : nullptr;
}

// ---- the selected task

void TaskView::updateTaskInfo() {
    const Task* task = selectedTask();
    mInfo->showTask(task);
    // Must come before the rest, which may switch the main button off again and which places the
    // refresh button by whether the quick button is visible.
    checkTaskButton(task);

    // The countdown and the price belong to the task shown before. If they stayed, this task could
    // be claimed at the other one's price.
    unschedule<&TaskView::coolingTimer>();
    mClaimPrice = 0;
    for (Label* label : {mCoolingText, mTimesLeft, mCost}) label->setVisible(false);
    if (task && task->questType == QuestType::expedition) {
        // The terms are asked for at each showing, so they are fresh. Until they come, the main
        // button stays off, even for a completed task.
        TaskManage::shared().sendGetExpeditionTask(task->sid);
        mMainButton->setEnabled(false);
    }

    const bool isRefreshable = task && task->isRefreshable();
    mRefreshCount->parent()->setVisible(isRefreshable);
    mRefreshButton->setVisible(isRefreshable);
    // The two side buttons share a place. For the rare task that has both, the refresh button stands higher.
    mRefreshButton->setPosition(kSideButton + Point{0, mQuickButton->isVisible() ? 66.f : 0.f});
    showRefreshCount();
    pointGuideAtButton();
}

void TaskView::checkTaskButton(const Task* task) {
    const ResPath pictures = images();
    mGuideButtonIndex = task ? guideButtonOf(*task) : 0;
    const auto picture = TextureCache::shared().load(kGuideButtons[mGuideButtonIndex].picture);
    mMainButton->setLooks({make<Sprite>(picture, Rect(0, 0, 224, 64)), {}, "btn_receiveaward_dis.png"});
    // Index 0 is the claim button, which needs a completed task. A higher index leads on to
    // somewhere else and works for an uncompleted one.
    mMainButton->setEnabled(task && (task->isCompleted || mGuideButtonIndex > 0));
    mQuickButton->setVisible(task && task->vipQuicklyFinish && !task->isCompleted);
}

void TaskView::showRefreshCount() {
    mRefreshCount->setText(fmt::format("{} / {}", TaskManage::shared().payTaskCount,
                                       toInt(ServerSwitches::getValueByKey("EXPEDITION_QUEST_MAX_COUNT"))));
}

void TaskView::taskResponds() {
    // The queue's notification is the same for all replies, so the last command tells them apart.
    // A full list may choose another task, while a single changed task leaves a valid selection
    // alone.
    switch (TaskManage::shared().lastCommand()) {
        case TaskManage::kTaskList:
            return refreshTaskList();
        case TaskManage::kTaskChanged:
            return updateQuests();
        case TaskManage::kRefreshCount:
            return showRefreshCount();
        case TaskManage::kExpeditionTerms:
            return startCooling();
    }
}

void TaskView::startCooling() {
    const Task* task = selectedTask();
    // The answer about a task that was selected before would make this one look free.
    if (!task || task->sid != TaskManage::shared().answeredExpedition) return;
    // The seconds are widened before the multiplication, since 1000 times an int would overflow
    // from 2,147,484 seconds on. The end is a point in time: 90 seconds from now is the present
    // clock value plus 90,000.
    mCoolEnd = Clock::milliseconds() + 1000 * std::int64_t{task->expeditionCoolSeconds};
    mClaimPrice = task->expeditionCost;
    mTimesLeft->setText(fill(text("TXT_VIP_1TH_DAY"), {{"/s", task->repeatTimes - task->expeditionDoneTimes}}));
    mTimesLeft->setVisible(true);
    schedule<&TaskView::coolingTimer>(1);
    // The first tick comes only after a second, so the labels are filled at once.
    coolingTimer();
}

// The clock tells what is left, since no ticks come while the app is in the background. The half second is added
// because a tick comes a little early or late.
void TaskView::coolingTimer() {
    // With 3 seconds to wait, left is 3500, 2500, 1500 and 500 at successive ticks, which shows 3,
    // 2, 1 and 0. If the second of these comes 100 ms late, left is 2400 and still shows 2;
    // without the half second it would be 1900 and show 1.
    const std::int64_t left = mCoolEnd - Clock::milliseconds() + 500;
    const int seconds = static_cast<int>(std::max<std::int64_t>(0, left) / 1000);
    // The price appears only when the waiting is over. A price of 0 shows the text in the other
    // label instead.
    const bool showsPrice = seconds == 0 && mClaimPrice != 0;
    mCost->setVisible(showsPrice);
    mCost->setText(std::to_string(mClaimPrice));
    mCoolingText->setVisible(!showsPrice);
    if (seconds > 0) {
        mMainButton->setEnabled(false);
        // Minutes aren't split into hours: 125 seconds give 02:05, and 3725 give 62:05.
        mCoolingText->setText(
            fmt::format("{}{:02}:{:02}", text("TXT_VIP_GERENPAIWEIZHAN_SHENGYU"), seconds / 60, seconds % 60));
    } else {
        mCoolingText->setText(text("TXT_VIP_GERENPAIWEIZHAN_MIANFEI"));
    }
    // The player may claim the task one tick after the countdown has reached 0.
    if (left >= 0) return;
    const Task* task = selectedTask();
    // Reached when left has dropped below 0, as with -500 one tick after the 500 that showed 0.
    // The timer has done its work then and stops.
    mMainButton->setEnabled(task && task->isCompleted);
    unschedule<&TaskView::coolingTimer>();
}

// The guide's step lets only taps on the main button through, so it is shown only while that button leads on. While
// another popup lies above this window, the shown step belongs to that popup.
void TaskView::pointGuideAtButton() {
    auto& guide = GuideManage::shared();
    if (!guide.isGUide() || !isOnStage() || PopViewManager::shared().getCurPopView() != this) return;
    GuideHint hint = GuideHint::none;
    if (mMainButton->isEnabled()) {
        // An enabled main button means that a task is selected, so the pointer isn't null here.
        // With optional awards the player must first tap one of them, which the guide's step would
        // block, so no hint is given.
        if (selectedTask()->optionalAwards.empty()) hint = GuideHint::submitTask;
        if (mGuideButtonIndex > 0) hint = GuideHint::startTask;
    }
    // Stores the new hint and compares it with the old one, so the guide is called only when
    // something changes and not at each update.
    if (std::exchange(mGuideHint, hint) == hint) return;
    if (hint == GuideHint::none) return guide.hideArrow();
    hint == GuideHint::startTask ? guide.setStartTaskGuideLayer() : guide.setSubmitTaskGuideLayer();
}

// ---- the buttons

void TaskView::pressMainButton() {
    const Task* task = selectedTask();
    if (!task) return;
    const bool isGuided = GuideManage::shared().isGUide();
    if (mGuideButtonIndex > 0) {
        // Buttons that lead on do nothing once the guide has ended, even if one is still on
        // display.
        if (!isGuided) return;
        dismiss();
        beginGuideSequence(mGuideButtonIndex, task->sid);
    } else if (claim(*task) && isGuided) {
        GuideManage::shared().hideArrow();
        dismiss();
    }
}

// False tells pressMainButton to leave the window open: a request about the task is pending, an
// optional award has still to be chosen, or the player is being asked to pay.
bool TaskView::claim(const Task& task) {
    // The chosen award is captured now. The panel forgets it when another task is shown, which can
    // happen while the question about the price is open.
    const auto send = [award = mInfo->chosenAward()](int sid) { TaskManage::shared().sendGetAward(sid, award); };
    if (TaskManage::shared().requestAbout(task.sid).isPending()) return false;
    if (ownPlayer().stamina < task.needPv) {
        PopHintBaseView::showMessage(text("TXT_TASK_TILIBUZU"));
    } else if (!task.optionalAwards.empty() && mInfo->chosenAward() == 0) {
        PopHintBaseView::showMessage(text("TXT_TASK_CHOOSE_REWARD"));
        return false;
    } else if (mClaimPrice < 1) {
        send(task.sid);
    } else {
        const auto pay = [this, send, agreed = mClaimPrice](int sid) {
            const Task* selected = selectedTask();
            // New terms may have come while the question was open. If the same task is still
            // selected and now costs 20 instead of the agreed 10, it goes through claim again and
            // the player is asked about 20. A price of 0 doesn't count as new, and for any other
            // selection the agreed claim is sent.
            const bool hasNewPrice = selected && selected->sid == sid && mClaimPrice > 0 && mClaimPrice != agreed;
            hasNewPrice ? void(claim(*selected)) : send(sid);
        };
        askToPay(fill(text("TXT_VIP_GERENPAIWEIZHAN_ZUANSHI"), {{"/s", mClaimPrice}}), mClaimPrice, slot(this, pay));
        return false;
    }
    return true;
}

// When a claim was never answered, the player may have paid all the same: the price is asked for again.
void TaskView::askAfterSilence(Object* ended) {
    const Task* task = selectedTask();
    if (!task || task->questType != QuestType::expedition) return;
    const PendingRequest& request = TaskManage::shared().requestAbout(task->sid);
    // The end of every request is heard here, so the one that ended is compared with that of the
    // selected expedition. updateTaskInfo then switches the button off and asks for the terms.
    if (ended == &request && request.wasSilent()) updateTaskInfo();
}

void TaskView::quickComplete() {
    const Player& player = ownPlayer();
    if (player.vipLevel < 1) return PopHintBaseView::showMessage(text("TXT_CHAT_VIPRENWU_WANCHENG"));
    // A player can have a VIP level and still fail this test, so he gets a different message from
    // one who has no level at all.
    if (!player.getIsVip()) return PopHintBaseView::showMessage(text("TXT_FORGE_VIP_GUOQI_TISHI"));
    if (const Task* task = selectedTask()) TaskManage::shared().sendQuickComplete(task->sid);
}

void TaskView::askForRefresh() {
    // Read at each press, so the price in the question is the same one that askToPay compares with
    // the player's diamonds.
    const int price = toInt(ServerSwitches::getValueByKey("PAY_FLUSH_QUEST_NEED"));
    askToPay(fill(text("TXT_VIP_XUYAOXIAOHAO"), {{"/d", price}}), price,
             slot(this, [](int sid) { TaskManage::shared().sendfreshPayTask(sid); }));
}

// The player pays for the task that he was asked about, even if a new list has selected another one since.
void TaskView::askToPay(std::string_view question, int diamonds, Callback<int> send) {
    const Task* task = selectedTask();
    // No question is asked while a request about this task is on its way, so the player can't
    // agree to pay twice for it.
    if (!task || TaskManage::shared().requestAbout(task->sid).isPending()) return;
    // The sid is captured instead of the pointer, which a new list would make invalid while the
    // question is open. The diamonds are counted only after he has agreed, so those he got in the
    // meantime are included.
    AlertView::ask({.message = std::string(question)}, slot(this, [this, diamonds, send, sid = task->sid] {
                       if (ownPlayer().diamonds.amount < diamonds)
                           return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
                       send(sid);
                       // Read by the next autoSelect, which then also accepts a refreshable daily
                       // task.
                       mSelectAfterChange = true;
                   }));
}

}  // namespace game
