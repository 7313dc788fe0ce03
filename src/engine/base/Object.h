#pragma once

#include <atomic>
#include <concepts>
#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>

namespace game {

class Object;
template <class T>
class Ref;

namespace detail {

struct ScheduleEntry;
struct ObservationEntry;
struct WeakAnchor;

using ScheduledCall = void (*)(Object&, float);
using ObserverCall = void (*)(Object&, Object*);

template <class C, class Result, class... Args>
C memberClass(Result (C::*)(Args...));
template <class C, class Result, class... Args>
C memberClass(Result (C::*)(Args...) const);

template <auto Function>
using MemberClass = decltype(memberClass(Function));

template <auto Function>
void callScheduled(Object& object, float seconds);
template <auto Function>
void callObserver(Object& object, Object* carried);

}  // namespace detail

// How often a scheduled function is called, and after how many seconds first: after one interval unless a delay is
// given.
struct Repeat {
    static constexpr int kForEver = -1;

    int times = kForEver;
    float delay = -1;
};

// The base of everything that a Ref<T> holds. An object counts its references, and its scheduled functions and
// observations end with it. Objects are made by make<T>(...) only. They belong to the main thread; other threads may
// only copy a Ref and drop such copies.
class Object {
  public:
    Object() = default;
    Object(const Object&) noexcept {}
    Object& operator=(const Object&) noexcept { return *this; }
    virtual ~Object();

    // Calls the member function every `interval` seconds, the first time one interval from now; 0 means every frame.
    // The function may take a float, the seconds since its last call. Scheduling it again starts its time anew.
    template <auto Function>
    void schedule(float interval = 0, Repeat repeat = {}) {
        scheduleCall(&detail::callScheduled<Function>, interval, repeat);
    }
    // Calls the member function once after the delay; with 0 at the next frame.
    template <auto Function>
    void scheduleOnce(float delay = 0) {
        scheduleCall(&detail::callScheduled<Function>, delay, {.times = 1});
    }
    template <auto Function>
    void unschedule() {
        unscheduleCall(&detail::callScheduled<Function>);
    }
    template <auto Function>
    bool isScheduled() const {
        return hasScheduledCall(&detail::callScheduled<Function>);
    }
    void unscheduleAll();

    // Calls the member function at every post of the name. The function may take an Object*: what the post carries, or
    // null.
    template <auto Function>
    void observe(std::string_view name) {
        observeWith(name, &detail::callObserver<Function>);
    }
    void stopObserving(std::string_view name);
    void stopObserving();

    // True from the start of the object's destruction on.
    bool isEnding() const { return mReferences.load(std::memory_order_relaxed) < 0; }
    // Whether more than one Ref holds the object.
    bool isShared() const { return mReferences.load(std::memory_order_relaxed) > 1; }

  private:
    friend class Scheduler;
    friend class NotificationCenter;
    template <class T>
    friend class Ref;
    template <class T>
    friend class Weak;

    void addReference() const { mReferences.fetch_add(1, std::memory_order_relaxed); }
    void dropReference() const {
        if (mReferences.fetch_sub(1, std::memory_order_acq_rel) == 1) destroy();
    }
    void destroy() const;
    detail::WeakAnchor& weakAnchor() const;

    void scheduleCall(detail::ScheduledCall call, float interval, Repeat repeat);
    void unscheduleCall(detail::ScheduledCall call);
    bool hasScheduledCall(detail::ScheduledCall call) const;
    void observeWith(std::string_view name, detail::ObserverCall call);

