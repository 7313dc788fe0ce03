#pragma once

#include <map>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class BuffActivityRow;

// The advantages that a guild can start for all its members, with the time that is left of those that run. Only the
// chairman starts one.
class BuffActivityManageView : public QueueKeeper<FramedPopup> {
  public:
    BuffActivityManageView();

  private:
    void readRunning(PackageUnit& in);

    std::map<int, BuffActivityRow*> mRows;  // by sid
};

}  // namespace game
