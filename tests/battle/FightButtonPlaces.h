#pragma once

#include "engine/base/Geometry.h"

namespace game {

// Where the fight's buttons are. Most of their pictures are frames of a sheet, which a test cannot find by name.
struct FightButtonPlaces {
    static constexpr Point kFire{1198, 84}, kPass{640, 520}, kRage{1102, 178}, kRaise{50, 128}, kLower{50, 52},
        kWalkLeft{60, 353}, kWalkRight{1220, 353};
    static constexpr Point kExit{1180, 532};
};

}  // namespace game