    // Starts at 1 for the Ref that make<T>() returns, so that a constructor may hand out references.
    mutable std::atomic<int> mReferences{1};
    mutable detail::WeakAnchor* mAnchor = nullptr;
    detail::ScheduleEntry* mSchedules = nullptr;
    detail::ObservationEntry* mObservations = nullptr;
};

// Holds an object: it lives until the last Ref to it is gone.
template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : mObject(object) {
        if (mObject) mObject->addReference();
    }
    Ref(const Ref& other) : Ref(other.mObject) {}
    Ref(Ref&& other) noexcept : mObject(std::exchange(other.mObject, nullptr)) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.get()) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(Ref<U>&& other)
    noexcept : mObject(std::exchange(other.mObject, nullptr)) {}
    ~Ref() {
        if (mObject) mObject->dropReference();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(mObject, other.mObject);
        return *this;
    }

    T* get() const { return mObject; }
    T* operator->() const { return mObject; }
    T& operator*() const { return *mObject; }
    explicit operator bool() const { return mObject != nullptr; }
    template <class U>
    bool operator==(const Ref<U>& other) const {
        return mObject == other.get();
    }
    bool operator==(const T* other) const { return mObject == other; }
    bool operator==(std::nullptr_t) const { return mObject == nullptr; }

  private:
    template <class U>
    friend class Ref;
    template <class U, class... Args>
    friend Ref<U> make(Args&&... args);

    T* mObject = nullptr;
};

template <class T, class... Args>
Ref<T> make(Args&&... args) {
    Ref<T> result;
    result.mObject = new T(std::forward<Args>(args)...);
    return result;
}

// Remembers an object without keeping it alive: get() is null from the start of the object's destruction on.
template <class T>
class Weak {
  public:
    Weak() = default;
    Weak(T* object) : mPointer(object), mAnchor(object ? &object->weakAnchor() : nullptr) { hold(); }
    Weak(const Ref<T>& object) : Weak(object.get()) {}
    Weak(const Weak& other) : mPointer(other.mPointer), mAnchor(other.mAnchor) { hold(); }
    Weak(Weak&& other) noexcept : mPointer(other.mPointer), mAnchor(std::exchange(other.mAnchor, nullptr)) {}
    ~Weak() { letGo(); }
    Weak& operator=(Weak other) noexcept {
        std::swap(mPointer, other.mPointer);
        std::swap(mAnchor, other.mAnchor);
        return *this;
    }

    T* get() const { return isAlive() ? mPointer : nullptr; }
    T* operator->() const { return get(); }
    explicit operator bool() const { return isAlive(); }

  private:
    void hold() const;
    void letGo() const;
    bool isAlive() const;

    T* mPointer = nullptr;
    detail::WeakAnchor* mAnchor = nullptr;
};

namespace detail {

// What all Weaks of an object share. It outlives the object.
struct WeakAnchor {
    bool alive = true;
    int watchers = 0;   // the number of Weaks
    bool owned = true;  // by the object, until its destruction

    // Deletes the anchor when nobody needs it. Not inline: g++ -O2 would warn that copies of a Weak use a deleted
    // anchor.
    void drop();
};

template <auto Function>
void callScheduled(Object& object, float seconds) {
    using C = MemberClass<Function>;
    if constexpr (std::is_invocable_v<decltype(Function), C&, float>) {
        (static_cast<C&>(object).*Function)(seconds);
    } else {
        (static_cast<C&>(object).*Function)();
    }
}

template <auto Function>
void callObserver(Object& object, Object* carried) {
    using C = MemberClass<Function>;
    if constexpr (std::is_invocable_v<decltype(Function), C&, Object*>) {
        (static_cast<C&>(object).*Function)(carried);
    } else {
        (static_cast<C&>(object).*Function)();
    }
}

}  // namespace detail

template <class T>
void Weak<T>::hold() const {
    if (mAnchor) ++mAnchor->watchers;
}

template <class T>
void Weak<T>::letGo() const {
    if (!mAnchor) return;
    --mAnchor->watchers;
    mAnchor->drop();
}

template <class T>
bool Weak<T>::isAlive() const {
    return mAnchor && mAnchor->alive;
}

// A plain value in an object, for a notification to carry or a node to keep as its user object.
template <class T>
class Box : public Object {
  public:
    explicit Box(T boxed) : value(std::move(boxed)) {}

    T value;
};

template <class T>
Ref<Box<std::decay_t<T>>> box(T&& value) {
    return make<Box<std::decay_t<T>>>(std::forward<T>(value));
}

// The value in the box. Null when the object is null or no box with a value of this type.
template <class T>
const T* unbox(const Object* object) {
    const auto* found = dynamic_cast<const Box<T>*>(object);
    return found ? &found->value : nullptr;
}

}  // namespace game
