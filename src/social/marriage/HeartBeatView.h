#pragma once

#include "ui/popups/PopViewBase.h"

namespace game {

// A beating heart in the middle of the screen, which announces a proposal or a wedding. A tap on the heart closes it, a
// touch beside it does not.
class HeartBeatView : public PopViewBase {
  public:
    HeartBeatView();

    void dismiss() override;
    void touchEnded(const Touch& touch) override;

  private:
    bool mIsTapped = false;
};

}  // namespace game
