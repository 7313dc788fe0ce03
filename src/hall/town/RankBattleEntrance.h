#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// Offers the two cups. The window stays open until the server agrees, and the hall gives way to the cup's scene.
class RankBattleEntrance : public FramedPopup {
  public:
    RankBattleEntrance();

    // Asks the server for the solo cup's scene. A player whose level is too low gets a hint instead.
    static void enterSoloCup();
};

}  // namespace game
