#pragma once

#include <cstdint>
#include <ctime>

namespace game {

struct TimeOfDay {
    std::int64_t seconds = 0;  // since the epoch
    std::int32_t microseconds = 0;
};

// The engine's time, from any thread. It runs by itself, or only when told: then frames, scheduled functions, actions
// and every reader follow the test that drives it.
class Clock {
  public:
    // Never jumps, whatever happens to the time of day: for intervals.
    static std::int64_t milliseconds() { return microseconds() / 1000; }
    static std::int64_t microseconds();

    static TimeOfDay timeOfDay();
    static std::tm localTime(std::int64_t seconds);

    // Stops the clock at the present time; from now on only advance() moves it.
    static void drive();
    static void advance(double seconds);
    static void setTimeOfDay(std::int64_t seconds);
    static void runFreely();
};

// A whole number from low to high, both included.
int randomBetween(int low, int high);
void seedRandom(std::uint32_t seed);

}  // namespace game
