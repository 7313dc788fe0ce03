#pragma once

#include <span>

namespace game {

// The hint that the player gets for one reply about guilds (UnionManage) with one result.
struct ResultHint {
    int command, result;
    const char* key;  // of its text
};

// Shows the hint for the latest reply and its result; false when the list has none.
bool showResultHint(std::span<const ResultHint> hints);

}  // namespace game
