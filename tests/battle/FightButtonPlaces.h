#pragma once

#include "engine/base/Geometry.h"

namespace game {

// Most of their pictures are frames of a sheet, which a test cannot find by name.
struct FightButtonPlaces {
    static constexpr Point kFire{1198, 84}, kPass{640, 520}, kRage{1212, 222}, kRaise{212, 128}, kLower{212, 52},
        kWalkLeft{56, 226}, kWalkRight{152, 226};
    static constexpr Point kExit{1180, 532};
};

}  // namespace game
