#pragma once

#include <string>

#include "core/Table.h"

namespace game {

// An advantage that a guild starts for all its members, for a time and for some of its wealth.
struct BuffActivityConfig {
    static constexpr int kUnlimited = -1;

    int sid = 0;
    std::string icon, discription;  // the key of a text
    int duration = 0;               // minutes
    int canUseTimes = 0, needWealth = 0;

    static Table<BuffActivityConfig> loadFromFile(const TableText& table);
};

}  // namespace game
