#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Offers the two cups. It goes with the hall, when the server has agreed.
class RankBattleEntrance : public FramedPopup {
  public:
    RankBattleEntrance();

    // Tells a player whose level is too low why not.
    static void enterSoloCup();
};

}  // namespace game
