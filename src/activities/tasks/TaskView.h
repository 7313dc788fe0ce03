#pragma once

#include <cstdint>
#include <optional>

#include "activities/tasks/Task.h"
#include "ui/lists/TableViewAdapter.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class TaskInfoPanel;

// The task window: the tasks by their types, all about the selected one, and what can be done with it.
class TaskView : public FramedPopup {
  public:
    // Shows it, and asks for the tasks when no main task is known.
    static void open();

    TaskView();

    // In place of one that is open.
    void show() override;
    // Selects the task that the hall's tip names.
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
    // Null when there is none.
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
    // False while the player has yet to agree to the price.
    bool claim(const Task& task);
    void quickComplete();
    void askForRefresh();
    void askAfterSilence(Object* ended);
    // Once the player has agreed, and if he can pay; `send` gets the sid of the task.
    void askToPay(std::string_view question, int diamonds, Callback<int> send);

    const bool mIsGuided;
    GuideHint mGuideHint = GuideHint::none;
    TableViewAdapter* mTable;
    TaskInfoPanel* mInfo;
    MenuItem *mMainButton = nullptr, *mQuickButton = nullptr, *mRefreshButton = nullptr;
    Label *mRefreshCount = nullptr, *mCoolingText = nullptr, *mTimesLeft = nullptr, *mCost = nullptr;
    std::optional<IndexPath> mSelected;
    int mGuideButtonIndex = 0;  // 0: the main button claims
    bool mSelectAfterChange = false;
    std::int64_t mCoolEnd = 0;  // on the engine's clock, in milliseconds
    int mClaimPrice = 0;
};

}  // namespace game
