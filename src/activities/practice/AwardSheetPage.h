#pragma once

#include <vector>

#include "activities/practice/PracticePage.h"
#include "activities/tasks/Task.h"

namespace game {

class ScrollView;
class TableCell;
class TableView;

// The sums of all bonuses that practice has brought, and what one of the unfinished tasks would add.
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
