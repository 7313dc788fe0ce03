/*
 * Breaks epoch seconds down into calendar fields, in local time through Clock or at a fixed hour
 * offset, and formats such fields and durations as padded text.
 */
#include "core/Times.h"

#include <fmt/core.h>

#include "engine/base/Clock.h"

namespace game {

namespace {

std::tm localTimeOrNow(std::int64_t seconds) {
    return Clock::localTime(seconds == 0 ? Clock::timeOfDay().seconds : seconds);
}

}  // namespace

std::string Utils::localTimeWithGMT_DateAndTime(std::int64_t seconds) {
    return formatTime_YYYYMMDD_HHMM(localTimeOrNow(seconds));
}

std::string Utils::localTimeWithGMT_Time(std::int64_t seconds) {
    return formatTime_HHMM(localTimeOrNow(seconds));
}

std::tm Utils::getCurrentTimeOfGMT(int hours) {
    return translateTimeOfGMT(Clock::timeOfDay().seconds, hours);
}

std::tm Utils::translateTimeOfGMT(std::int64_t seconds, int hours) {
    const std::time_t time = seconds + std::int64_t{hours} * 3600;
    std::tm result{};
    // The offset is already in the seconds, so splitting them as UTC yields the clock of that
    // zone, without regard to summer time.
    gmtime_r(&time, &result);
    return result;
}

std::string Utils::formatTime_HHMM(const std::tm& time) {
    return fmt::format("{:02}:{:02}", time.tm_hour, time.tm_min);
}

std::string Utils::formatTime_YYYYMMDD_HHMM(const std::tm& time) {
    // tm counts years from 1900 and months from 0.
    return fmt::format("{}-{:02}-{:02} {}", time.tm_year + 1900, time.tm_mon + 1, time.tm_mday, formatTime_HHMM(time));
}

std::string Utils::formatTimeWithSecToHMS(int seconds) {
    // 90061 seconds give 25, 1501 % 60 = 1 and 1, so "25:01:01".
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace game
