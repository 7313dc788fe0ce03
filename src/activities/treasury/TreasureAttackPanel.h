#pragma once

#include "engine/scene/Node.h"

namespace game {

class MenuItem;

// The treasury's panel during the attack: what the shop will sell, the catapult and the button that begins the fight.
class TreasureAttackPanel : public Node {
  public:
    TreasureAttackPanel();

  private:
    void askForExpedition();
    void sendExpedition();
    void updateExpedition();

    MenuItem* mExpedition;
};

}  // namespace game
