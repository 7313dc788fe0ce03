#pragma once

#include <vector>

#include "battle/records/Hit.h"

namespace game {

// What happens to a fighter before a turn: a state wears off, or it hurts or heals him.
struct PreEvent {
    static constexpr int kStateEnds = 1, kHarm = 2;

    bool isKnown() const { return kind == kStateEnds || kind == kHarm; }

    int uid = 0, kind = 0;
    int value = 0;  // the state that ends, or the harm, which heals below 0
    int hurtState = Hit::kHurt;
};
std::vector<PreEvent> readPreEvents(PackageUnit& in);

}  // namespace game
