#pragma once

#include <cstdint>
#include <ctime>

namespace game {

struct TimeOfDay {
    std::int64_t seconds = 0;  // since the epoch
    std::int32_t microseconds = 0;
};

// The engine's time, for any thread. It runs by itself, or only when a test moves it: frames, scheduled functions,
// actions and all who ask for the time follow.
class Clock {
  public:
    // For intervals: this time never jumps, also when somebody changes the time of day.
    static std::int64_t milliseconds() { return microseconds() / 1000; }
    static std::int64_t microseconds();

    static TimeOfDay timeOfDay();
    static std::tm localTime(std::int64_t seconds);

    // Stops the clock at the present time. Until runFreely(), only advance() moves it.
    static void drive();
    static void advance(double seconds);
    // Only while the clock is driven.
    static void setTimeOfDay(std::int64_t seconds);
    static void runFreely();
};

// A whole number from low to high, both included.
int randomBetween(int low, int high);
void seedRandom(std::uint32_t seed);

}  // namespace game
