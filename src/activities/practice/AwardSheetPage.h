#pragma once

#include <vector>

#include "activities/practice/PracticePage.h"
#include "activities/tasks/Task.h"

namespace game {

class ScrollView;
class TableCell;
class TableView;

// The page with the sums of all bonuses that practice has brought, and with what a chosen unfinished task would add.
class AwardSheetPage : public PracticePage {
  public:
    AwardSheetPage();

    // Draws the sheet's numbers.
    void awardsChanged() override;

  private:
    void fillRow(TableCell& cell);
    void preview(const Task& task);

    const std::vector<Task> mTasks;
    const Task* mPreviewed = nullptr;
    ScrollView* mSheet;
    Node* mNumbers;
    TableView* mTable;
};

}  // namespace game
