#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/Clock.h"

namespace game {

// The time since something happened in a fight.
class Stopwatch {
  public:
    void start() { mStart = Clock::milliseconds(); }
    void stop() { mStart.reset(); }
    bool isRunning() const { return mStart.has_value(); }

    // Both are false while the stopwatch doesn't run.
    bool hasReached(int milliseconds) const { return mStart && Clock::milliseconds() - *mStart >= milliseconds; }
    bool hasPassed(int milliseconds) const { return mStart && Clock::milliseconds() - *mStart > milliseconds; }

  private:
    std::optional<std::int64_t> mStart;
};

}  // namespace game
