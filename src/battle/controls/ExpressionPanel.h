#pragma once

#include "engine/scene/Sprite.h"

namespace game {

// The faces that the player can make at the others. Hidden at first, and again after each choice.
class ExpressionPanel : public Sprite {
  public:
    ExpressionPanel();

  private:
    void send(int face);
};

}  // namespace game
