#pragma once

#include "bag/Goods.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class GoodsCellView;
class PresentForm;

// Buys something for another player.
class PresentView : public FramedPopup {
  public:
    // The whole cart, whose window has compared the money.
    PresentView() : PresentView(415) {}
    explicit PresentView(const Goods& goods);

  private:
    explicit PresentView(float height);
    void confirm();

    PresentForm* mForm;
    GoodsCellView* mRow = nullptr;  // none for the cart
};

}  // namespace game
