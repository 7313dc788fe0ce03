#pragma once

#include "shop/mall/sale/SalePromotionNetwork.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks the player whether he pays diamonds for new offers. If he does, the server is asked for them.
class RefreshConsumeAltert : public FramedPopup {
  public:
    explicit RefreshConsumeAltert(RefreshType list);
};

}  // namespace game
