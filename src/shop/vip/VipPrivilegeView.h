#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct Vip;

// The privileges of the player's level and of the next one. The button buys time as a VIP, or a higher level.
class VipPrivilegeView : public FramedPopup {
  public:
    VipPrivilegeView();

  private:
    Node& addLevel(const Vip& level, float x);
    void addAction(bool hasNextLevel);
};

}  // namespace game
