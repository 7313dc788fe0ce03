#pragma once

#include <ctime>

namespace game {

// The processor time that this thread has used so far. What else the machine does doesn't count.
inline double workedSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// Exists while the main thread does what comes before a screen opens, or what is not the game's work: it logs the
// sample player in, waits for his server, or loads a map. Whoever measures how long a screen opens subtracts this time.
class Preparation {
  public:
    Preparation() {
        if (mDepth++ == 0) mSeconds -= workedSeconds();
    }
    ~Preparation() {
        if (--mDepth == 0) mSeconds += workedSeconds();
    }
    Preparation(const Preparation&) = delete;

    // The time of all preparations so far. To be called while there is none.
    static double seconds() { return mSeconds; }

  private:
    static inline int mDepth = 0;
    static inline double mSeconds = 0;
};

}  // namespace game
