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
    double wait = 0;       // seconds from the last call, or from the scheduling, to the next call
    double waited = 0;     // how many of them have passed
    double sinceCall = 0;  // the seconds since the last call, which the function is told
    int timesLeft = Repeat::kForEver;
    std::uint64_t frame = 0;  // in which the function was scheduled: the time of that frame does not count
    ScheduleEntry* nextOfObject = nullptr;
};

}  // namespace detail

// Runs the scheduled functions of all objects, in the order in which they were scheduled. Other code uses
// Object::schedule.
class Scheduler {
  public:
    static Scheduler& shared();

    // The engine calls both in every frame. A function that is scheduled between them is first called in a later frame.
    void beginFrame() { ++mFrame; }
    void run(double seconds);

    void add(Object& object, detail::ScheduledCall call, double interval, Repeat repeat);
    void remove(Object& object, detail::ScheduledCall call);
    void removeAll(Object& object);
    // The objects of all scheduled functions: an object comes once for each of its functions.
    std::vector<const Object*> owners() const;

  private:
    static void step(detail::ScheduleEntry& entry, double seconds);

    std::vector<std::unique_ptr<detail::ScheduleEntry>> mEntries;
    std::uint64_t mFrame = 0;
    bool mRunning = false;
    bool mHasEnded = false;
};

}  // namespace game
