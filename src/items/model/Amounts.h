#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <string_view>

#include "core/ServerSwitches.h"
#include "core/Strings.h"

namespace game {

// Cuts off the fraction. A number that is too large or too small for an int becomes the nearest int. Numbers from
// tables and packets are added and multiplied as doubles, which are exact far beyond 32 bits and never overflow.
inline int toAmount(double number) {
    using Limits = std::numeric_limits<int>;
    return std::isnan(number) ? 0 : static_cast<int>(std::clamp<double>(number, Limits::min(), Limits::max()));
}

// The same for 64 bits.
inline std::int64_t toLargeAmount(double number) {
    return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -1e18, 1e18));
}

// Multiplies in single precision, as the server does.
inline int scaled(int value, float factor) {
    return toAmount(static_cast<float>(value) * factor);
}

// A server switch that is a factor of the combat power.
inline double combatWeight(std::string_view key) {
    return toInt(ServerSwitches::getValueByKey(key));
}

}  // namespace game
