/*
 * Gives out the time either from the system or from a stored value that only advance() moves.
 * drivenTime selects between the two: while it is kFree, the system is asked. The time of day is
 * not stored but derived from the driven time and a fixed difference, so one advance() moves both.
 * The random numbers come from one generator that all callers share.
 */
#include "engine/base/Clock.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <random>

namespace game {

namespace {

constexpr std::int64_t kFree = -1;
constexpr std::int64_t kSecond = 1'000'000;

std::atomic<std::int64_t> drivenTime{kFree};    // microseconds of the steady clock
std::atomic<std::int64_t> drivenDifference{0};  // from the driven time to the time of day

// Not std::chrono::steady_clock: that stands still while the phone sleeps, and every countdown with it.
std::int64_t systemSteadyTime() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return now.tv_sec * kSecond + now.tv_nsec / 1000;
}

std::int64_t systemTimeOfDay() {
    using namespace std::chrono;
    return duration_cast<std::chrono::microseconds>(system_clock::now().time_since_epoch()).count();
}

std::mt19937& randomNumbers() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

}  // namespace

std::int64_t Clock::microseconds() {
    const std::int64_t driven = drivenTime.load(std::memory_order_relaxed);
    return driven == kFree ? systemSteadyTime() : driven;
}

TimeOfDay Clock::timeOfDay() {
    const std::int64_t driven = drivenTime.load(std::memory_order_relaxed);
    const std::int64_t now = driven == kFree ? systemTimeOfDay() : driven + drivenDifference.load();
    // For example, 1'500'000 becomes 1 second and 500'000 microseconds.
    return {now / kSecond, static_cast<std::int32_t>(now % kSecond)};
}

std::tm Clock::localTime(std::int64_t seconds) {
    const auto time = static_cast<std::time_t>(seconds);
    std::tm result{};
    localtime_r(&time, &result);
    return result;
}

void Clock::drive() {
    // A second call must not take the time anew, or a clock that has been advanced would jump.
    if (drivenTime.load() != kFree) return;
    const std::int64_t now = systemSteadyTime();
    drivenDifference = systemTimeOfDay() - now;
    drivenTime = now;
}

void Clock::advance(double seconds) {
    // Needs a driven clock, since kFree is a number too and would be added to. A frame of 1/60
    // second adds 16'667 microseconds.
    drivenTime += std::llround(seconds * kSecond);
}

void Clock::setTimeOfDay(std::int64_t seconds) {
    drivenDifference = seconds * kSecond - drivenTime.load();
}

void Clock::runFreely() {
    drivenTime = kFree;
}

int randomBetween(int low, int high) {
    // The distribution requires that its upper bound is not below the lower one; if `high` is less
    // than `low`, the result is `low`.
    return std::uniform_int_distribution<int>(low, std::max(low, high))(randomNumbers());
}

void seedRandom(std::uint32_t seed) {
    randomNumbers().seed(seed);
}

}  // namespace game
