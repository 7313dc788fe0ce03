#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Object.h"

namespace game {

namespace detail {

struct ScheduleEntry {
    Object* object = nullptr;  // null once the entry has ended
    ScheduledCall call = nullptr;
    double interval = 0;
    double wait = 0;       // from the last call, or from the scheduling, to the next one
    double waited = 0;     // of it
    double sinceCall = 0;  // what the function is told
    int timesLeft = Repeat::kForEver;
    std::uint64_t frame = 0;  // in which it was scheduled: the time of that frame does not count for it
    ScheduleEntry* nextOfObject = nullptr;
};

}  // namespace detail

// Runs the scheduled functions of all objects, in the order in which they were scheduled. Used through Object.
class Scheduler {
  public:
    static Scheduler& shared();

    // One frame: what is scheduled between the two calls has its first call in a later frame.
    void beginFrame() { ++mFrame; }
    void run(double seconds);

    void add(Object& object, detail::ScheduledCall call, double interval, Repeat repeat);
    void remove(Object& object, detail::ScheduledCall call);
    void removeAll(Object& object);
    // An object for each function that is scheduled.
    std::vector<const Object*> owners() const;

  private:
    static void step(detail::ScheduleEntry& entry, double seconds);

    std::vector<std::unique_ptr<detail::ScheduleEntry>> mEntries;
    std::uint64_t mFrame = 0;
    bool mRunning = false;
    bool mHasEnded = false;
};

}  // namespace game
