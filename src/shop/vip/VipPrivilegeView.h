#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct Vip;

// The privileges of the player's level and of the next one. The button opens, renews or raises his time as a VIP.
class VipPrivilegeView : public FramedPopup {
  public:
    VipPrivilegeView();

  private:
    Node& addLevel(const Vip& level, float x);
    void addAction(bool hasNextLevel);
};

}  // namespace game
