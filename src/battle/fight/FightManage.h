#pragma once

#include <deque>

#include "battle/records/Stopwatch.h"
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

namespace game {

class Fight;
class PackageUnit;

// What a fight has besides its layers: the order in which they load, the camera's sweep over the players at the start,
// and what the other players do without waiting in a queue.
class FightManage : public Object {
  public:
    static constexpr int kLoadingSteps = 8;

    explicit FightManage(Fight& fight);
    ~FightManage() override;

    // Once the map's sid is known. Later steps do nothing.
    void loadFightResource(int step);
    // Their bubbles get a place; loading step 5 does it, too.
    void letFightersSpeak();

    // The sweep goes from left to right. It is the process `opening`, which ends with it.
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
