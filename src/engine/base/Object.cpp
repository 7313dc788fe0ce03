/*
 * Ends an object's life in a fixed order and passes its scheduling and observing on to the shared
 * Scheduler and NotificationCenter. When the last reference goes, destroy marks the object as
 * ending and its Weaks as dead before any destructor runs. The base destructor comes after those
 * of the derived classes and takes the object out of both central lists.
 */
#include "engine/base/Object.h"

#include <limits>

#include "engine/base/Notifications.h"
#include "engine/base/Scheduler.h"

namespace game {

// The anchor goes with whichever ends last, the object or its last Weak.
void detail::WeakAnchor::drop() {
    if (!owned && watchers == 0) delete this;
}

Object::~Object() {
    // The scheduler and the notification center hold plain pointers to this object, so its entries
    // must end before its memory goes.
    unscheduleAll();
    stopObserving();
    if (mAnchor) {
        mAnchor->alive = false;
        mAnchor->owned = false;
        mAnchor->drop();
    }
}

void Object::destroy() const {
    // Far below zero, so that references taken and dropped by the destructors change nothing.
    mReferences.store(std::numeric_limits<int>::min() / 2, std::memory_order_relaxed);
    if (mAnchor) mAnchor->alive = false;
    delete this;
}

detail::WeakAnchor& Object::weakAnchor() const {
    if (!mAnchor) {
        mAnchor = new detail::WeakAnchor;
        // A Weak that is first made while the destructors run is dead from the start.
        mAnchor->alive = !isEnding();
    }
    return *mAnchor;
}

void Object::scheduleCall(detail::ScheduledCall call, float interval, Repeat repeat) {
    Scheduler::shared().add(*this, call, interval, repeat);
}

void Object::unscheduleCall(detail::ScheduledCall call) {
    if (mSchedules) Scheduler::shared().remove(*this, call);
}

bool Object::hasScheduledCall(detail::ScheduledCall call) const {
    for (const auto* entry = mSchedules; entry; entry = entry->nextOfObject) {
        if (entry->call == call) return true;
    }
    return false;
}

void Object::unscheduleAll() {
    if (mSchedules) Scheduler::shared().removeAll(*this);
}

void Object::observeWith(std::string_view name, detail::ObserverCall call) {
    NotificationCenter::shared().add(*this, name, call);
}

void Object::stopObserving(std::string_view name) {
    if (mObservations) NotificationCenter::shared().remove(*this, name);
}

void Object::stopObserving() {
    if (mObservations) NotificationCenter::shared().removeAll(*this);
}

}  // namespace game
