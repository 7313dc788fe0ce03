#pragma once

#include "shop/vip/VipManage.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class PresentForm;

// Buys time as a VIP for another player.
class VipPresentView : public FramedPopup {
  public:
    explicit VipPresentView(const VipType& type);

  private:
    void confirm();

    VipType mType;
    PresentForm* mForm;
};

}  // namespace game
