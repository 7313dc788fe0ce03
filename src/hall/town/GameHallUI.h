#pragma once

#include <string>

#include "engine/scene/Layer.h"

namespace game {

class SpriteText;

// What stays in its place above the town: the player's panel and the clock.
class GameHallUI : public Layer {
  public:
    GameHallUI();

    void displayDateTime();

  private:
    SpriteText* mClock;
    std::string mTime;
};

}  // namespace game
