#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

// A beating heart in the middle of the screen, which only a tap on it ends.
class HeartBeatView : public PopViewBase {
  public:
    HeartBeatView();

    void dismiss() override;
    void touchEnded(const Touch& touch) override;

  private:
    bool mIsTapped = false;
};

}  // namespace game
