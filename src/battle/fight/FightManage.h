#pragma once

#include <deque>

#include "battle/records/Stopwatch.h"
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

namespace game {

class Fight;
class PackageUnit;

// What belongs to no single part of a fight: the order in which the parts load, the camera's sweep over the players at
// the start, and the commands that don't wait in a queue (other players' steps and faces).
class FightManage : public Object {
  public:
    static constexpr int kLoadingSteps = 8;

    explicit FightManage(Fight& fight);
    ~FightManage() override;

    // To be called with steps from 0 on, once the map's sid is known. Steps from kLoadingSteps on do nothing.
    void loadFightResource(int step);
    // From now on speech bubbles have a layer to appear on. Loading step 5 does this, too.
    void letFightersSpeak();

    // The sweep visits these places from left to right. Its end is the end of the process `opening`.
    void addInitSwitchPlayer(Point place);
    void updateInitSwitchPlayer();

  private:
    void setMoveParam(PackageUnit& in);
    void setPlayerExpress(PackageUnit& in);

    Fight& mFight;
    std::deque<Point> mSweep;
    Stopwatch mSweepTime;
};

}  // namespace game
