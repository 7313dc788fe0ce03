#pragma once

#include "engine/scene/Node.h"

namespace game {

// A sheet with the rules of proposal, regret and wedding. It slides up over the window that opened it, and keeps all
// touches from that window.
class ProposeInstructioView : public Node {
  public:
    // Takes the touch number of the window's menu that gets touches first.
    explicit ProposeInstructioView(int touchNumber);

    bool touchBegan(const Touch&) override { return true; }

  private:
    void close();

    Node* mSheet;
};

}  // namespace game
