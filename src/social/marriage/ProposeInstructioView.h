#pragma once

#include "engine/scene/Node.h"

namespace game {

// The rules of proposal, regret and wedding. They slide up over the window that holds them and keep all touches from
// it.
class ProposeInstructioView : public Node {
  public:
    // With the number of the window's most urgent menu.
    explicit ProposeInstructioView(int touchNumber);

    bool touchBegan(const Touch&) override { return true; }

  private:
    void close();

    Node* mSheet;
};

}  // namespace game
