#pragma once

#include <vector>

#include "battle/records/Stopwatch.h"

namespace game {

class Fighters;

// Lets the camera rest for a second on a fighter to whom something has just happened. The end of this hold ends the
// process that is being played back, or, in the monsters' turn, that monster's action.
class CameraKeep {
  public:
    explicit CameraKeep(Fighters& fighters) : mFighters(fighters) {}

    // Begins a hold. When the fighter has gone there is nothing to look at, and the process ends at once.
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
