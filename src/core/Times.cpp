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
    const std::tm at = localTimeOrNow(seconds);
    return fmt::format("{}-{:02}-{:02} {:02}:{:02}", at.tm_year + 1900, at.tm_mon + 1, at.tm_mday, at.tm_hour,
                       at.tm_min);
}

std::string Utils::localTimeWithGMT_Time(std::int64_t seconds) {
    const std::tm at = localTimeOrNow(seconds);
    return fmt::format("{:02}:{:02}", at.tm_hour, at.tm_min);
}

std::string Utils::formatTimeWithSecToHMS(int seconds) {
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace game
