#pragma once

#include "engine/scene/Node.h"

namespace game {

class MenuItem;

// The treasury while it is attacked: what its shop will sell, the catapult and the way into the fight.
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
