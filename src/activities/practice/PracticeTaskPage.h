#pragma once

#include <vector>

#include "activities/practice/PracticePage.h"
#include "activities/tasks/Task.h"

namespace game {

class TableCell;
class TableView;

// The practice tasks of one group, with their progress and what they give.
class PracticeTaskPage : public PracticePage {
  public:
    explicit PracticeTaskPage(int secondType);

    void tasksChanged() final;

  private:
    void fillRow(TableCell& cell);
    void addFinishButton(TableCell& cell, const Task& task);
    void showClaims();

    const int mSecondType;
    std::vector<Task> mTasks;  // from the top; those that can be claimed come first
    TableView* mTable;
};

}  // namespace game
