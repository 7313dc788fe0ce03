#pragma once

#include "ui/buttons/CCButtonEx.h"

namespace game {

class Label;

// Names the player's first task at the edge of the hall, and opens the task window on it.
class TaskTip : public CCButtonEx {
  public:
    // Whether the player has the level from which the operators offer this.
    static bool isOffered();

    TaskTip();

  private:
    void updateTaskGuideTip();
    void taskClick();

    Label* mName;
    Node* mCompleteMark;
};

}  // namespace game
