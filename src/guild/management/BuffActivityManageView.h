#pragma once

#include <map>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class BuffActivityRow;

// The advantages that a guild can start for all its members. For those that run, the remaining time is shown. Only the
// chairman can start one.
class BuffActivityManageView : public QueueKeeper<FramedPopup> {
  public:
    BuffActivityManageView();

  private:
    void readRunning(PackageUnit& in);

    std::map<int, BuffActivityRow*> mRows;  // by sid
};

}  // namespace game
