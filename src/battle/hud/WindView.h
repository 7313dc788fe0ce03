#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class Sprite;
class SpriteText;

// The wind of this turn, beside that of the own player's last one, by which he corrects his aim.
class WindView : public Node {
  public:
    WindView();

    // In tenths; a negative one blows to the left.
    void setWindValue(int wind, bool isOwnTurn);
    void update();

  private:
    Actor* mFace;
    Sprite* mLastArrow;
    SpriteText *mNumber, *mLastNumber;
    int mOwnLastWind = 0;
};

}  // namespace game
