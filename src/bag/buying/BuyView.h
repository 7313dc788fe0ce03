#pragma once

#include "bag/Goods.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class GoodsCellView;

// Buys one offer. What comes of it is told by the bag's keeper.
class BuyView : public FramedPopup {
  public:
    explicit BuyView(const Goods& goods);

    // Not while the last purchase of this offer is pending.
    void show() override;

    // Opens it for an item that the player lacks; false, and nothing happens, when the shop doesn't sell it.
    //   if (count < needed) BuyView::offer(stoneSid);
    static bool offer(int propId);

  private:
    void confirm();

    GoodsCellView* mRow;
};

}  // namespace game
