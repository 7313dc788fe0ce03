#pragma once

#include <cstdint>
#include <string>

namespace game::Utils {

// Local times of seconds since the epoch; 0 stands for now.

// "2024-03-05 09:07"
std::string localTimeWithGMT_DateAndTime(std::int64_t seconds);
// "09:07"
std::string localTimeWithGMT_Time(std::int64_t seconds);

// A duration as "01:02:05"; the hours go on beyond 24.
std::string formatTimeWithSecToHMS(int seconds);

}  // namespace game::Utils
