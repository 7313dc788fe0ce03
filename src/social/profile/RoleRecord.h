#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class Player;

// The statistics of a player's fights. The captions are part of the picture.
class RoleRecord : public FramedPopup {
  public:
    explicit RoleRecord(const Player& player);
};

}  // namespace game
