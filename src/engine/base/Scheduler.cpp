/*
 * Keeps one list of timed calls and walks it once in each run, adding the frame's seconds to every
 * entry that takes part and calling those that are due. The list owns the entries, and each object
 * links its own, so that it can end them without a search through all. Ending an entry only clears
 * its object: a called function may schedule, unschedule or destroy objects, so run erases entries
 * after its walk and not during it.
 */
#include "engine/base/Scheduler.h"

#include <algorithm>
#include <cmath>

#include "engine/base/NeverDestroyed.h"

namespace game {

namespace {

// In seconds. Frame times are sums of rounded numbers: a call is due when less than this is missing.
constexpr double kRounding = 1e-6;

}  // namespace

Scheduler& Scheduler::shared() {
    static NeverDestroyed<Scheduler> scheduler;
    return *scheduler;
}

void Scheduler::add(Object& object, detail::ScheduledCall call, double interval, Repeat repeat) {
    // Ends an earlier entry for the same function, so an object has at most one for each.
    remove(object, call);
    auto entry = std::make_unique<detail::ScheduleEntry>();
    entry->object = &object;
    entry->call = call;
    entry->interval = std::max(0.0, interval);
    entry->wait = repeat.delay >= 0 ? repeat.delay : entry->interval;
    entry->timesLeft = repeat.times;
    entry->frame = mFrame;
    entry->nextOfObject = object.mSchedules;
    object.mSchedules = entry.get();
    mEntries.push_back(std::move(entry));
}

void Scheduler::remove(Object& object, detail::ScheduledCall call) {
    for (auto** link = &object.mSchedules; *link; link = &(*link)->nextOfObject) {
        if ((*link)->call != call) continue;
        (*link)->object = nullptr;
        *link = (*link)->nextOfObject;
        mHasEnded = true;
        return;
    }
}

void Scheduler::removeAll(Object& object) {
    for (auto* entry = object.mSchedules; entry; entry = entry->nextOfObject) entry->object = nullptr;
    object.mSchedules = nullptr;
    mHasEnded = true;
}

std::vector<const Object*> Scheduler::owners() const {
    std::vector<const Object*> owners;
    for (const auto& entry : mEntries) {
        if (entry->object) owners.push_back(entry->object);
    }
    return owners;
}

void Scheduler::run(double seconds) {
    if (mRunning) return;  // a scheduled function that runs frames itself does not start the others again
    mRunning = true;
    // Called functions may make the list grow; entries beyond this count wait for a later run.
    const std::size_t count = mEntries.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto& entry = *mEntries[i];
        if (entry.object && entry.frame != mFrame) step(entry, seconds);
    }
    mRunning = false;
    if (mHasEnded) {
        std::erase_if(mEntries, [](const auto& entry) { return !entry->object; });
        mHasEnded = false;
    }
}

void Scheduler::step(detail::ScheduleEntry& entry, double seconds) {
    entry.waited += seconds;
    entry.sinceCall += seconds;
    if (entry.waited + kRounding < entry.wait) return;

    // The rest of the time counts for the next call; whole intervals that were missed do not.
    entry.waited = std::max(0.0, entry.waited - entry.wait);
    // With an interval of 1 second, a first frame of 3.25 seconds leaves 2.25 after the
    // subtraction and 0.25 after this line: one call is made, not three.
    if (entry.interval > 0 && entry.waited >= entry.interval) entry.waited = std::fmod(entry.waited, entry.interval);
    entry.wait = entry.interval;
    const auto sinceCall = static_cast<float>(std::exchange(entry.sinceCall, 0));

    // Holds the object through the call, which may drop the last other reference to it.
    const Ref<Object> object = entry.object;
    const auto call = entry.call;
    // The last call is removed before it is made, so that the function can schedule itself again.
    // A removal afterwards would end the new entry.
    if (entry.timesLeft != Repeat::kForEver && --entry.timesLeft <= 0) shared().remove(*object, call);
    call(*object, sinceCall);
}

}  // namespace game
