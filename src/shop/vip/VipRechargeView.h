#pragma once

#include <vector>

#include "shop/vip/VipManage.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Buys time as a VIP, for the player himself or as a present.
class VipRechargeView : public FramedPopup {
  public:
    VipRechargeView();

  private:
    void addTypeButtons();
    void choose(std::size_t index);
    void buy();
    void present();

    const std::vector<VipType> mTypes = VipManage::shared().vipTypes;
    std::vector<MenuItem*> mTypeButtons;
    std::size_t mChosen = 0;
};

}  // namespace game
