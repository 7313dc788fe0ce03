#pragma once

#include <cstdint>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// Buys the points that the next VIP level still needs.
class VipUpgradeView : public FramedPopup {
  public:
    // Shows the window, but not while an earlier rise is pending: it changes the price.
    static void open();

    VipUpgradeView();

  private:
    void refresh();
    void upgrade();

    Label *mMissing, *mCollected, *mCostLabel;
    std::int64_t mCost = 0;
};

}  // namespace game
