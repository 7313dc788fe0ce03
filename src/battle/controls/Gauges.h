#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class ProgressBar;
class Sprite;

// The power of the shot, drawn over that of the shot before. Both go from 0 to 100.
class PowerBar : public Node {
  public:
    PowerBar();

    void showPower(float power);
    void showPreviousPower(float power);

  private:
    ProgressBar *mPrevious, *mPower;
};

// Fills from below with the own player's rage, and burns when it can be let loose.
class RageGauge : public Node {
  public:
    RageGauge();

    void showRage(int rage);
    bool isBurning() const;
    void putOut();
    void update();

  private:
    Sprite* mFull;
    Actor* mFlame;
};

}  // namespace game
