#pragma once

#include <vector>

#include "battle/records/Stopwatch.h"

namespace game {

class Fighters;

// The second for which the view rests on what has just happened. Its end is the end of the process that is being played
// back, or in the monsters' turn that of one monster's action.
class CameraKeep {
  public:
    explicit CameraKeep(Fighters& fighters) : mFighters(fighters) {}

    // From now. With a fighter who has gone there is nothing to look at: the process ends at once.
    void addCameraKeepInfo(int uid);
    bool isHolding() const { return !mHolds.empty(); }

    void update();

  private:
    struct Hold {
        int uid;
        Stopwatch time = {};
    };

    void finish(int uid);
    void forgetAfterEnd();

    Fighters& mFighters;
    std::vector<Hold> mHolds;
};

}  // namespace game
