#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct Vip;

// The privileges of the player's level beside those of the next one, with the one step that he can take.
class VipPrivilegeView : public FramedPopup {
  public:
    VipPrivilegeView();

  private:
    Node& addLevel(const Vip& level, float x);
    void addAction(bool hasNextLevel);
};

}  // namespace game
