#pragma once

#include "sandbox/server/battle/Arena.h"

namespace game {

struct ServerAim {
    Point muzzle;
    Face face = Face::right;
    int angle = 45;  // in degrees above the horizon
    int power = 50;
};

// A bullet under way. Its flight changes nothing in the arena.
class ServerFlight {
  public:
    enum class State { flying, burst, lost };

    // A bullet that carries its shooter passes all fighters, and stops short of the ground.
    ServerFlight(const Arena& arena, const ServerFighter& shooter, const ServerAim& aim);

    // Lets the bullet fly for a tick.
    void advance();

    State state() const { return mState; }
    Point place() const { return {std::floor(mPlace.x), std::floor(mPlace.y)}; }
    // Where the bullet points, in degrees, clockwise from the right.
    int heading() const;

  private:
    bool touchesFighter(Point at, float margin) const;

    const Arena& mArena;
    const ServerFighter& mShooter;
    Point mPlace, mSpeed;
    State mState = State::flying;
    bool mHasLeftShooter = false;
};

// The angle and the power that get nearest to the target, for a shooter who stands and faces as he does.
ServerAim bestAim(const Arena& arena, const ServerFighter& shooter, const ServerFighter& target);

}  // namespace game
