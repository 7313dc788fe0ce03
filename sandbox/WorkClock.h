#pragma once

#include <ctime>

namespace game {

// How long this thread has worked so far, whatever else the machine does.
inline double workedSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// While one lives, the main thread does what comes before a screen opens, or what is not the game's work: it logs the
// sample player in, waits for his server, or loads a map. Who measures an opening takes that time off.
class Preparation {
  public:
    Preparation() {
        if (mDepth++ == 0) mSeconds -= workedSeconds();
    }
    ~Preparation() {
        if (--mDepth == 0) mSeconds += workedSeconds();
    }
    Preparation(const Preparation&) = delete;

    // Of all so far; to be asked while none lives.
    static double seconds() { return mSeconds; }

  private:
    static inline int mDepth = 0;
    static inline double mSeconds = 0;
};

}  // namespace game
