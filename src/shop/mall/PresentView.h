#pragma once

#include "bag/Goods.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class GoodsCellView;
class PresentForm;

// Buys something for another player.
class PresentView : public FramedPopup {
  public:
    // Gives the whole cart away. The cart's window has checked that the player can pay for it.
    PresentView() : PresentView(415) {}
    explicit PresentView(const Goods& goods);

  private:
    explicit PresentView(float height);
    void confirm();

    PresentForm* mForm;
    GoodsCellView* mRow = nullptr;  // null for the cart
};

}  // namespace game
