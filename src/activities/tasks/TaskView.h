#pragma once

#include <cstdint>
#include <optional>

#include "activities/tasks/Task.h"
#include "ui/lists/TableViewAdapter.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class TaskInfoPanel;

// The task window: the list of tasks by type, and the selected task with its buttons.
class TaskView : public FramedPopup {
  public:
    // Shows a new task window, and asks the server for the tasks when no main task is known.
    static void open();

    TaskView();

    // Closes a task window that is already open.
    void show() override;
    // Selects the first task: the hall's tip about it has opened the window.
    void selectTaskByGameHall();

  private:
    enum class GuideHint { none, startTask, submitTask };

    void addButtons();
    void addExpeditionLabels();
    void close() override;

    // ---- the list
    void fillCell(TableCell& cell, IndexPath path);
    void tableSectionTouched(int section);
    void tableCellTouched(TableCell& cell, IndexPath path);
    void autoUnfold();
    void autoSelect();
    void refreshTaskList();
    void updateQuests();
    void showSelection();
    // Null when no task is selected.
    Task* selectedTask() const;

    // ---- the selected task
    void updateTaskInfo();
    void checkTaskButton(const Task* task);
    void showRefreshCount();
    void taskResponds();
    void startCooling();
    void coolingTimer();
    void pointGuideAtButton();

    // ---- the buttons
    void pressMainButton();
    // Whether a guided player's window closes now. It stays open while an earlier request is pending, and when he must
    // choose an award or agree to a price first. It closes when he lacks the stamina, since he can do nothing here.
    bool claim(const Task& task);
    void quickComplete();
    void askForRefresh();
    void askAfterSilence(Object* ended);
    // Asks the player to pay. When he agrees and has enough diamonds, `send` is called with the sid of the task.
    void askToPay(std::string_view question, int diamonds, Callback<int> send);

    const bool mIsGuided;
    GuideHint mGuideHint = GuideHint::none;
    TableViewAdapter* mTable;
    TaskInfoPanel* mInfo;
    MenuItem *mMainButton = nullptr, *mQuickButton = nullptr, *mRefreshButton = nullptr;
    Label *mRefreshCount = nullptr, *mCoolingText = nullptr, *mTimesLeft = nullptr, *mCost = nullptr;
    std::optional<IndexPath> mSelected;
    int mGuideButtonIndex = 0;  // what the main button does: a place in kGuideButtons; 0: it claims
    bool mSelectAfterChange = false;
    std::int64_t mCoolEnd = 0;  // of the expedition's wait: on the engine's clock, in milliseconds
    int mClaimPrice = 0;        // in diamonds; 0 also while the server has not told it
};

}  // namespace game
