#pragma once

#include "shop/auction/AuctionManage.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks before a bid or a buy-out. What is sent is the price that it shows, whatever has become of the lot meanwhile.
class AuctionBuyView : public FramedPopup {
  public:
    enum class Kind { bid, buyOut };

    AuctionBuyView(const AuctionProp& lot, Kind kind);

  private:
    void confirm();

    AuctionProp mLot;
    int mPrice;
};

}  // namespace game
