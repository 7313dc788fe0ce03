#pragma once

#include <array>

#include "battle/controls/HeldSound.h"
#include "battle/hud/AngleDial.h"

namespace game {

class FightHud;

// Where the own player aims, in degrees above the horizon. The aim is kept for each facing, and counted from the lower
// end of his range, so that it follows the ground from turn to turn.
class Aim {
  public:
    enum Direction { lower = -1, none, raise };

    explicit Aim(FightHud& hud) : mHud(hud) {}

    int angle(Face face) const;
    // How low and how high the own player may aim on the ground that he stands on.
    AngleRange range(Face face) const;
    void setRelativeAngle(Face face, int degrees) { mRelative[face == Face::left] = degrees; }

    // An angle button goes down; it is let go, and after a short press the aim turns by one degree; the finger slides
    // off.
    void startTurning(Direction direction);
    void release(Direction direction);
    void stopTurning();

    // Called each tick: a button that is held turns the aim ever faster, and the dial follows.
    void updateAngleUI();
    void updateCurPlayerAngle();

  private:
    float tilt() const;
    void turnBy(int degrees);

    FightHud& mHud;
    std::array<int, 2> mRelative{};  // facing right, left
    Direction mDirection = none;
    int mHoldTicks = 0;
    HeldSound mSound;
};

}  // namespace game
