#pragma once

#include <cstdint>

#include "actors/Hero.h"

namespace game {

class PackageUnit;

// What a player has achieved in a guild war, or against the world boss.
struct RecordPlayer : Hero {
    static constexpr int kLost = 2, kDraw = 4;  // any other result is a victory

    // Reads the own player's record.
    static RecordPlayer readOwn(PackageUnit& in);
    // Reads an entry of the ranking.
    static RecordPlayer readRanked(PackageUnit& in);

    std::int64_t firstGain = 0;
    int secondGain = 0, thirdGain = 0, fourthGain = 0, fifthGain = 0;
    int rank = 0, score = 0, kills = 0;
    int result = 0;
};

}  // namespace game
