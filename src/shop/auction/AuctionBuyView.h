#pragma once

#include "shop/auction/AuctionManage.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks the player before a bid or a buy-out. The price that he sees is sent, even if the lot's price has changed since.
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
