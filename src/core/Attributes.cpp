/*
 * Adds and weighs attributes by walking kAttributeTypes, so that an attribute has to be in that
 * table to count in either.
 */
#include "core/Attributes.h"

#include <algorithm>
#include <climits>

#include "core/ServerSwitches.h"
#include "core/Strings.h"

namespace game {

Attributes& Attributes::operator+=(const Attributes& more) {
    for (const auto& type : kAttributeTypes) {
        // Summed in 64 bits, as two ints may overflow: INT_MAX plus 1 is kept at INT_MAX.
        const std::int64_t sum = std::int64_t{this->*type.value} + more.*type.value;
        this->*type.value = static_cast<int>(std::clamp<std::int64_t>(sum, INT_MIN, INT_MAX));
    }
    return *this;
}

std::int64_t weigh(const Attributes& attributes) {
    std::int64_t sum = 0;
    for (const auto& type : kAttributeTypes) {
        sum += std::int64_t{attributes.*type.value} * toInt(ServerSwitches::getValueByKey(type.name));
    }
    return sum;
}

}  // namespace game
