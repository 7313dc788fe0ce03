#pragma once

#include <algorithm>
#include <cmath>
#include <limits>
#include <string_view>

#include "core/ServerSwitches.h"
#include "core/Strings.h"

namespace game {

// Without its fraction; what doesn't fit becomes the nearest number that does. Sums and products of what tables and
// packets say are reckoned as doubles, which are exact far beyond 32 bits and never overflow.
inline int toAmount(double number) {
    using Limits = std::numeric_limits<int>;
    return std::isnan(number) ? 0 : static_cast<int>(std::clamp<double>(number, Limits::min(), Limits::max()));
}

// In single precision, as the server has it.
inline int scaled(int value, float factor) {
    return toAmount(static_cast<float>(value) * factor);
}

// A server switch that is a factor of the combat power.
inline double combatWeight(std::string_view key) {
    return toInt(ServerSwitches::getValueByKey(key));
}

}  // namespace game
