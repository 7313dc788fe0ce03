#pragma once

#include <algorithm>
#include <chrono>

namespace game {

// When the next heartbeat is due, and whether the server has been silent for too long. In real time, as the server
// counts it, also where a test drives the game's clock.
class Heartbeat {
  public:
    using Time = std::chrono::steady_clock::time_point;
    using Duration = std::chrono::steady_clock::duration;

    Heartbeat(Duration interval, Duration longestSilence) : mInterval(interval), mLongestSilence(longestSilence) {}

    bool isRunning() const { return mRunning; }
    void start(Time now) {
        mRunning = true;
        mNext = mLastHeard = now;
    }
    // True when a heartbeat is to be sent now; the next one is due an interval later.
    bool beats(Time now) {
        if (!mRunning || now < mNext) return false;
        mNext = now + mInterval;
        return true;
    }
    void hear(Time now) { mLastHeard = now; }
    Duration silence(Time now) const { return now - mLastHeard; }
    Duration longestSilence() const { return mLongestSilence; }
    bool isTooSilent(Time now) const { return mRunning && silence(now) >= mLongestSilence; }
    // When to look again.
    Time nextCheck() const { return std::min(mNext, mLastHeard + mLongestSilence); }

  private:
    Duration mInterval, mLongestSilence;
    bool mRunning = false;
    Time mNext, mLastHeard;
};

}  // namespace game
