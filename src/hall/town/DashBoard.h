#pragma once

#include "engine/scene/Node.h"

namespace game {

// The sign of a publisher's notices, with a badge that counts them. A tap on it does nothing.
class DashBoard : public Node {
  public:
    DashBoard();

    // The badge shows the number a second later.
    void updateNoticeNum(int count);

  private:
    void changeNoticeNum();

    int mNotices = 0;
    Node* mBadge = nullptr;
};

}  // namespace game
