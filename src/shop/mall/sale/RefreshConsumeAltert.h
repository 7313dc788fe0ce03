#pragma once

#include "shop/mall/sale/SalePromotionNetwork.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks whether new offers are worth their diamonds, and asks the server for them.
class RefreshConsumeAltert : public FramedPopup {
  public:
    explicit RefreshConsumeAltert(RefreshType list);
};

}  // namespace game
