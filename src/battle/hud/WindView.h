#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class Sprite;
class SpriteText;

// The wind of this turn, and beside it the wind of the own player's last turn, by which he can correct his aim.
class WindView : public Node {
  public:
    WindView();

    // The wind is in tenths. A negative one blows to the left.
    void setWindValue(int wind, bool isOwnTurn);
    void update();

  private:
    Actor* mFace;
    Sprite* mLastArrow;
    SpriteText *mNumber, *mLastNumber;
    int mOwnLastWind = 0;
};

}  // namespace game
