#pragma once

#include <cstdint>
#include <ctime>
#include <string>

namespace game::Utils {

// Local times of seconds since the epoch; 0 stands for now.

// "2024-03-05 09:07"
std::string localTimeWithGMT_DateAndTime(std::int64_t seconds);
// "09:07"
std::string localTimeWithGMT_Time(std::int64_t seconds);

// The time in a zone so many hours ahead of Greenwich: now, or at a moment in seconds since the epoch.
std::tm getCurrentTimeOfGMT(int hours);
std::tm translateTimeOfGMT(std::int64_t seconds, int hours);

// "09:07"
std::string formatTime_HHMM(const std::tm& time);
// "2024-03-05 09:07"
std::string formatTime_YYYYMMDD_HHMM(const std::tm& time);

// A duration as "01:02:05"; the hours go on beyond 24.
std::string formatTimeWithSecToHMS(int seconds);

}  // namespace game::Utils
