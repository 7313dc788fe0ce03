#pragma once

#include "bag/Goods.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class GoodsCellView;

// The window in which the player buys one offer. PackManage tells him whether it has worked.
class BuyView : public FramedPopup {
  public:
    explicit BuyView(const Goods& goods);

    // Does nothing while the last purchase of this offer is pending.
    void show() override;

    // Opens the window for an item that the player lacks. False, and nothing happens, when the shop doesn't sell it.
    //   if (count < needed) BuyView::offer(stoneSid);
    static bool offer(int propId);

  private:
    void confirm();

    GoodsCellView* mRow;
};

}  // namespace game
